import { Component, Signal, inject, signal } from '@angular/core';
import { NuvIcon } from '@core/directives/nuvIcon';
import { NuvOutcome } from '@core/directives/nuvOutcome';
import { REVIEW } from '@core/directives/nuvReview';
import { Vorn } from '@core/services/vorn';
import { StateService } from '@uirouter/core';
import { PaymentService } from '../services/paymentService';
import { PAYMENT_PAGE, PaymentScreen } from './PaymentScreen';

/** The set-up is complete: what the member has chosen. */
@Component({
  selector: 'nuv-payment-setup-complete',
  templateUrl: '../html/payment-setup-complete.html',
  imports: [PAYMENT_PAGE, REVIEW, NuvIcon, NuvOutcome],
})
export class PaymentSetupCompleteController extends PaymentScreen {
  private readonly Vorn = inject(Vorn);
  private readonly $state = inject(StateService);

  readonly requirePasscode = this.onOrOff(this.Vorn.getPasscodeAlwaysRequiredPref());
  readonly alwaysOn = this.onOrOff(this.Vorn.getPaymentAlwaysOnPref());
  readonly cardValue = inject(PaymentService).cardValue;

  setupComplete(): void {
    // The check is for the plugin's own sake: the way leads home whatever it finds.
    this.Vorn.nfcEnabledCheck().catch(() => undefined);
    this.$state.go('app.home');
  }

  goSettings(): void {
    this.$state.go('app.payment.payment_settings');
  }

  /** A dash stands for what the plugin has not told. */
  private onOrOff(preference: Promise<boolean>): Signal<string> {
    const shown = signal('-');
    preference.then(
      (isOn) => shown.set(this.texts.get(`SetupComplete.AlwaysOn.Options.${isOn ? 'On' : 'Off'}.Label`)),
      () => undefined,
    );
    return shown;
  }
}
