import { Injectable, inject, signal } from '@angular/core';
import { asRead } from '@common/asRead';
import { nuvEvents } from '@common/nuvEvents';
import { Vorn } from '@core/services/vorn';
import { TapErrorPayload, TapPlugin } from '@platform/device/shell';

/** Whoever stands at a terminal cannot wait longer for a plugin that stays silent. */
export const PLUGIN_WAIT_MS = 3000;

const maximumPasscodeAttemptSettings = { countedByApp: 3, countedByPlugin: 1000 };

interface Transaction {
  /** How many passcodes the plugin has been handed. */
  passcodeAttempts: number;
  /** The plugin has said that this payment needs the passcode. */
  requiresPasscode: boolean;
}

const always = (): boolean => true;
const freshTransaction = (): Transaction => ({ passcodeAttempts: 0, requiresPasscode: false });

/** The only way to the plugin that pays at a terminal, and the keeper of the payment in progress. */
@Injectable({ providedIn: 'root' })
export class InteracService {
  private readonly Vorn = inject(Vorn);
  private transaction = freshTransaction();

  /** The plugin has refused the last passcode. */
  readonly passcodeErrorForTap = signal(false);
  /** A payment has failed and the member has not acted on it: a countdown that starts now stands still. */
  readonly transactionError = signal(false);

  /** How many payments the device can still make; fails with a `TapErrorPayload` when it cannot tell. */
  async checkPaymentAvailability(): Promise<number> {
    const plugin = tapPlugin();
    if (!plugin) throw new Error('No tap plugin');
    return asRead(plugin.getPaymentAvailability());
  }

  /**
   * Fails when the device cannot pay. The member hears why in the way of any failed payment.
   * It also fails for whoever has gone on meanwhile: they hear nothing, and the phone must not be ready to pay.
   */
  async needAvailability(isWanted = always): Promise<void> {
    await this.checkPaymentAvailability().catch((failure: TapErrorPayload) => {
      if (isWanted()) nuvEvents.broadcast('paymentstap.transactionFailed', failure);
      throw undefined;
    });
    if (!isWanted()) throw undefined;
  }

  /** Readies the device for one payment, unless the member wants to be asked for the passcode each time. */
  async enablePayment(isWanted = always): Promise<{ requiresPasscode: boolean }> {
    this.resetTransactionError();
    await this.needAvailability(isWanted);
    const requiresPasscode = await this.passcodeIsAlwaysRequired();
    if (!isWanted()) throw undefined;
    if (!requiresPasscode) tapPlugin()?.enablePayment();
    return { requiresPasscode };
  }

  async enablePaymentWithPasscode(passcode: string, isWanted = always): Promise<void> {
    await this.needAvailability(isWanted);
    this.transaction.passcodeAttempts++;
    tapPlugin()?.verifyPasscode(passcode);
  }

  /** The member's option. When it cannot be read, asking once too often is the lesser harm. */
  passcodeIsAlwaysRequired(): Promise<boolean> {
    return asRead(this.Vorn.getPasscodeAlwaysRequiredPref(), PLUGIN_WAIT_MS).catch(() => true);
  }

  disablePayment(): void {
    tapPlugin()?.disablePayment();
  }

  /** The member gives the payment up, and with it whatever had gone wrong in it. */
  cancelPayment(): void {
    this.finishPayment();
    this.disablePayment();
    this.resetTransactionError();
    this.resetPasscodeErrorShow();
  }

  requestMoreTime(): void {
    tapPlugin()?.requestMoreTime();
  }

  setAppReady(): void {
    tapPlugin()?.setAppReady();
  }

  finishPayment(): void {
    this.transaction = freshTransaction();
  }

  markPasscodeRequired(): void {
    this.transaction.requiresPasscode = true;
  }

  passcodeIsRequired(): boolean {
    return this.transaction.requiresPasscode;
  }

  /** The plugin counts the attempts, and says itself when they are used up. */
  manualPasscodeCountFunctionalityEnabled(): boolean {
    return false;
  }

  remainingPasscodeAttempts(): number {
    const { countedByApp, countedByPlugin } = maximumPasscodeAttemptSettings;
    const limit = this.manualPasscodeCountFunctionalityEnabled() ? countedByApp : countedByPlugin;
    return limit - this.transaction.passcodeAttempts;
  }

  outOfPasscodeAttempts(): boolean {
    return this.remainingPasscodeAttempts() <= 0;
  }

  setPasscodeErrorShow(): void {
    this.passcodeErrorForTap.set(true);
  }

  resetPasscodeErrorShow(): void {
    this.passcodeErrorForTap.set(false);
  }

  setTransactionError(): void {
    this.transactionError.set(true);
  }

  resetTransactionError(): void {
    this.transactionError.set(false);
  }
}

function tapPlugin(): TapPlugin | undefined {
  return window.dunmere?.plugins?.paymentstap;
}
