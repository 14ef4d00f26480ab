import { Component, inject } from '@angular/core';
import { NuvTransition } from '@core/services/nuvTransition';
import { SdkLoginStatusService } from '@core/services/sdkLoginStatusService';
import { resolved } from '@navigation/resolved';
import { ScreenLifecycle } from '@navigation/state';
import { logoOf } from '../directives/paymentLogo';
import { PaymentService } from '../services/paymentService';
import { ImageData } from '../services/sdkServicePaymentImage';
import { ERROR_PAGE, PaymentErrorScreen } from './PaymentErrorScreen';

/** Three PACs in a row were refused: whoever holds the phone is signed out. */
@Component({ selector: 'nuv-payment-pac-error', templateUrl: '../html/payment-errors.html', imports: [ERROR_PAGE] })
export class PaymentValidatePacErrorController extends PaymentErrorScreen implements ScreenLifecycle {
  private readonly $sdkLoginStatusService = inject(SdkLoginStatusService);
  private readonly nuvTransition = inject(NuvTransition);
  private readonly paymentService = inject(PaymentService);

  readonly logo = logoOf(resolved<ImageData>('_InteracImageData')['Interac.Logo']);
  readonly error = this.errorOf(
    'PaymentSettings.ValidatePacError.Message',
    'PaymentSettings.ValidatePacError.Description',
  );
  readonly actions = [this.goHome('PaymentSettings.ValidatePacError.Btn.Label')];
  override readonly hasBackButton = false;

  onEnter(): void {
    // The sign-out builds every screen anew, this one too.
    if (this.$sdkLoginStatusService.isLoggedIn()) void this.$sdkLoginStatusService.logoutInPlace();
    this.paymentService.restorePasswordRetries();
    this.history.clear();
    this.nuvTransition.transitionEnd();
  }
}
