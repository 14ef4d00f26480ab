/*
 * Turns an error event of the tap plugin into a view, or into silence. The numeric `errorCode`
 * picks the branch, while the string `code` only looks up a text. The branches for a passcode
 * first leave a mark in InteracService, and a decline may be shown twice, first plainly and then
 * with its reason. PaymentViewsManagerService has the last word: within 5000 ms of a success it
 * drops an error while it still holds a view.
 */
import { Injectable, inject } from '@angular/core';
import { withFrench } from '@common/spoken';
import { TapErrorPayload } from '@platform/device/shell';
import { InteracService } from './interacService';
import { PaymentTapString } from './paymentTapString';
import { PaymentViewsManagerService } from './paymentViewsManagerService';
import * as codes from './tapErrorCodes';
import { ZqSpApiService } from './zqSpApiService';

/**
 * The English sentence is also the key by which `words` is called, so a change here has to be made
 * in the calls below as well.
 */
const words = withFrench({
  'Card account not found.': 'Le compte de la carte est introuvable.',
  'Your passcode is required': 'Votre code est exigé',
  "You've exceeded your daily transaction limit - your passcode is required for further purchases.":
    'Vous avez dépassé votre limite quotidienne : votre code est exigé pour tout autre achat.',
});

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
    // `get` falls back to the text of UNKNOWN_ERROR, so the default branch has words even for a
    // `code` that the texts lack.
    const text = this.paymentTapString.get(code);
    switch (errorCode) {
      // The countdown shows the one by its own timer, and the other is what the app has asked for.
      case codes.PAYMENTS_ERROR_OUT_OF_TIME:
      case codes.PAYMENTS_ERROR_DISABLE_PAYMENT_CALLED:
        return;
      case codes.PAYMENTS_ERROR_CARD_NOT_AVAILABLE:
      case codes.PAYMENTS_ERROR_ACCOUNT_NOT_AVAILABLE:
        return this.views.showError(words('Card account not found.'));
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
    // Set before the await, so the mark already stands while the answer about the member's setting
    // is pending.
    this.interacService.markPasscodeRequired();
    const isAlwaysAsked = await this.interacService.passcodeIsAlwaysRequired();
    void this.views.showPasscodeRequired(this.reasonFor(errorCode, isAlwaysAsked));
  }

  /** Nothing for a purchase over the usual limit. */
  private reasonFor(errorCode: number, isAlwaysAsked: boolean): string | undefined {
    // With `isAlwaysAsked` false, 1012 gives undefined, for which `showPasscodeRequired` puts in
    // its own text for PAYMENT_ERROR_OVER_HUNDRED; 1019 gives the sentence on the daily limit, and
    // 1020 the short one. With true, all three give the short one.
    if (!isAlwaysAsked && errorCode === codes.PAYMENTS_ERROR_PASSCODE_REQUIRED) return undefined;
    if (!isAlwaysAsked && errorCode === codes.PAYMENTS_ERROR_DAILY_LIMIT)
      return words("You've exceeded your daily transaction limit - your passcode is required for further purchases.");
    return words('Your passcode is required');
  }

  private async showDecline(text: string): Promise<void> {
    // Shown before the reason is asked for, so the member does not wait for that answer. A failed
    // request counts as no reason.
    this.views.showTransactionDeclinedError(text);
    // Without a reason the plain decline stays, with its link to the credit union.
    const decline = await this.zqSpApiService.getReasonForCardDecline().catch(() => undefined);
    if (!decline?.reason) return;
    const key = DECLINE_TEXTS.get(decline.reason) ?? 'PAYMENT_ERROR_CARD_DECLINED';
    // Takes the place of the plain decline, since the views manager closes the current view before
    // it opens the next.
    this.views.showTransactionDeclinedError(this.paymentTapString.get(key));
  }
}
