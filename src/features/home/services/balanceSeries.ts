import { startOfDay } from '@common/localDay';
import { BookedTransaction } from './QuickviewTransactionsService';

/** The balance at the end of a day. Today is day 0, yesterday -1: counted so, no change to daylight-saving time moves a point. */
export interface Point {
  readonly day: number;
  readonly balance: number;
}

export const FIRST_DAY = -14;
export const TODAY = 0;

const DAY_MS = 86_400_000;
const SUFFIXES = ['', 'k', 'm', 'b', 't'];
/** Keeps exact powers of a thousand whole. */
const EPSILON = 2 ** -52;

export function dateOfDay(day: number): Date {
  return startOfDay(new Date(), day);
}

/** The days on which something happened. The host lists the newest transaction first. */
export function getDailyBalanceFromTransactions(transactions: readonly BookedTransaction[]): Point[] {
  const balances = new Map<number, number>();
  for (const { effectiveDate, runningBalance } of transactions) {
    const day = dayOf(effectiveDate);
    if (runningBalance && !balances.has(day)) balances.set(day, runningBalance.value);
  }
  return [...balances].map(([day, balance]) => ({ day, balance })).sort((a, b) => a.day - b.day);
}

/** What came in and went out on the oldest day, taken together. */
export function oldestDayAmount(transactions: readonly BookedTransaction[]): number {
  const oldest = Math.min(...transactions.map(({ effectiveDate }) => dayOf(effectiveDate)));
  return transactions
    .filter(({ effectiveDate }) => dayOf(effectiveDate) === oldest)
    .reduce((sum, { amount }) => sum + amount.value, 0);
}

/** Draws the series out over the whole window, from the balance before the oldest day to today's. */
export function padDataSeries(currentBalance: number, oldestDayAmount: number, dailySeries: readonly Point[]): Point[] {
  const [first] = dailySeries;
  if (!first) return [FIRST_DAY, TODAY].map((day) => ({ day, balance: currentBalance }));

  const opening = (first.day === TODAY ? currentBalance : first.balance) - oldestDayAmount;
  const daysBefore = [...new Set([FIRST_DAY, first.day - 1])].filter((day) => day >= FIRST_DAY && day < first.day);
  // Since a single day nothing else has happened, and the current balance is the newest.
  const points = dailySeries.length === 1 ? [{ day: first.day, balance: currentBalance }] : dailySeries;
  const last = points[points.length - 1];
  return [
    ...daysBefore.map((day) => ({ day, balance: opening })),
    ...points,
    ...(last.day === TODAY ? [] : [{ day: TODAY, balance: last.balance }]),
  ];
}

/** A balance in a few characters: 999, 1.2k, -2.5m. */
export function formatYAxis(value: number): string {
  const rounded = Math.abs(value) < 1000 ? Math.round(value) : Number(value.toPrecision(4));
  const order = rounded && Math.floor(Math.log10(Math.abs(rounded)) / 3 + EPSILON);
  return order < 1 ? String(rounded) : (rounded / 1000 ** order).toFixed(1) + SUFFIXES[order];
}

/** The host's days are those of its own time zone: what it books just outside the window counts for the nearest day in it. */
function dayOf(moment: Date): number {
  const start = startOfDay(moment);
  const day = Math.round((start.getTime() - dateOfDay(TODAY).getTime()) / DAY_MS);
  return Math.min(TODAY, Math.max(FIRST_DAY, day));
}
