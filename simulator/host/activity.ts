import { accountsOf } from './accounts';
import { dayFromToday, dayText } from './days';
import { kept } from './kept';
import { Account } from './members';
import { Methods } from './method';

export interface Transaction {
  readonly transactionId: string;
  readonly accountId: string;
  /** "YYYY-MM-DD" */
  readonly effectiveDate: string;
  readonly amount: { readonly value: number; readonly currency: string };
  readonly runningBalance: { readonly value: number; readonly currency: string };
  readonly descriptions: readonly string[];
  readonly descriptionsText: string;
  readonly userDescription: string | null;
  readonly categoryId: number;
}

/** What happens on an account again and again: every so many days, beginning so many days ago. */
interface Habit {
  readonly every: number;
  readonly since: number;
  readonly amount: number;
  readonly lines: readonly string[];
  readonly categoryId: number;
}

const EVERYDAY: readonly Habit[] = [
  { every: 14, since: 2, amount: 1874.2, lines: ['Payroll deposit', 'Harbour Works Ltd.'], categoryId: 20 },
  { every: 5, since: 1, amount: -96.35, lines: ['Point of sale purchase', 'Green Basket Market'], categoryId: 31 },
  { every: 3, since: 0, amount: -7.85, lines: ['Point of sale purchase', 'Quay Street Coffee'], categoryId: 32 },
  { every: 30, since: 4, amount: -118.42, lines: ['Bill payment', 'City Hydro'], categoryId: 33 },
  { every: 30, since: 9, amount: -85, lines: ['Bill payment', 'Lakeside Telecom'], categoryId: 33 },
  { every: 10, since: 3, amount: -54.6, lines: ['Point of sale purchase', 'North Fuel & Wash'], categoryId: 34 },
  { every: 45, since: 6, amount: 25, lines: ['Refund', 'Green Basket Market'], categoryId: 31 },
  { every: 60, since: 11, amount: -60, lines: ['Withdrawal'], categoryId: 1 },
];
const LOAN: readonly Habit[] = [{ every: 14, since: 3, amount: 640, lines: ['Loan payment'], categoryId: 40 }];
const SAVINGS: readonly Habit[] = [{ every: 30, since: 12, amount: 3.18, lines: ['Interest'], categoryId: 20 }];

/** Far enough to compare this month with the same month a year ago. */
const DAYS = 400;

export const activityMethods: Methods = {
  transactionListAllAccounts: {
    get: ({ member }, { fromDate, toDate }) =>
      activityBetween(accountsOf(member), fromDate, toDate).sort((a, b) =>
        b.effectiveDate.localeCompare(a.effectiveDate),
      ),
  },
};

export function activityBetween(
  accounts: readonly Account[],
  fromDate: unknown = '',
  toDate: unknown = '9999',
): Transaction[] {
  return accounts
    .flatMap(activityOf)
    .filter(({ effectiveDate }) => effectiveDate >= String(fromDate) && effectiveDate <= String(toDate));
}

/** An account's transactions, the newest first. Their running balances lead to the balance of today. */
export const activityOf = kept((account: Account): readonly Transaction[] => {
  const { accountId, currency } = account;
  const habits = account.everyday ? EVERYDAY : account.loan ? LOAN : account.balance > 0 ? SAVINGS : [];
  const transactions: Transaction[] = [];
  let balance = account.balance;
  for (let ago = 0; ago < DAYS; ago++) {
    for (const habit of habits.filter(({ every, since }) => ago >= since && (ago - since) % every === 0)) {
      const value = habit.every < 14 ? varied(habit.amount, ago) : habit.amount;
      transactions.push({
        transactionId: `${accountId}-${transactions.length}`,
        accountId,
        effectiveDate: dayText(dayFromToday(-ago)),
        amount: { value, currency },
        runningBalance: { value: balance, currency },
        descriptions: habit.lines,
        descriptionsText: habit.lines.join('<br>').replace('&', '&amp;'),
        userDescription: null,
        categoryId: habit.categoryId,
      });
      balance = Math.round((balance - value) * 100) / 100;
    }
  }
  return transactions;
});

/** Purchases of the same kind differ, but stay the same from one start to the next. */
function varied(amount: number, ago: number): number {
  return Math.round(amount * (0.7 + ((ago * 37) % 61) / 100) * 100) / 100;
}
