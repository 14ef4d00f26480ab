/*
 * Shows one transaction, approves it through the message service and derives everything on the
 * screen from the transaction and its recorded outcome. An outcome is undefined before a decision,
 * empty when no answer came, and otherwise holds a receipt, with an error if the host refused.
 */
import { Component, computed } from '@angular/core';
import { oneAtATime } from '@common/oneAtATime';
import { isIos } from '@common/platform';
import { NuvBar, NuvBarLeft } from '@core/directives/nuvBar';
import { NuvIcon } from '@core/directives/nuvIcon';
import { NuvUnanswered } from '@core/directives/nuvUnanswered';
import { mayHaveActed } from '@core/services/mayHaveActed';
import { refusalOf } from '@core/services/refusal';
import { resolved } from '@navigation/resolved';
import { ZqMTransactionDetails } from '../directives/zqMTransactionDetails';
import { ZqMTransactionReceipt } from '../directives/zqMTransactionReceipt';
import { INVALID_STATUS } from '../services/TransactionModel';
import { DecisionScreen } from './DecisionScreen';

/** A signer reads a business transaction, and approves it or goes on to reject it. */
@Component({
  selector: 'nuv-transaction-details',
  templateUrl: '../html/transaction-details.html',
  imports: [NuvBar, NuvBarLeft, NuvIcon, NuvUnanswered, ZqMTransactionDetails, ZqMTransactionReceipt],
})
export class TransactionDetailsController extends DecisionScreen {
  /**
   * The inbox passes this parameter for approvable entries alone, so a missing one reads as false.
   */
  private readonly isApprovable = Boolean(resolved('isApprovable'));

  /**
   * A recorded receipt comes first. A transaction that is already approved serves as its own.
   */
  readonly receipt = computed(() => this.outcome()?.receipt ?? (this.transaction.isApproved() && this.transaction));
  /**
   * An empty outcome has no receipt, so after a missing answer the transaction still counts as
   * pending here.
   */
  readonly isApprovalPending = computed(() => this.isApprovable && this.transaction.isPending() && !this.receipt());
  readonly title = computed(() => {
    // A refusal carries a receipt too, so the error has to be checked as well to keep the title of
    // the pending step.
    const { receipt, error } = this.outcome() ?? {};
    return this.texts.get(receipt && !error ? 'StepReceiptApprove.Title' : 'StepPendingDetails.Title');
  });
  /** The way back is the device's key. iOS has none, so there the bar keeps its button until a receipt brings its own. */
  readonly hasBackButton = computed(() => isIos() && !this.receipt());

  readonly approve = oneAtATime(async () => {
    try {
      this.outcome.set({ receipt: await this.$serviceMessages.approveTransaction(this.transaction) });
    } catch (failure) {
      // The invalid status goes on the receipt alone; the transaction stays pending and can be
      // approved later.
      const receipt = this.transaction.withStatus(INVALID_STATUS);
      const refusal = { receipt, error: { httpStatus: refusalOf(failure).status } };
      this.outcome.set(mayHaveActed(failure) ? {} : refusal);
    }
  });

  reject(): void {
    const transactionNumber = this.transaction.pendingTransactionNumber;
    this.$state.go('app.messages.transactionConfirmReject', { transactionNumber });
  }
}
