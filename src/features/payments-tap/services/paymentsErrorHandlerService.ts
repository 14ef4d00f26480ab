import { Injectable, inject } from '@angular/core';
import { TapErrorPayload } from '@platform/device/shell';
import { InteracService } from './interacService';
import { PaymentTapString } from './paymentTapString';
import { PaymentViewsManagerService } from './paymentViewsManagerService';
import * as codes from './tapErrorCodes';
import { ZqSpApiService } from './zqSpApiService';

export const OVER_HUNDRED = 'A passcode is required for transactions over $100.';

const PASSCODE_REQUIRED = 'Your passcode is required';
const LIMIT_MESSAGES = new Map([
  [codes.PAYMENTS_ERROR_PASSCODE_REQUIRED, OVER_HUNDRED],
  [
    codes.PAYMENTS_ERROR_DAILY_LIMIT,
    "You've exceeded your daily transaction limit - your passcode is required for further purchases.",
  ],
]);
const DECLINE_TEXTS = new Map([
  ['suspended', 'PAYMENT_ERROR_CARD_SUSPENDED'],
  ['deleted', 'PAYMENT_ERROR_CARD_DELETED'],
]);

/** Decides what the member sees of a payment that has failed. */
@Injectable({ providedIn: 'root' })
export class PaymentsErrorHandlerService {
  private readonly interacService = inject(InteracService);
  private readonly views = inject(PaymentViewsManagerService);
  private readonly paymentTapString = inject(PaymentTapString);
  private readonly zqSpApiService = inject(ZqSpApiService);

  async handleError({ errorCode, code }: TapErrorPayload): Promise<void> {
    const text = this.paymentTapString.get(code);
    switch (errorCode) {
      // The countdown shows the one by its own timer, and the other is what the app has asked for.
      case codes.PAYMENTS_ERROR_OUT_OF_TIME:
      case codes.PAYMENTS_ERROR_DISABLE_PAYMENT_CALLED:
        return;
      case codes.PAYMENTS_ERROR_CARD_NOT_AVAILABLE:
      case codes.PAYMENTS_ERROR_ACCOUNT_NOT_AVAILABLE:
        return this.views.showError('Card account not found.');
      case codes.PAYMENTS_ERROR_WRONG_PASSCODE:
        this.interacService.setPasscodeErrorShow();
        return this.views.showCustomError(text, 'PaymentPasscodeRequiredCtrl');
      case codes.PAYMENTS_ERROR_PASSCODE_REQUIRED:
      case codes.PAYMENTS_ERROR_DAILY_LIMIT:
      case codes.PAYMENTS_ERROR_MULTICURRENCY_LIMIT:
        return this.askForPasscode(errorCode);
      case codes.PAYMENTS_ERROR_DECLINED:
        return this.showDecline(text);
      default:
        return this.views.showError(text);
    }
  }

  private async askForPasscode(errorCode: number): Promise<void> {
    this.interacService.markPasscodeRequired();
    const isAlwaysAsked = await this.interacService.passcodeIsAlwaysRequired();
    const limit = isAlwaysAsked ? undefined : LIMIT_MESSAGES.get(errorCode);
    this.views.showPasscodeRequired(limit ?? PASSCODE_REQUIRED);
  }

  private async showDecline(text: string): Promise<void> {
    this.views.showTransactionDeclinedError(text);
    // Without a reason the plain decline stays, with its link to the credit union.
    const decline = await this.zqSpApiService.getReasonForCardDecline().catch(() => undefined);
    if (!decline?.reason) return;
    const key = DECLINE_TEXTS.get(decline.reason) ?? 'PAYMENT_ERROR_CARD_DECLINED';
    this.views.showTransactionDeclinedError(this.paymentTapString.get(key));
  }
}
