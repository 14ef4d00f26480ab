import { Injectable, inject } from '@angular/core';
import { anything, date, lenient, list, number, record, rows, shownText, text } from '@common/shape';
import { MemberSdkAdapter } from '@core/services/memberSdkAdapter';

const money = record({ value: number });
const transaction = record({
  accountId: text,
  /** A day, or a moment of it. */
  effectiveDate: lenient(date),
  amount: lenient(money),
  /** The balance after the transaction. */
  runningBalance: lenient(money),
  descriptions: lenient(list(anything)),
  /** May hold markup. */
  descriptionsText: shownText,
});
export type AccountTransaction = ReturnType<typeof transaction>;
/** One of which the host has told when it was and of how much. */
export type BookedTransaction = AccountTransaction & Required<Pick<AccountTransaction, 'effectiveDate' | 'amount'>>;

export function isBooked(transaction: AccountTransaction): transaction is BookedTransaction {
  return !!transaction.effectiveDate && !!transaction.amount;
}

@Injectable({ providedIn: 'root' })
export class QuickviewTransactionsService {
  private readonly $sdkAdapter = inject(MemberSdkAdapter);

  /** Those of all accounts, the newest first. Both days are included. */
  getTransactions(query: { fromDate: string; toDate: string }): Promise<readonly AccountTransaction[]> {
    return this.$sdkAdapter.callSDKGet('transactionListAllAccounts', { query }).then(rows(transaction));
  }
}
