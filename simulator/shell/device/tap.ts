import type { TapEvent, TapErrorPayload, TapPlugin } from '@platform/device/shell';
import { TAP_FAILURES } from '../tapFailures';
import type { Device } from './device';
import { Wallet } from './wallet';

const CODES = {
  outOfTime: 1001,
  noTokens: 1005,
  wrongPasscode: 1008,
  nfcOff: 1010,
  overLimit: 1012,
  disarmed: 1015,
  overDailyLimit: 1019,
  notActivated: 2004,
  noTokensOffline: 123456,
};
const TIME_TO_PAY_MS = 30_000;
const ANSWER_MS = 30;
/** What may be spent without the passcode: in one purchase, and in all since it was last given. */
const LIMIT = 100;
const DAILY_LIMIT = 200;
const FEW_TOKENS = 4;
const DELIVERY_MS = 1500;

const failure = (errorCode: number): TapErrorPayload => ({ errorCode, code: TAP_FAILURES[errorCode] ?? '' });

/** The plugin that pays, and the terminal to which the phone is held. */
export class TapToPay {
  private readonly wallet: Wallet;
  /** It runs while the phone is ready to pay. */
  private timeToPay?: ReturnType<typeof setTimeout>;
  private hasPasscode = false;
  private spentWithoutPasscode = 0;
  private appIsReady!: () => void;
  /** Events wait until the app listens. */
  private readonly appReady = new Promise<void>((ready) => (this.appIsReady = ready));

  readonly plugin: TapPlugin = {
    getPaymentAvailability: () => this.availability(),
    enablePayment: () => this.arm(),
    requestMoreTime: () => this.arm(),
    disablePayment: () => this.fail(CODES.disarmed),
    verifyPasscode: (passcode) => this.verify(passcode),
    setAppReady: () => {
      this.appIsReady();
      // The shell opens that page for a payment that it has begun itself.
      if (this.device.showsTapPage) this.arm();
    },
  };

  constructor(private readonly device: Device) {
    this.wallet = new Wallet(device);
  }

  /** The terminal asks for what the settings `terminal…` say. */
  holdToTerminal(): void {
    const { cardProvisioned, paymentAlwaysOn, passcodeAlwaysRequired, terminalAnswer } = this.device.settings;
    if (!cardProvisioned || !(this.timeToPay || paymentAlwaysOn)) {
      this.device.views.glance(this.device.say('The phone is not ready to pay', 'Le téléphone n’est pas prêt à payer'));
      return;
    }
    const asksForPasscode = terminalAnswer === 'passcode' || passcodeAlwaysRequired;
    const obstacle = this.obstacle();
    if (terminalAnswer === 'reset') this.end('paymentstap.passcodeResetRequired');
    else if (asksForPasscode && !this.hasPasscode) this.end('paymentstap.requestPasscodeFromUser');
    else if (obstacle) this.fail(obstacle);
    else this.pay();
  }

  /** The code with which the payment fails, if it does. */
  private obstacle(): number | undefined {
    const { nfc, network, paymentTokens, terminalAnswer, terminalAmount, terminalKind } = this.device.settings;
    if (!nfc) return CODES.nfcOff;
    if (paymentTokens <= 0) return network ? CODES.noTokens : CODES.noTokensOffline;
    if (terminalAnswer in TAP_FAILURES) return Number(terminalAnswer);
    if (this.hasPasscode || terminalKind !== 'purchase') return undefined;
    if (terminalAmount > LIMIT) return CODES.overLimit;
    return this.spentWithoutPasscode + terminalAmount > DAILY_LIMIT ? CODES.overDailyLimit : undefined;
  }

  private pay(): void {
    const { paymentTokens, terminalAmount: amount, terminalKind: transactionType } = this.device.settings;
    if (this.hasPasscode) this.spentWithoutPasscode = 0;
    else if (transactionType === 'purchase') this.spentWithoutPasscode += amount;
    this.device.set({ paymentTokens: paymentTokens - 1 });
    this.end('paymentstap.transactionSuccessful', { amount, transactionType });
  }

  private verify(passcode: string): void {
    const { passcodeAttempts } = this.device.settings;
    if (passcodeAttempts > 0 && this.wallet.opensWith(passcode)) {
      this.wallet.restoreAttempts();
      this.hasPasscode = true;
      this.arm();
      return;
    }
    this.device.set({ passcodeAttempts: Math.max(0, passcodeAttempts - 1) });
    if (passcodeAttempts > 1) this.fail(CODES.wrongPasscode);
    else this.end('paymentstap.passcodeResetRequired');
  }

  private arm(): void {
    clearTimeout(this.timeToPay);
    this.timeToPay = setTimeout(() => this.fail(CODES.outOfTime), TIME_TO_PAY_MS);
  }

  private fail(errorCode: number): void {
    this.end('paymentstap.transactionFailed', failure(errorCode));
  }

  private end(event: TapEvent, ...payload: [object?]): void {
    clearTimeout(this.timeToPay);
    this.timeToPay = undefined;
    this.hasPasscode = false;
    const tell = (): void => this.device.callApp('NUV.Payments.raiseEvent', event, ...payload);
    void this.appReady.then(() => setTimeout(tell, ANSWER_MS));
  }

  private async availability(): Promise<number> {
    await new Promise((later) => setTimeout(later, ANSWER_MS));
    const { cardProvisioned, countsTokens, paymentTokens } = this.device.settings;
    if (!cardProvisioned || !countsTokens) throw failure(CODES.notActivated);
    if (paymentTokens < FEW_TOKENS) setTimeout(() => void this.collectTokens(), DELIVERY_MS);
    return paymentTokens;
  }

  /** Stands for the push message that brings the tokens which the host has issued at the app's request. */
  private async collectTokens(): Promise<void> {
    const { apiBase, id, settings } = this.device;
    const request = { method: 'POST', body: JSON.stringify({ deviceId: id }) };
    const delivery = await fetch(`${apiBase}/api/paymentsTokenDelivery`, request).then(
      (answer) => answer.json() as Promise<{ tokens?: number }>,
      // Without a network they wait at the host.
      () => undefined,
    );
    if (delivery?.tokens) this.device.set({ paymentTokens: settings.paymentTokens + delivery.tokens });
  }
}
