/*
 * Takes a chosen card through the guard, the reading of the device, the host's token and, where
 * the token allows it, the activation by the plugin. A step that fails ends the run with an error
 * screen; otherwise the passcode comes next. The moves are not made directly but handed to the
 * caller's `Wait`, which leads on.
 */
import { Injectable, inject } from '@angular/core';
import { ofMember } from '@common/ofMember';
import { Vorn, VornProtection } from '@core/services/vorn';
import { NuvPaymentRouter } from './NuvPaymentRouter';
import { PasscodeRight, SET_PASSCODE } from './passcodeRight';
import { PaymentCardsService } from './paymentCardsService';
import { ChosenCard, PaymentGuard } from './paymentGuard';
import { PaymentRequestTokenService, PaymentToken } from './paymentRequestTokenService';
import { CALL_FAILED, PaymentServiceProvisionErrorCodes } from './paymentServiceProvisionErrorCodes';
import { Wait } from './twoStageWait';

const NOT_ACTIVATED = 'app.payment.payment_activate_card_errors';

/** Puts a card on the device, and leads on to the passcode or to the error screen that fits. */
@Injectable({ providedIn: 'root' })
export class CardProvisioning {
  private readonly Vorn = inject(Vorn);
  private readonly tokens = inject(PaymentRequestTokenService);
  private readonly paymentCardsService = inject(PaymentCardsService);
  private readonly NuvPaymentRouter = inject(NuvPaymentRouter);
  private readonly errorCodes = inject(PaymentServiceProvisionErrorCodes);
  private readonly passcodeRight = inject(PasscodeRight);
  private readonly guard = inject(PaymentGuard);

  async provision(card: ChosenCard, wait: Wait): Promise<void> {
    const protection = await this.guard.unlock('card', { card, leadOn: (move) => wait.leadOn(move, 0) });
    // The guard has then arranged the way on itself, to the PAC for instance, so a second move
    // from here would compete with it.
    if (!protection) return;
    const { cardHash, unlinkRequest } = card;
    const device = await ofMember(this.Vorn.getDeviceInfo()).catch(() => undefined);
    if (!device) return this.fail(wait, 'app.payment.payment_common_errors');

    const token = await this.tokens.getPaymentToken(cardHash, device, unlinkRequest).catch(() => undefined);
    // A rejected request and an empty answer end alike, with `CALL_FAILED` as the code for the
    // error screen.
    if (!token) return this.fail(wait, NOT_ACTIVATED, CALL_FAILED);
    // SUCCESS means only that the host has issued the token; the plugin still has to activate it.
    // With any other status the activation is skipped, the card is merely noted in the plugin, and
    // the passcode follows.
    if (token.operationStatus === 'SUCCESS') return this.activate(protection, cardHash, token, wait);

    // The plugin need not answer.
    protection.updateSelectedCard(cardHash, token.maskedDpan).catch(() => undefined);
    this.leadToPasscode(wait);
  }

  private activate(
    protection: VornProtection,
    cardHash: string,
    { userId, activationCode, maskedDpan }: PaymentToken,
    wait: Wait,
  ): Promise<void> {
    // The host is told without being waited for. `updateDpanStatus` swallows its own failures, so
    // nothing is left unhandled.
    const activated = (): void => {
      this.leadToPasscode(wait);
      void this.paymentCardsService.updateDpanStatus();
    };
    const failed = (errorCode: unknown): void => this.fail(wait, NOT_ACTIVATED, errorCode);
    const activateUser = () => protection.activateUser(userId, activationCode, cardHash, maskedDpan);
    return wait.follow(activateUser, { success: { value: 'ACTIVATION_SUCCESSFUL', act: activated }, failed });
  }

  private leadToPasscode(wait: Wait): void {
    // The right is given within the move, right before the forward. `PasscodeRight` drops it as
    // soon as the member reaches a screen outside the passcode steps, so one given earlier could
    // be gone by then.
    wait.leadOn(() => {
      this.passcodeRight.give({ isReset: false });
      this.NuvPaymentRouter.forwardWithoutHistory(SET_PASSCODE);
    });
  }

  /**
   * The code is stored before the move, so that it is there when the error screen opens. Without a
   * code, the stored one is left as it is.
   */
  fail(wait: Wait, errorScreen: string, errorCode?: unknown): void {
    wait.leadOn(() => {
      if (errorCode) this.errorCodes.setErrorCode(errorCode);
      this.NuvPaymentRouter.forwardWithoutHistory(errorScreen);
    });
  }
}
