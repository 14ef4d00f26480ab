import { Component, inject, signal } from '@angular/core';
import { busyCover } from '@common/busyCover';
import { oneAtATime } from '@common/oneAtATime';
import { Properties } from '@common/properties';
import { NuvBar, NuvBarLeft } from '@core/services/appBar';
import { resolved } from '@navigation/resolved';
import { ZqMTransactionConfirmReject } from '../directives/zqMTransactionConfirmReject';
import { ZqMTransactionReceipt } from '../directives/zqMTransactionReceipt';
import { ServiceMessages } from '../services/serviceMessages';
import { REJECTED_STATUS, TransactionModel } from '../services/TransactionModel';
import { wayToManager } from './wayToManager';

/** A signer rejects a business transaction, and may say why. */
@Component({
  selector: 'nuv-transaction-confirm-reject',
  templateUrl: '../html/transaction-confirm-reject.html',
  imports: [NuvBar, NuvBarLeft, ZqMTransactionConfirmReject, ZqMTransactionReceipt],
})
export class TransactionConfirmRejectController {
  private readonly $serviceMessages = inject(ServiceMessages);
  private readonly busy = busyCover();

  readonly texts = resolved<Properties>('_TextProperties');
  readonly transaction = resolved<TransactionModel>('_transaction');

  readonly rejection = signal({ reason: '' });
  readonly receipt = signal<TransactionModel | undefined>(undefined);

  readonly backToManager = wayToManager(() => this.receipt() !== undefined);

  readonly reject = oneAtATime(async () => {
    try {
      const answer = await this.busy(
        this.$serviceMessages.rejectTransaction(this.transaction, this.rejection().reason),
      );
      // The host may still call it pending in this answer.
      this.receipt.set(answer.withStatus(REJECTED_STATUS));
    } catch {
      // The form stays, and can be sent again.
    }
  });
}
