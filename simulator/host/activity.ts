import { html } from 'hono/html';
import { dayFromToday, dayText } from './days';
import { kept } from './kept';
import { Account } from './members';
import { inCents } from './money';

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

export interface Booking {
  /** Negative for what leaves the account. */
  readonly amount: number;
  /** What kind of transaction it is, and with whom. */
  readonly lines: readonly string[];
  /** The spending category; "Uncategorized" unless given. */
  readonly categoryId?: number;
}

/** What happens on an account again and again: every so many days, beginning so many days ago. */
interface Habit extends Booking {
  readonly every: number;
  readonly since: number;
}

const UNCATEGORIZED = 1;

const EVERYDAY: readonly Habit[] = [
  { every: 14, since: 2, amount: 1874.2, lines: ['Payroll deposit', 'Harbour Works Ltd.'], categoryId: 20 },
  { every: 5, since: 1, amount: -96.35, lines: ['Point of sale purchase', 'Green Basket Market'], categoryId: 31 },
  { every: 3, since: 0, amount: -7.85, lines: ['Point of sale purchase', 'Quay Street Coffee'], categoryId: 32 },
  { every: 30, since: 4, amount: -118.42, lines: ['Bill payment', 'City Hydro'], categoryId: 33 },
  { every: 30, since: 9, amount: -85, lines: ['Bill payment', 'Lakeside Telecom'], categoryId: 33 },
  { every: 10, since: 3, amount: -54.6, lines: ['Point of sale purchase', 'North Fuel & Wash'], categoryId: 34 },
  { every: 45, since: 6, amount: 25, lines: ['Refund', 'Green Basket Market'], categoryId: 31 },
  { every: 60, since: 11, amount: -60, lines: ['Withdrawal'], categoryId: UNCATEGORIZED },
  { every: 30, since: 7, amount: -240, lines: ['Cheque', '104'], categoryId: 35 },
  { every: 11, since: 5, amount: -74.2, lines: ['Point of sale purchase', 'Birch & Wool'], categoryId: 36 },
  { every: 17, since: 8, amount: -32.15, lines: ['Point of sale purchase', 'Elm Pharmacy'], categoryId: 37 },
  { every: 13, since: 6, amount: -38, lines: ['Point of sale purchase', 'Lantern Cinema'], categoryId: 38 },
  { every: 110, since: 52, amount: -386.9, lines: ['Point of sale purchase', 'Dockside Garage'], categoryId: 39 },
  { every: 190, since: 135, amount: -840, lines: ['Online purchase', 'Coastal Ferries'], categoryId: 41 },
];
const LOAN: readonly Habit[] = [{ every: 14, since: 3, amount: 640, lines: ['Loan payment'], categoryId: 40 }];
const SAVINGS: readonly Habit[] = [{ every: 30, since: 12, amount: 3.18, lines: ['Interest'], categoryId: 20 }];

/** Far enough to compare this month with the same month a year ago. */
const DAYS = 400;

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
export function activityOf(account: Account): readonly Transaction[] {
  return ledger(account);
}

/** Books a transaction of today. Whether the account may bear it is for the feature to ask first. */
export function book(account: Account, booking: Booking): Transaction {
  // The past is made up backwards from the balance, so it must stand before that changes.
  const transactions = ledger(account);
  account.balance = inCents(account.balance + booking.amount);
  transactions.unshift(
    transaction(account, booking, { number: transactions.length, ago: 0, balance: account.balance }),
  );
  return transactions[0];
}

const ledger = kept((account: Account): Transaction[] => {
  const habits = account.everyday ? EVERYDAY : account.loan ? LOAN : account.balance > 0 ? SAVINGS : [];
  // The accounts of a second membership have other days, or every purchase would show twice.
  const shift = (Number(account.accountNumber.at(-3)) - 1) * 4;
  const transactions: Transaction[] = [];
  let balance = account.balance;
  for (let ago = 0; ago < DAYS; ago++) {
    for (const habit of habits.filter((one) => fallsOn(one, ago + shift))) {
      const amount = habit.every < 14 ? varied(habit.amount, ago) : habit.amount;
      transactions.push(transaction(account, { ...habit, amount }, { number: transactions.length, ago, balance }));
      balance = inCents(balance - amount);
    }
  }
  return transactions;
});

function fallsOn({ every, since }: Habit, ago: number): boolean {
  return ago >= since && (ago - since) % every === 0;
}

function transaction(
  { accountId, currency }: Account,
  { amount, lines, categoryId = UNCATEGORIZED }: Booking,
  { number, ago, balance }: { number: number; ago: number; balance: number },
): Transaction {
  return {
    transactionId: `${accountId}-${number}`,
    accountId,
    effectiveDate: dayText(dayFromToday(-ago)),
    amount: { value: amount, currency },
    runningBalance: { value: balance, currency },
    descriptions: lines,
    descriptionsText: lines.map((line) => String(html`${line}`)).join('<br>'),
    userDescription: null,
    categoryId,
  };
}

/** Purchases of the same kind differ, but stay the same from one start to the next. */
function varied(amount: number, ago: number): number {
  return inCents(amount * (0.7 + ((ago * 37) % 61) / 100));
}
