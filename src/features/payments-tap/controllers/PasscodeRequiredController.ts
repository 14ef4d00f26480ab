/*
 * Runs the passcode view of a tap payment, which the member leaves by submitting, by resetting the
 * passcode or by cancelling. Submitting hands the passcode to `InteracService` and goes on to the
 * countdown; a refusal is shown from the state of that service, not from a result returned here.
 * Resetting and cancelling both cancel the payment first. The two asynchronous actions look at
 * `life`, since the view may be gone before an answer comes.
 */
import { Component, DestroyRef, inject, input, signal } from '@angular/core';
import { oneAtATime } from '@common/oneAtATime';
import { ErrorMessageModel } from '@core/directives/errorMessageModel';
import { RichText } from '@core/directives/richText';
import { ZqMPErrorMessage } from '@core/directives/zqMPErrorMessage';
import { PasscodeRight, PaymentPasscodeResetService } from '@features/payments/nuv-PaymentsReset';
import { MyPasscode, PaymentLogo } from '@features/payments/nuv-PaymentsWidgets';
import { StateService } from '@uirouter/core';
import { TapModal } from '../directives/tapModal';
import { Localize } from '../filters/localize';
import { InteracService } from '../services/interacService';
import { PaymentTapString } from '../services/paymentTapString';
import { PaymentViewsManagerService } from '../services/paymentViewsManagerService';

/** Takes the passcode for a payment. The tap plugin alone judges it. */
@Component({
  selector: 'nuv-payment-passcode-required',
  templateUrl: '../html/payments-passcode-modal.html',
  imports: [Localize, MyPasscode, PaymentLogo, RichText, TapModal, ZqMPErrorMessage],
})
export class PaymentPasscodeRequiredCtrl {
  private readonly interacService = inject(InteracService);
  private readonly views = inject(PaymentViewsManagerService);
  private readonly paymentTapString = inject(PaymentTapString);
  private readonly paymentPasscodeResetService = inject(PaymentPasscodeResetService);
  private readonly passcodeRight = inject(PasscodeRight);
  private readonly $state = inject(StateService);
  private readonly life = inject(DestroyRef);

  readonly passcodeRequiredMessage = input('');
  /** Why the last passcode was refused. */
  readonly errorMessage = input('');

  readonly passcode = signal('');
  readonly wasRefused = this.interacService.passcodeErrorForTap;
  readonly refusal: ErrorMessageModel = {
    title: this.paymentTapString.get('PAYMENT_TAP_PASSCODE_ERROR_TITLE'),
    details: [this.paymentTapString.get('PAYMENT_TAP_PASSCODE_ERROR_DESCRIPTION')],
  };
  readonly countsAttempts = this.interacService.manualPasscodeCountFunctionalityEnabled();
  readonly attemptsLeft = this.interacService.remainingPasscodeAttempts();
  readonly isOutOfAttempts = this.interacService.outOfPasscodeAttempts();
  /**
   * A reset leads to another state of the app, so it is offered only where there are screens to go
   * to.
   */
  readonly canReset = this.views.hasScreens;

  readonly submit = oneAtATime(async () => {
    // Clears what the last attempt left behind, so that an old refusal does not stand beside the
    // new attempt.
    this.interacService.resetPasscodeErrorShow();
    this.interacService.resetTransactionError();
    try {
      // The callback lets the service ask during its work whether this view still exists; it gives
      // false once the component is destroyed.
      await this.interacService.enablePaymentWithPasscode(this.passcode(), () => !this.life.destroyed);
      // Reached only when enabling did not throw. It is not awaited, so `submit` ends without
      // waiting for the countdown.
      void this.views.showPaymentCountdown();
    } catch {
      // The failure gets a view of its own.
    }
  });

  readonly resetPasscode = oneAtATime(async () => {
    // Comes before the question about sign-in, so the payment is cancelled even if no answer
    // follows.
    this.interacService.cancelPayment();
    // Without an answer the view stays, and the member may ask again.
    const status = await this.paymentPasscodeResetService.loginStatus().catch(() => undefined);
    // The view may have closed during the wait, and going on would move a member who is already
    // elsewhere.
    if (!status || this.life.destroyed) return;
    // Set before the change of state, so that it is in place when the reset screen opens.
    this.passcodeRight.beginResetFromPayment();
    // A signed-in member goes to `app.payment.payment_reset_passcode_login`, any other to
    // `app.payment.payment_reset_passcode_not_login`.
    this.$state.go(`app.payment.payment_reset_passcode_${status.authenticated ? 'login' : 'not_login'}`);
    this.views.hideCurrentPaymentView();
  });

  cancel(): void {
    this.interacService.cancelPayment();
    this.views.exitQuenbyApp();
  }
}
