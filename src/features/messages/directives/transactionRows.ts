/*
 * Turns a transaction into labelled rows for the details screen and the rejection form alike. The
 * choice and wording of the rows lie with `detailRows`; the purpose tells it which of its callers
 * is asking.
 */
import { Component, computed, input } from '@angular/core';
import { Properties } from '@common/properties';
import { REVIEW } from '@core/directives/nuvReview';
import { RichText } from '@core/directives/richText';
import { Purpose, detailRows } from '../services/detailRows';
import { TransactionModel } from '../services/TransactionModel';

/** The labels and values of a transaction. */
@Component({
  selector: 'nuv-transaction-rows',
  templateUrl: './html/transaction-rows.html',
  styles: 'nuv-row { text-transform: uppercase; } nuv-row div { text-transform: none; }',
  imports: [REVIEW, RichText],
})
export class TransactionRows {
  readonly transaction = input.required<TransactionModel>();
  readonly textProperties = input.required<Properties>();
  readonly purpose = input.required<Purpose>();

  /**
   * Computed from three signals, so a new transaction, new texts or another purpose brings new
   * rows.
   */
  readonly rows = computed(() => detailRows(this.transaction(), this.textProperties(), this.purpose()));
}
