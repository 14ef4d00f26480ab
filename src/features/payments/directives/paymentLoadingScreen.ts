import { Component, ViewEncapsulation, computed, input } from '@angular/core';
import { Properties } from '@common/properties';
import { NuvDialog } from '@core/directives/nuvDialog';
import { RichText } from '@core/directives/richText';
import { Logo, PaymentLogo } from './paymentLogo';

/** Covers a screen of the set-up while the member can only wait. Not even the back key leaves it. */
@Component({
  selector: 'nuv-payment-loading-screen',
  templateUrl: './html/payment-loading-screen.html',
  styleUrl: './html/payment-loading-screen.css',
  encapsulation: ViewEncapsulation.None,
  imports: [NuvDialog, PaymentLogo, RichText],
})
export class PaymentLoadingScreen {
  readonly texts = input.required<Properties>();
  readonly logo = input.required<Logo>();
  readonly takesLonger = input.required<() => boolean>();

  readonly description = computed(() =>
    this.texts().get(this.takesLonger()() ? 'Loading.Passcode.MoreTime.Description' : 'Loading.Passcode.Description'),
  );
}
