/*
 * Puts the result of a decision above the details of the transaction. Whether it reads as a
 * failure depends on the transaction's own status, while the error's HTTP status helps to choose
 * the words.
 */
import { Component, computed, input } from '@angular/core';
import { Properties } from '@common/properties';
import { NuvOutcome } from '@core/directives/nuvOutcome';
import { TransactionModel } from '../services/TransactionModel';
import { resultText } from '../services/transactionTexts';
import { ZqMTransactionDetails } from './zqMTransactionDetails';

/** How an approval or a rejection went, above the transaction. */
@Component({
  selector: 'zq-m-transaction-receipt',
  template: `<nuv-outcome [heading]="result()" [failed]="transaction().hasFailed()" />
    <zq-m-transaction-details [transaction]="transaction()" [textProperties]="textProperties()" />`,
  host: { class: 'stack' },
  imports: [NuvOutcome, ZqMTransactionDetails],
})
export class ZqMTransactionReceipt {
  readonly transaction = input.required<TransactionModel>();
  readonly textProperties = input.required<Properties>();
  readonly transactionError = input<{ readonly httpStatus: number }>();

  readonly result = computed(() => {
    // Without an error the status counts as 0. A refusal with 534 gives "Your account has
    // insufficient funds".
    const httpStatus = this.transactionError()?.httpStatus ?? 0;
    return resultText(this.transaction(), httpStatus, this.textProperties());
  });
}
