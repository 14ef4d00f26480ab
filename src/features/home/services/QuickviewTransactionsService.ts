import { Injectable, inject } from '@angular/core';
import { anything, date, lenient, list, number, optional, record, text } from '@common/shape';
import { SdkAdapter } from '@core/services/sdkAdapter';

const money = record({ value: number });
const transaction = record({
  accountId: text,
  /** A day, or a moment of it. */
  effectiveDate: date,
  amount: money,
  /** The balance after the transaction. */
  runningBalance: lenient(money),
  descriptions: optional(list(anything), []),
  /** May hold markup. */
  descriptionsText: optional(text, ''),
});
export type AccountTransaction = ReturnType<typeof transaction>;

@Injectable({ providedIn: 'root' })
export class QuickviewTransactionsService {
  private readonly $sdkAdapter = inject(SdkAdapter);

  /** Those of all accounts, the newest first. Both days are included. */
  getTransactions(query: { fromDate: string; toDate: string }): Promise<readonly AccountTransaction[]> {
    return this.$sdkAdapter.callSDKGet('transactionListAllAccounts', { query }).then(list(transaction));
  }
}
