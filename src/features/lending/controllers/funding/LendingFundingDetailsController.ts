/*
 * Turns the chosen frequency into a payment of the offer and shows its figures. The frequency is
 * kept here for the field, while the payment goes to the surrounding funding controller, where the
 * account screen reads it.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { escapeMarkup } from '@common/escapeMarkup';
import { NuvBar } from '@core/directives/nuvBar';
import { NuvFigure } from '@core/directives/nuvFigure';
import { REVIEW } from '@core/directives/nuvReview';
import { Colon } from '@core/filters/colon';
import { ZqCurrency } from '@core/filters/zqcurrency';
import { NuvField, NuvSelect } from '@core/forms';
import { LendingFooter } from '../../directives/lendingFooter';
import { lendingMoves } from '../../services/lendingMoves';
import { lendingProperties } from '../../services/lendingProperties';
import { aprText } from '../../services/loanOffer';
import { words } from '../../services/words';
import { LendingFundingController } from './LendingFundingController';

/** The member chooses how often to pay, and sees what that costs. */
@Component({
  selector: 'nuv-lending-funding-details',
  templateUrl: '../../html/funding/lending-funding-details.html',
  imports: [Colon, LendingFooter, NuvBar, NuvField, NuvFigure, NuvSelect, REVIEW, ZqCurrency],
})
export class LendingFundingDetailsController {
  private readonly funding = inject(LendingFundingController);
  private readonly moves = lendingMoves();

  readonly texts = lendingProperties('Lending.Funding.Details');
  readonly notOfferedMessage = words('This payment frequency is not offered for your loan. Please choose another.');
  readonly frequencies = this.texts.dropdown('Payment.Frequency');
  /**
   * Null stands for no choice yet, which is different from a choice that the offer lacks.
   */
  readonly paymentFrequency = signal<unknown>(null);

  /** None for a frequency that the offer does not have. */
  readonly payment = computed(() => (this.paymentFrequency() === null ? undefined : this.funding.selectedPayment()));
  readonly paymentFrequencyMessage = computed(() => {
    const label = this.texts.labelOf('Payment.Frequency', this.paymentFrequency());
    // A label such as Monthly becomes monthly within the sentence. It is escaped before it is
    // filled in, so that characters like < in a label stay text.
    return this.texts.filled('Payment.Amount.Label', { paymentFreq: escapeMarkup(label.toLowerCase()) });
  });
  readonly calculatedApr = aprText;

  /**
   * Both are set together, because payment reads the two signals.
   */
  frequencyChange(frequency: unknown): void {
    this.paymentFrequency.set(frequency);
    this.funding.setSelectedPayment(frequency);
  }

  goToNext(): Promise<void> {
    return this.moves.go('app.lending.funding.fundingaccountdetails');
  }
}
