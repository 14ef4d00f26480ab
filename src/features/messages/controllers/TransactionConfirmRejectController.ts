import { Component, signal } from '@angular/core';
import { oneAtATime } from '@common/oneAtATime';
import { NuvUnanswered } from '@core/directives/nuvUnanswered';
import { NuvBar, NuvBarLeft } from '@core/services/appBar';
import { mayHaveActed } from '@core/services/mayHaveActed';
import { ZqMTransactionConfirmReject } from '../directives/zqMTransactionConfirmReject';
import { ZqMTransactionReceipt } from '../directives/zqMTransactionReceipt';
import { REJECTED_STATUS } from '../services/TransactionModel';
import { DecisionScreen } from './DecisionScreen';

/** A signer rejects a business transaction, and may say why. */
@Component({
  selector: 'nuv-transaction-confirm-reject',
  templateUrl: '../html/transaction-confirm-reject.html',
  imports: [NuvBar, NuvBarLeft, NuvUnanswered, ZqMTransactionConfirmReject, ZqMTransactionReceipt],
})
export class TransactionConfirmRejectController extends DecisionScreen {
  readonly rejection = signal({ reason: '' });

  readonly reject = oneAtATime(async () => {
    try {
      const answer = await this.$serviceMessages.rejectTransaction(this.transaction, this.rejection().reason);
      // The host may still call it pending in this answer.
      this.outcome.set({ receipt: answer.withStatus(REJECTED_STATUS) });
    } catch (failure) {
      // After a refusal the form stays, and can be sent again.
      this.outcome.set(mayHaveActed(failure) ? {} : undefined);
    }
  });
}
