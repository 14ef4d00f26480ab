import { Component, computed, inject, signal } from '@angular/core';
import { busyCover } from '@common/busyCover';
import { oneAtATime } from '@common/oneAtATime';
import { Properties } from '@common/properties';
import { NuvIconError, NuvIconSuccess } from '@core/directives/nuvIcons';
import { NuvUnanswered } from '@core/directives/nuvUnanswered';
import { NuvBar, NuvBarLeft } from '@core/services/appBar';
import { mayHaveActed } from '@core/services/mayHaveActed';
import { refusalOf } from '@core/services/refusal';
import { resolved } from '@navigation/resolved';
import { NUV } from '@nuv';
import { StateService } from '@uirouter/core';
import { ZqMTransactionDetails } from '../directives/zqMTransactionDetails';
import { ZqMTransactionReceipt } from '../directives/zqMTransactionReceipt';
import { ServiceMessages } from '../services/serviceMessages';
import { INVALID_STATUS, TransactionModel } from '../services/TransactionModel';
import { wayToManager } from './wayToManager';

interface Outcome {
  readonly receipt: TransactionModel;
  /** Only of an approval that has failed. */
  readonly error?: { readonly httpStatus: number };
  /** The answer was lost, and the host may have carried the transaction out. */
  readonly isInDoubt?: boolean;
}

/** A signer reads a business transaction, and approves it or goes on to reject it. */
@Component({
  selector: 'nuv-transaction-details',
  templateUrl: '../html/transaction-details.html',
  imports: [
    NuvBar,
    NuvBarLeft,
    NuvIconError,
    NuvIconSuccess,
    NuvUnanswered,
    ZqMTransactionDetails,
    ZqMTransactionReceipt,
  ],
})
export class TransactionDetailsController {
  private readonly $serviceMessages = inject(ServiceMessages);
  private readonly $state = inject(StateService);
  private readonly busy = busyCover();

  readonly texts = resolved<Properties>('_TextProperties');
  readonly transaction = resolved<TransactionModel>('_transaction');
  private readonly isApprovable = Boolean(resolved('isApprovable'));

  readonly outcome = signal<Outcome | undefined>(undefined);
  readonly receipt = computed(() => this.outcome()?.receipt ?? (this.transaction.isApproved() && this.transaction));
  readonly isApprovalPending = computed(() => this.isApprovable && this.transaction.isPending() && !this.receipt());
  readonly title = computed(() => {
    const outcome = this.outcome();
    return this.texts.get(outcome && !outcome.error ? 'StepReceiptApprove.Title' : 'StepPendingDetails.Title');
  });
  /** The way back is the device's key. iOS has none, so there the bar keeps its button until a receipt brings its own. */
  readonly hasBackButton = computed(() => NUV.Device.platform === 'iOS' && !this.receipt());

  readonly backToManager = wayToManager(() => this.outcome() !== undefined);

  readonly approve = oneAtATime(async () => {
    try {
      this.outcome.set({ receipt: await this.busy(this.$serviceMessages.approveTransaction(this.transaction)) });
    } catch (failure) {
      this.outcome.set({
        receipt: this.transaction.withStatus(INVALID_STATUS),
        error: { httpStatus: refusalOf(failure).status },
        isInDoubt: mayHaveActed(failure),
      });
    }
  });

  reject(): void {
    const transactionNumber = this.transaction.pendingTransactionNumber;
    this.$state.go('app.messages.transactionConfirmReject', { transactionNumber });
  }
}
