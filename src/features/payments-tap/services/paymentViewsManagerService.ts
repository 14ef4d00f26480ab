import { DestroyRef, Injectable, inject } from '@angular/core';
import { InputsOf, Modal, modalOpener } from '@common/modalOpener';
import { dropSecondTaps } from '@common/secondTap';
import { PaymentMarks } from '@core/services/tapFlow';
import { vornPlugin } from '@core/services/vorn';
import { StateService } from '@uirouter/core';
import type * as modals from '../modals';
import { PaymentTapString } from './paymentTapString';

type Modals = typeof modals;
type ErrorModal = 'PaymentErrorCtrl' | 'PaymentDeclinedCtrl' | 'PaymentPasscodeRequiredCtrl';

/** What the terminal reports so soon after a success belongs to it: the phone is being taken away. */
const SUCCESS_LASTS_MS = 5000;

/** Shows the views of a payment over whatever is on the screen, one at a time. */
@Injectable({ providedIn: 'root' })
export class PaymentViewsManagerService {
  private readonly paymentTapString = inject(PaymentTapString);
  private readonly paymentMarks = inject(PaymentMarks);
  private readonly $state = inject(StateService);
  private readonly openModal = modalOpener();
  private loadModals = (): Promise<Modals> => Promise.reject(new Error('The tap flow has not started.'));
  private current?: Modal<unknown>;
  /** A view whose code arrives after a later request, or after the flow has ended, is dropped. */
  private requests = 0;
  private paidAt = -Infinity;

  constructor() {
    // The next view has its Cancel where this one has its Continue or Retry.
    inject(DestroyRef).onDestroy(dropSecondTaps(() => String(this.requests)));
  }

  /** False on the tap-to-pay page, which has none of the app's screens to move to. */
  get hasScreens(): boolean {
    return !!this.$state.get('app.home');
  }

  /** A payment has just gone through: what the terminal reports now belongs to it, also where its view has been left. */
  get hasPaid(): boolean {
    return Date.now() - this.paidAt < SUCCESS_LASTS_MS;
  }

  /** Fetches the views ahead, so that none keeps a member waiting at the terminal. */
  init(loadModals: () => Promise<Modals>): void {
    this.loadModals = loadModals;
    // What cannot be had now is asked for again when it is to be shown.
    loadModals().catch(() => undefined);
  }

  showPaymentCountdown(): Promise<void> {
    return this.show('PaymentStartCountdownToTapCtrl', {});
  }

  showPasscodeRequired(message?: string): Promise<void> {
    const passcodeRequiredMessage = message || this.paymentTapString.get('PAYMENT_ERROR_OVER_HUNDRED');
    return this.show('PaymentPasscodeRequiredCtrl', { passcodeRequiredMessage });
  }

  showPaymentSuccess(successfulPaymentValue?: number, paymentType?: string): void {
    void this.show('PaymentSuccessCtrl', { successfulPaymentValue, paymentType });
  }

  showError(message: string): void {
    this.showCustomError(message, 'PaymentErrorCtrl');
  }

  /** No further payment is to be had from here. */
  showFinalError(errorMessage: string): void {
    void this.show('PaymentErrorCtrl', { errorMessage, canRetry: false });
  }

  showTransactionDeclinedError(message: string): void {
    this.showCustomError(message, 'PaymentDeclinedCtrl');
  }

  showCustomError(errorMessage: string, modal: ErrorModal): void {
    void this.show(modal, { errorMessage });
  }

  hideCurrentPaymentView(): void {
    this.requests++;
    this.current?.close();
    this.current = this.paymentMarks.$paymentModal = undefined;
  }

  exitPaymentsTapFlow(): void {
    this.hideCurrentPaymentView();
    if (this.hasScreens) this.$state.go('app.home');
  }

  /** Leaves the flow, and has the shell close its tap-to-pay activity. */
  exitQuenbyApp(): void {
    this.exitPaymentsTapFlow();
    vornPlugin()?.exitQuenbyApp(null, null);
  }

  private async show<Name extends keyof Modals>(
    name: Name,
    inputs: InputsOf<InstanceType<Modals[Name]>>,
  ): Promise<void> {
    const isSuccess = name === 'PaymentSuccessCtrl';
    if (this.current && this.hasPaid && !isSuccess) return;
    this.hideCurrentPaymentView();
    this.paidAt = isSuccess ? Date.now() : -Infinity;
    const request = this.requests;
    const modals = await this.loadModals();
    if (request !== this.requests) return;
    this.current = this.openModal<object>(modals[name], inputs);
    // An older success keeps nobody from the next payment.
    this.paymentMarks.$paymentModal = isSuccess ? { isShown: () => this.hasPaid } : this.current;
  }
}
