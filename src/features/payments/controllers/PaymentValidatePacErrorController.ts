import { Component, inject } from '@angular/core';
import { NuvTransition } from '@core/services/nuvTransition';
import { SdkLoginStatusService } from '@core/services/sdkLoginStatusService';
import { Navigation } from '@navigation/navigation';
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
  private readonly navigation = inject(Navigation);

  readonly logo = logoOf(resolved<ImageData>('_InteracImageData')['Interac.Logo']);
  readonly error = this.errorOf(
    'PaymentSettings.ValidatePacError.Message',
    'PaymentSettings.ValidatePacError.Description',
  );
  readonly actions = [this.goHome('PaymentSettings.ValidatePacError.Btn.Label')];
  override readonly hasBackButton = false;

  onEnter(): void {
    this.history.clear();
    this.nuvTransition.transitionEnd();
    // The sign-out builds the screen anew, and so does the sign-in that it asks for.
    const isBuiltAnew = this.navigation.previousState() === this.navigation.currentState();
    if (!isBuiltAnew) this.signOut();
    else if (this.$sdkLoginStatusService.isLoggedIn()) this.openAsRoot('app.home');
  }

  private signOut(): void {
    void this.$sdkLoginStatusService.logoutInPlace();
    this.paymentService.restorePasswordRetries();
  }
}
