/*
 * Loads the member's cards as soon as the screen is built, and has the selected one provisioned on
 * request. The plugin's id goes to the host, the answer passes through `offeredCards` into
 * `cards`, and `selection` is derived from there. Loading and selecting each start a wait of their
 * own, which is handed on to CardProvisioning when something fails.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { oneAtATime } from '@common/oneAtATime';
import { isPartial } from '@common/shape';
import { NuvIcon } from '@core/directives/nuvIcon';
import { NuvLeftOut } from '@core/directives/nuvLeftOut';
import { refusalOf } from '@core/services/refusal';
import { Vorn } from '@core/services/vorn';
import { resolved } from '@navigation/resolved';
import { Screen } from '@navigation/screen';
import { Card, offeredCards, preselectedCard } from '../services/cardChoice';
import { CardProvisioning } from '../services/cardProvisioning';
import { NuvPaymentRouter } from '../services/NuvPaymentRouter';
import { PaymentCardsService } from '../services/paymentCardsService';
import { PaymentGuard } from '../services/paymentGuard';
import { PaymentService } from '../services/paymentService';
import { CALL_FAILED, NOT_ON_ACCOUNT } from '../services/paymentServiceProvisionErrorCodes';
import { Wait, twoStageWait } from '../services/twoStageWait';
import { PAYMENT_PAGE, PaymentScreen } from './PaymentScreen';

const NO_CARDS = 'app.payment.payment_cards_errors';
const NO_SESSION = 401;
const NOT_AVAILABLE = 'app.payment.payment_common_errors';

/** The member chooses the card for which the phone stands in: during the set-up, and later from the settings. */
@Component({
  selector: 'nuv-payment-get-cards',
  templateUrl: '../html/payment-get-cards.html',
  imports: [PAYMENT_PAGE, NuvIcon, NuvLeftOut],
})
export class PaymentGetCardsController extends PaymentScreen {
  private readonly Vorn = inject(Vorn);
  private readonly NuvPaymentRouter = inject(NuvPaymentRouter);
  private readonly paymentService = inject(PaymentService);
  private readonly paymentCardsService = inject(PaymentCardsService);
  private readonly provisioning = inject(CardProvisioning);
  private readonly guard = inject(PaymentGuard);
  private readonly startWait = twoStageWait();
  private readonly state = inject(Screen).state.name;

  /** The member tries again after an activation has failed. */
  private readonly unlinkRequest = resolved<boolean>('unlinkRequest');

  readonly cards = signal<readonly Card[]>([]);
  readonly picked = signal<Card | undefined>(undefined);
  /**
   * The member's own pick wins. Until there is one, the preselection is worked out again whenever
   * the cards or the device id change, so an id that arrives late still counts.
   */
  readonly selection = computed(() => this.picked() ?? preselectedCard(this.cards(), this.paymentService.deviceId()));

  readonly select = oneAtATime(async () => {
    const card = this.selection();
    // Returns before a wait is started, so none is left open.
    if (!card) return;
    // Only the masked number is kept here; the hash is what names the card to `provision`.
    this.paymentService.cardValue.set(card.maskedCardPan);
    const chosen = { cardHash: card.cardHashCode, unlinkRequest: this.unlinkRequest };
    await this.provisioning.provision(chosen, this.startWait());
  });

  constructor() {
    super();
    void this.loadCards(this.startWait());
  }

  private async loadCards(wait: Wait): Promise<void> {
    // Keeps two cases apart: a plugin that answers without an id gives '' and the cards are still
    // asked for, while a failed call gives undefined and ends at the error screen.
    const mpaId = await this.Vorn.getMpaId().then(
      (id) => id ?? '',
      () => undefined,
    );
    if (mpaId === undefined) return this.provisioning.fail(wait, NO_CARDS);
    // Not waited for, so the list of cards is requested without delay.
    this.NuvPaymentRouter.loadDeviceInfo();
    try {
      this.cards.set(offeredCards(await this.paymentCardsService.paymentsCardsList(mpaId)));
    } catch (error) {
      const { status } = refusalOf(error);
      if (status === NO_SESSION) this.guard.signInFor(this.state);
      // This refusal leads to the screen for members without a card, and takes its own code along.
      if (status === NOT_ON_ACCOUNT) return this.provisioning.fail(wait, NO_CARDS, NOT_ON_ACCOUNT);
      return this.provisioning.fail(wait, NOT_AVAILABLE, CALL_FAILED);
    }
    wait.end(0);
    // Cards that could be read are offered even if others could not; only an empty list goes on to
    // an error.
    if (this.cards().length) return;
    // A card that could not be read may be the one to set up.
    if (isPartial(this.cards())) this.provisioning.fail(wait, NOT_AVAILABLE, CALL_FAILED);
    else this.provisioning.fail(wait, NO_CARDS);
  }
}
