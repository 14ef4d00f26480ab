/*
 * Polls the application's status from the moment it is constructed, and acts on the answer: it
 * fetches the offer into a signal, or moves to another screen. The monthly payment is derived from
 * that signal, so it follows when the offer arrives. Accepting submits the offer and goes where
 * the returned status leads.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { NuvBar } from '@core/directives/nuvBar';
import { NuvFigure } from '@core/directives/nuvFigure';
import { NuvOutcome } from '@core/directives/nuvOutcome';
import { RichText } from '@core/directives/richText';
import { ZqCurrency } from '@core/filters/zqcurrency';
import { lendingHandleNav } from '../../directives/lendingHandleNav';
import { LendingWait } from '../../directives/lendingWait';
import { lendingMoves } from '../../services/lendingMoves';
import { lendingProperties } from '../../services/lendingProperties';
import { LoanOffer, feeTokens, getPaymentFrequencyType } from '../../services/loanOffer';
import { ServiceLending } from '../../services/serviceLending';
import { pollStatus } from '../../services/statusPolling';

/** The member waits for the host's decision, then sees the offer and may accept it. */
@Component({
  selector: 'nuv-lending-offer',
  templateUrl: '../../html/offer/lending-offer.html',
  imports: [LendingWait, NuvBar, NuvFigure, NuvOutcome, RichText, ZqCurrency],
})
export class LendingOfferController {
  private readonly $serviceLending = inject(ServiceLending);
  private readonly moves = lendingMoves();

  readonly texts = lendingProperties('Lending.Offer');
  readonly offer = signal<LoanOffer | undefined>(undefined);
  /**
   * Picked by frequency, not by position; until the offer has arrived the lookup is given
   * undefined.
   */
  readonly monthlyPayment = computed(() => getPaymentFrequencyType(this.offer()?.payments, 'monthly'));

  /**
   * Sends the offer object it is handed without rebuilding it, so fields that this screen does not
   * use go back too.
   */
  readonly acceptOffer = lendingHandleNav(
    async (offer: LoanOffer) => {
      const { status } = await this.$serviceLending.submitOfferDetail(offer);
      await this.moves.goOn(status);
    },
    { step: 'loanOffer' },
  );

  constructor() {
    pollStatus(this.texts, {
      statuses: {
        'pre-approved': () => this.moves.underCover(this.getOfferDetails()),
        'credit-review': () => this.goToCreditReview(),
      },
      timeout: () => this.moves.go('app.lending.timeout'),
      failure: () => this.moves.showError(),
    });
  }

  feeSentence(offer: LoanOffer): string {
    // A fee of 0 is not above 0 and takes Fee.Message; a fee of 25 takes the origination text.
    return this.texts.filled(offer.fees > 0 ? 'Fee.OriginationFee.Message' : 'Fee.Message', feeTokens(offer));
  }

  private goToCreditReview(): Promise<void> {
    return this.moves.go('app.lending.creditreview');
  }

  private async getOfferDetails(): Promise<void> {
    // When the request fails the signal stays unset, and the rejection passes through underCover.
    this.offer.set(await this.$serviceLending.getOfferDetails());
  }
}
