import { sum } from '@common/sum';
import { roundCents } from './timeValue';

export interface ScheduleRow {
  payment: number;
  interest: number;
  principal: number;
  /** The balance after the period. */
  loan: number;
  prepayment: number;
}

/** What is repaid, at which rate for each period and with which payment. */
export interface Loan {
  principal: number;
  rate: number;
  payment: number;
}

/** What the member plans to pay beside the regular payments. */
export interface Prepayment {
  kind: number;
  amount: number;
  percentage: number;
  /** The number of the payment with which a single lump sum goes, counted from 1. */
  number: number;
}

export const PREPAYMENT = { everyPeriod: 0, everyYear: 1, percentage: 2, once: 4, multipleOnce: 5 } as const;

/** The rate of one period, for a yearly rate that compounds `compoundings` times a year. */
export function ratePerPeriod(yearlyRate: number, compoundings: number, periodsPerYear: number): number {
  return (1 + yearlyRate / compoundings) ** (compoundings / periodsPerYear) - 1;
}

/** The level payment that repays the principal in so many periods. */
export function levelPayment(principal: number, rate: number, periods: number): number {
  return (rate * principal) / (1 - (1 + rate) ** -periods);
}

/** The principal that the level payment repays in so many periods. */
export function principalFor(payment: number, rate: number, periods: number): number {
  return (payment * (1 - (1 + rate) ** -periods)) / rate;
}

/**
 * The periods of the loan without prepayments, after a row 0 that holds the principal.
 * What is left at `lastPeriod` is added to its payment, unless the loan is to be left `unsettled` there.
 */
export function baseSchedule(
  { principal: borrowed, rate, payment }: Loan,
  lastPeriod: number,
  unsettled = false,
): ScheduleRow[] {
  const rows = [start(borrowed)];
  for (let period = 1; period <= lastPeriod && balance(rows) !== 0; period++) {
    const interest = roundCents(balance(rows) * rate);
    const principal = roundCents(roundCents(payment) - interest);
    const loan = roundCents(balance(rows) - principal);
    const settled = loan < 0 || (period === lastPeriod && !unsettled) ? loan : 0;
    rows.push({
      payment: roundCents(payment) + settled,
      interest,
      principal: principal + settled,
      loan: loan - settled,
      prepayment: 0,
    });
  }
  return rows;
}

/** The amount planned for each period, from the one at index 1 to the last. */
export function plannedPrepayments(
  prepayment: Prepayment,
  base: ScheduleRow[],
  lastPeriod: number,
  periodsPerYear: number,
): number[] {
  const planned = new Array<number>(lastPeriod + 1).fill(0);
  const { kind, number } = prepayment;

  if (kind === PREPAYMENT.once || kind === PREPAYMENT.multipleOnce) {
    if (number > lastPeriod) return planned;
    const lumpSum = Math.min(prepayment.amount, base[number].loan);
    planned[number] = kind === PREPAYMENT.once ? lumpSum : base[1].payment * prepayment.percentage;
    return planned;
  }

  const isEveryPeriod = kind === PREPAYMENT.everyPeriod || kind === PREPAYMENT.percentage;
  const isAnniversary = (period: number) => kind === PREPAYMENT.everyYear && period % periodsPerYear === 0;
  let amount = kind === PREPAYMENT.percentage ? (base[1].payment * prepayment.percentage) / 100 : prepayment.amount;
  for (let period = 1; period <= lastPeriod; period++) {
    // An amount that was cut to the balance stays cut.
    amount = Math.min(amount, base[period].loan);
    if (isEveryPeriod || isAnniversary(period)) planned[period] = amount;
  }
  return planned;
}

/** The periods of the loan with its prepayments, after a row 0 that holds the principal. The last payment settles what is left, to the exact fraction. */
export function scheduleWithPrepayments(
  { principal: borrowed, rate, payment }: Loan,
  planned: number[],
): ScheduleRow[] {
  const rows = [start(borrowed)];
  const lastPeriod = planned.length - 1;
  for (let period = 1; period <= lastPeriod && balance(rows) !== 0; period++) {
    const before = balance(rows);
    const interest = roundCents(before * rate);
    // A payment below the interest repays nothing, and the interest left unpaid is not added to the balance.
    const principal = Math.max(0, roundCents(roundCents(payment) - interest));
    const prepayment = Math.min(planned[period], Math.max(0, before - principal));
    const loan = roundCents(before - principal - prepayment);

    const settle = (payment: number, principal: number) =>
      rows.push({ payment, interest, principal, loan: 0, prepayment });
    if (loan < 0) settle(roundCents(payment) + loan, Math.max(0, principal + loan));
    else if (loan === 0 || period === lastPeriod) settle(before * (1 + rate) - prepayment, before - prepayment);
    else rows.push({ payment: roundCents(payment), interest, principal, loan, prepayment });
  }
  return rows;
}

/** The sum of a column over the periods up to `lastPeriod`. */
export function total(rows: ScheduleRow[], column: keyof ScheduleRow, lastPeriod = rows.length - 1): number {
  return sum(rows.slice(1, lastPeriod + 1).map((row) => row[column]));
}

function start(principal: number): ScheduleRow {
  return { payment: 0, interest: 0, principal: 0, loan: principal, prepayment: 0 };
}

function balance(rows: ScheduleRow[]): number {
  return rows[rows.length - 1].loan;
}
