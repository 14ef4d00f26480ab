/*
 * Shows the transaction in question and edits the reason for rejecting it. The reason lives in a
 * two-way model, so the parent that sends the rejection reads what was typed here.
 */
import { Component, computed, input, model } from '@angular/core';
import { Properties } from '@common/properties';
import { RichText } from '@core/directives/richText';
import { FORM, editing } from '@core/forms';
import { TransactionModel } from '../services/TransactionModel';
import { typeLabel } from '../services/transactionTexts';
import { TransactionRows } from './transactionRows';

/** Asks for the reason of a rejection, above what is to be rejected. */
@Component({
  selector: 'zq-m-transaction-confirm-reject',
  templateUrl: './html/zq-m-transaction-confirm-reject.html',
  styles: 'nuv-field { text-transform: uppercase; }',
  imports: [FORM, RichText, TransactionRows],
})
export class ZqMTransactionConfirmReject {
  readonly transaction = input.required<TransactionModel>();
  readonly textProperties = input.required<Properties>();
  readonly rejectionReason = model({ reason: '' });

  /**
   * The reason has no rules, so it may stay empty; the host is then sent ''.
   */
  readonly form = editing(this.rejectionReason, { reason: [] });
  readonly header = computed(() => {
    // The header names the type of transaction, filled into its text as the one argument.
    const texts = this.textProperties();
    return texts.get('StepConfirmReject.Header', [typeLabel(this.transaction(), texts)]);
  });
}
