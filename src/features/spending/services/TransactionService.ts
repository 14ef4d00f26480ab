import { Injectable, inject } from '@angular/core';
import { plainText } from '@common/plainText';
import { date, id, lenient, madeFrom, nullable, number, record, rows, shownText, text } from '@common/shape';
import { MemberSdkAdapter } from '@core/services/memberSdkAdapter';
import { SpendingCategory } from './CategoryService';
import { ALL_ACCOUNTS } from './rememberedSelection';
import { TimeFrameDates } from './timeFrameHelper';
import { UtilitiesService } from './UtilitiesService';

const hostTransaction = record({
  transactionId: nullable(id),
  pfmId: nullable(id),
  accountId: nullable(id),
  /** "VALID" when the member may edit it. */
  state: lenient(text),
  entryDate: date,
  /** The bank's description. May hold markup. */
  descriptionsText: shownText,
  userDescription: lenient(text),
  /** Of a cheque only. */
  chequeDescription: lenient(text),
  categoryId: number,
  /** Negative for money that went out. */
  amount: lenient(record({ value: lenient(number), currency: lenient(text) })),
});
type HostTransaction = ReturnType<typeof hostTransaction>;

export type AccountTransaction = Readonly<ReturnType<typeof completed>>;

/** The host gives all transactions of a day the same `date`. */
interface TransactionsOfDate {
  readonly date: number;
  readonly transactions: readonly AccountTransaction[];
}
export type TransactionsByDate = readonly TransactionsOfDate[];

export interface TransactionQuery extends TimeFrameDates {
  readonly timeframe: 'date-range' | 'specific-month';
  readonly filterType: 'Category' | '';
  readonly searchValue: number | '';
}

export function categoryQuery(categoryId: number, dates: TimeFrameDates): TransactionQuery {
  return { ...dates, timeframe: 'date-range', filterType: 'Category', searchValue: categoryId };
}

/** `month` is "YYYY-MM". */
export function monthQuery(month: string): TransactionQuery {
  return { fromDate: month, toDate: month, timeframe: 'specific-month', filterType: '', searchValue: '' };
}

/** The transactions behind a category or a month. */
@Injectable({ providedIn: 'root' })
export class TransactionService {
  private readonly $sdkAdapter = inject(MemberSdkAdapter);
  private readonly UtilitiesService = inject(UtilitiesService);

  get(requestParams: TransactionQuery): Promise<HostTransaction[]> {
    const query = this.UtilitiesService.addAccountIdOrGroupIdTo({ spending: 1, ...requestParams });
    const method = query.groupId === ALL_ACCOUNTS ? 'transactionListAllAccounts' : 'transactionList';
    return this.$sdkAdapter.callSDKGet(method, { query }).then(rows(hostTransaction));
  }
}

/** Completes the host's transactions for display. */
export function formatData(
  transactions: readonly HostTransaction[],
  categories: readonly SpendingCategory[],
): AccountTransaction[] {
  const nameOf = (wanted: number) => categories.find(({ categoryId }) => categoryId === wanted)?.name ?? '';
  return transactions.map((transaction) => completed(transaction, nameOf(transaction.categoryId)));
}

function completed(transaction: HostTransaction, categoryName: string) {
  // The member goes on writing from the bank's words, so they must be free of markup.
  const descriptionsText = plainText(transaction.descriptionsText);
  const fullDescription = transaction.userDescription?.trim() || descriptionsText;
  return { ...transaction, date: transaction.entryDate.getTime(), descriptionsText, fullDescription, categoryName };
}

/** The transactions of these categories, the newest date first. */
export function getTransactionMapGroupByDate(
  transactions: readonly AccountTransaction[],
  categoryIds: readonly number[],
): TransactionsByDate {
  const byDate = new Map<number, AccountTransaction[]>();
  for (const transaction of transactions.filter(({ categoryId }) => categoryIds.includes(categoryId))) {
    if (!byDate.has(transaction.date)) byDate.set(transaction.date, []);
    byDate.get(transaction.date)?.push(transaction);
  }
  const days = [...byDate].map(([date, transactions]) => ({ date, transactions })).sort((a, b) => b.date - a.date);
  return madeFrom([transactions, categoryIds], days);
}
