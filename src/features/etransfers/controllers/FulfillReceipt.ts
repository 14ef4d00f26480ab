/*
 * Gives the receipt's template the surrounding flow and the text keys that fit how the payment
 * ended.
 */
import { Component, inject } from '@angular/core';
import { onBack } from '@common/onBack';
import { NuvBar } from '@core/directives/nuvBar';
import { NuvOutcome } from '@core/directives/nuvOutcome';
import { NuvRow } from '@core/directives/nuvReview';
import { RichText } from '@core/directives/richText';
import { FulfillSummary } from '../directives/fulfillSummary';
import { FulfillMoneyRequestController } from './FulfillMoneyRequestController';

const PAID = { status: 'FulfillMoneyRequest.FulfillMoneyRequestSuccess', number: 'FulfillMoneyRequest.Confirmation' };
const PENDING = {
  status: 'FulfillMoneyRequest.FulfillMoneyRequestSuccessWithAdditionalApproval',
  number: 'FulfillMoneyRequest.PendingNumber',
};

@Component({
  selector: 'nuv-fulfill-receipt',
  templateUrl: '../html/fulfill-money-request-receipt.html',
  imports: [FulfillSummary, NuvBar, NuvOutcome, NuvRow, RichText],
})
export class FulfillReceipt {
  readonly flow = inject(FulfillMoneyRequestController);
  readonly texts = this.flow.texts;
  /**
   * Chosen once, when the component is made, which works because the flow sets the receipt before
   * it opens this step. Without a receipt the keys for a finished payment are taken.
   */
  readonly keys = this.flow.receipt()?.isFurtherApprovalRequired ? PENDING : PAID;

  constructor() {
    // Back leaves the feature from here and does not return to the confirmation of a payment
    // already made.
    onBack(() => this.flow.onReceiptBackButton());
  }
}
