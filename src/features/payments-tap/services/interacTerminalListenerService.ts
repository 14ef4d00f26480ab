/*
 * Subscribes to four plugin events and decides which view follows each. A success is shown at
 * once, while a failure first waits for the token count and is dropped if a payment has succeeded
 * before or meanwhile. A passcode request opens the passcode view, or leads to a new passcode when
 * no attempts are left. The state of the payment is kept in InteracService, and hasPaid from the
 * views manager holds back whatever would cover a success.
 */
import { DestroyRef, Injectable, inject } from '@angular/core';
import { atMost } from '@common/atMost';
import { nuvEvents } from '@common/nuvEvents';
import { lenient, number, record, text } from '@common/shape';
import { passcodeIsRequired } from '@core/services/tapFlow';
import { StateService } from '@uirouter/core';
import { InteracService, PLUGIN_WAIT_MS } from './interacService';
import { FEWEST_TOKENS } from './paymentReplenishmentService';
import { PaymentTapString } from './paymentTapString';
import { PaymentViewsManagerService } from './paymentViewsManagerService';
import { PaymentsErrorHandlerService } from './paymentsErrorHandlerService';
import { NOT_ACTIVATED, PAYMENTS_ERROR_DISABLE_PAYMENT_CALLED, PAYMENTS_ERROR_WRONG_PASSCODE } from './tapErrorCodes';
import { ZqSpApiService } from './zqSpApiService';

// An outcome is shown whatever comes with it.
const success = lenient(record({ amount: lenient(number), transactionType: lenient(text) }));
const failure = lenient(record({ errorCode: lenient(number), code: lenient(text) }));

/** Turns what the tap plugin reports into the next view of the payment. */
@Injectable({ providedIn: 'root' })
export class InteracTerminalListenerService {
  private readonly interacService = inject(InteracService);
  private readonly views = inject(PaymentViewsManagerService);
  private readonly errorHandler = inject(PaymentsErrorHandlerService);
  private readonly zqSpApiService = inject(ZqSpApiService);
  private readonly paymentTapString = inject(PaymentTapString);
  private readonly $state = inject(StateService);
  private readonly life = inject(DestroyRef);
  /**
   * Lets failed() notice a success that arrived during its wait by comparing the number before and
   * after.
   */
  private successes = 0;

  init(): void {
    const listeners = [
      nuvEvents.on('paymentstap.transactionSuccessful').subscribe((payload) => this.succeeded(payload)),
      nuvEvents.on('paymentstap.transactionFailed').subscribe((payload) => void this.failed(payload)),
      nuvEvents.on('paymentstap.requestPasscodeFromUser').subscribe(() => void this.askForPasscode()),
      nuvEvents.on('paymentstap.passcodeResetRequired').subscribe(() => this.resetRequired()),
    ];
    this.life.onDestroy(() => listeners.forEach((listener) => listener.unsubscribe()));
    // Comes last, so that the listeners are in place before the plugin learns that the app is
    // ready.
    this.interacService.setAppReady();
  }

  private succeeded(payload: unknown): void {
    const { amount, transactionType } = success(payload) ?? {};
    this.successes++;
    this.interacService.resetTransactionError();
    this.interacService.finishPayment();
    // The money has moved: nothing that fails from here on may make the member pay again.
    this.views.showPaymentSuccess(amount, transactionType);
    void this.topUp();
  }

  private async failed(payload: unknown): Promise<void> {
    const { errorCode = 0, code = '' } = failure(payload) ?? {};
    const wasAskedFor = errorCode === PAYMENTS_ERROR_DISABLE_PAYMENT_CALLED;
    if (!wasAskedFor) this.interacService.setTransactionError();
    // After a wrong passcode the same payment goes on, so its attempts and its need for a passcode
    // must survive; other failures start afresh.
    if (errorCode !== PAYMENTS_ERROR_WRONG_PASSCODE) this.interacService.finishPayment();
    // This and hadPaid are read before the wait. With 0 here and 1 after topUp(), a payment went
    // through in between and the failure is out of date.
    const { successes } = this;
    const hadPaid = this.views.hasPaid;
    const countsTokens = await this.topUp();
    // The phone was only taken away, or was held to the terminal again while its tokens were counted, and has paid.
    if (hadPaid || successes !== this.successes) return;
    // When the tokens cannot be counted, NOT_ACTIVATED replaces the reported failure, unless the
    // payment was disabled on request.
    await this.errorHandler.handleError(countsTokens || wasAskedFor ? { errorCode, code } : NOT_ACTIVATED);
  }

  private async askForPasscode(): Promise<void> {
    if (this.views.hasPaid) return;
    this.interacService.resetTransactionError();
    if (this.interacService.outOfPasscodeAttempts()) return this.leadToNewPasscode();
    const isAlwaysAsked = await this.interacService.passcodeIsAlwaysRequired();
    void this.views.showPasscodeRequired(isAlwaysAsked ? passcodeIsRequired() : undefined);
  }

  private resetRequired(): void {
    if (this.views.hasPaid) return;
    this.interacService.resetTransactionError();
    this.interacService.finishPayment();
    this.leadToNewPasscode();
  }

  private leadToNewPasscode(): void {
    // Where no screen can be reached, the member is told in place; otherwise the payment view is
    // closed before the state changes.
    if (!this.views.hasScreens) {
      this.views.showFinalError(this.paymentTapString.get('PAYMENT_ERROR_PASSCODE_MAX_ATTEMPTS'));
      return;
    }
    this.views.hideCurrentPaymentView();
    this.$state.go('app.payment.payment_settings_changepasscode');
  }

  /** Has the tokens topped up where few are left. Answers false when the plugin says that it cannot count them. */
  private async topUp(): Promise<boolean> {
    try {
      const left = await atMost(PLUGIN_WAIT_MS, this.interacService.checkPaymentAvailability());
      // A left of undefined means that the plugin stayed silent for 3000 ms. That says nothing
      // about the tokens, so no refill is requested and the answer is still true.
      if (left !== undefined && left < FEWEST_TOKENS) this.zqSpApiService.refreshPaymentAvailability();
      return true;
    } catch {
      return false;
    }
  }
}
