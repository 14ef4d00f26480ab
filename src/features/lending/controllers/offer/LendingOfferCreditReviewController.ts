/*
 * Supplies the texts for the notice that an application is under credit review.
 */
import { Component } from '@angular/core';
import { NuvBar } from '@core/directives/nuvBar';
import { RichText } from '@core/directives/richText';
import { LendingNotice } from '../../directives/lendingNotice';
import { lendingProperties } from '../../services/lendingProperties';

/** The application has gone to a person, who will get in touch. */
@Component({
  selector: 'nuv-lending-offer-credit-review',
  templateUrl: '../../html/offer/lending-offer-pending.html',
  imports: [LendingNotice, NuvBar, RichText],
})
export class LendingOfferCreditReviewController {
  readonly texts = lendingProperties('Lending.Offer');
  /**
   * The timeout screen uses the same template and fills this field with its own text. It reads
   * texts, which must be initialized first.
   */
  readonly whatComesNext = this.texts.get('Credit.Review.Trailing.Message');
}
