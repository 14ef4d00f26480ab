import { Component, ElementRef, signal, viewChild } from '@angular/core';
import { oneAtATime } from '@common/oneAtATime';
import { ErrorMessageModel } from '@core/directives/errorMessageModel';
import { NuvBar, NuvBarLeft } from '@core/directives/nuvBar';
import { NuvUnanswered } from '@core/directives/nuvUnanswered';
import { ZqMErrorMessage } from '@core/directives/zqMErrorMessage';
import { mayHaveActed } from '@core/services/mayHaveActed';
import { refusalOf } from '@core/services/refusal';
import { ZqMTransactionConfirmReject } from '../directives/zqMTransactionConfirmReject';
import { ZqMTransactionReceipt } from '../directives/zqMTransactionReceipt';
import { notDone } from '../services/messageTexts';
import { REJECTED_STATUS } from '../services/TransactionModel';
import { refusalText } from '../services/transactionTexts';
import { DecisionScreen } from './DecisionScreen';

/** A signer rejects a business transaction, and may say why. */
@Component({
  selector: 'nuv-transaction-confirm-reject',
  templateUrl: '../html/transaction-confirm-reject.html',
  imports: [NuvBar, NuvBarLeft, NuvUnanswered, ZqMErrorMessage, ZqMTransactionConfirmReject, ZqMTransactionReceipt],
})
export class TransactionConfirmRejectController extends DecisionScreen {
  private readonly content = viewChild.required<ElementRef<HTMLElement>>('content');
  readonly rejection = signal({ reason: '' });

  /** Why the host has refused. The form stays, and can be sent again. */
  readonly refusal = signal<ErrorMessageModel | undefined>(undefined);

  readonly reject = oneAtATime(async () => {
    this.refusal.set(undefined);
    try {
      const answer = await this.$serviceMessages.rejectTransaction(this.transaction, this.rejection().reason);
      // The host may still call it pending in this answer.
      this.outcome.set({ receipt: answer.withStatus(REJECTED_STATUS) });
    } catch (failure) {
      const isUnanswered = mayHaveActed(failure);
      this.outcome.set(isUnanswered ? {} : undefined);
      if (!isUnanswered) this.refusal.set(this.explained(failure));
      // It stands above the transaction, which the member may have scrolled.
      this.content().nativeElement.scrollTop = 0;
    }
  });

  private explained(failure: unknown): ErrorMessageModel {
    const details = [refusalText(refusalOf(failure).status, this.texts)];
    return { title: notDone('The transaction has not been rejected.'), details };
  }
}
