import { sum } from '@common/sum';
import { rateText } from './moneyText';
import { roundCents } from './timeValue';

export interface RrifFund {
  /** The age at which the schedule starts. */
  startAge: number;
  balance: number;
  /** Percent a year. */
  rateOfReturn: number;
  /** The part of its balance that the fund must pay out at least in a year, by age from `FIRST_AGE` on. */
  minimumFactors: readonly number[];
}

/** One year of the fund. */
export interface RrifYear {
  age: number;
  startBalance: number;
  RIFPayment: number;
  interestEarned: number;
  minWithdraw: number;
  /** "4.000%" */
  minWithdrawRate: string;
  afterPaymentBalance: number;
}

const FIRST_AGE = 50;
/** A million million dollars take the search about 80 passes. Far above, where neighbouring numbers lie more than a cent apart, it would never end by itself. */
const MOST_PASSES = 300;

/** Pays the wanted amount every year, or the minimum where that is more, until the fund is empty or `lastAge` is reached. The last payment takes the rest. */
export function scheduleUntilEmpty(fund: RrifFund, wantedPayment: number, lastAge: number): RrifYear[] {
  return withRestPaid(schedule(fund, wantedPayment, lastAge, (balance) => balance > 0));
}

/** Pays on up to `lastAge`, even where that overdraws the fund. */
export function openEndedSchedule(fund: RrifFund, wantedPayment: number, lastAge: number): RrifYear[] {
  return schedule(fund, wantedPayment, lastAge, () => true);
}

/** The level payment, to the cent, that empties the fund at `lastAge`. */
export function levelWithdrawal(fund: RrifFund, lastAge: number): number {
  let low = 0;
  let high = fund.balance * (1 + fund.rateOfReturn / 100) ** (lastAge - fund.startAge + 1);
  for (let pass = 0; pass < MOST_PASSES; pass++) {
    const payment = (low + high) / 2;
    const rest = openEndedSchedule(fund, payment, lastAge).at(-1)?.afterPaymentBalance ?? 0;
    if (rest > 0) low = payment;
    else high = payment;
    if (low + 0.01 >= high) return high;
    if (Math.abs(rest) <= 0.01) return payment;
  }
  return high;
}

export function withRestPaid(years: RrifYear[]): RrifYear[] {
  const last = years.at(-1);
  if (!last) return years;
  const RIFPayment = last.RIFPayment + last.afterPaymentBalance;
  return years.with(-1, { ...last, RIFPayment, afterPaymentBalance: 0 });
}

/** From what to what the payments go where the minimum raises some above the one wanted. The last, which takes the rest, stands apart. */
export interface RaisedPayments {
  lowest: number;
  highest: number;
  last: number;
}

export function raisedPayments(years: RrifYear[], wantedPayment: number): RaisedPayments | undefined {
  const payments = years.map((year) => year.RIFPayment);
  const last = payments.pop() ?? 0;
  const [lowest, highest] = [Math.min(...payments), Math.max(...payments)];
  return roundCents(highest) > roundCents(wantedPayment) ? { lowest, highest, last } : undefined;
}

export function totalInterest(years: RrifYear[]): number {
  return sum(years.map((year) => year.interestEarned));
}

function schedule(
  fund: RrifFund,
  wantedPayment: number,
  lastAge: number,
  goesOn: (balance: number) => boolean,
): RrifYear[] {
  const years: RrifYear[] = [];
  let balance = fund.balance;
  for (let age = fund.startAge; age <= lastAge && goesOn(balance); age++) {
    const year = yearOf(fund, age, balance, wantedPayment);
    years.push(year);
    balance = year.afterPaymentBalance;
  }
  return years;
}

function yearOf(
  { rateOfReturn, minimumFactors }: RrifFund,
  age: number,
  startBalance: number,
  wantedPayment: number,
): RrifYear {
  const factor = minimumFactors[age - FIRST_AGE] ?? 0;
  // A fraction of a cent is added before rounding, so that a result that lies just below half a cent still goes up.
  const minimum = Math.round(factor * startBalance * 100 + 0.01) / 100;
  const interestEarned = Math.round(startBalance * rateOfReturn + 0.0001) / 100;
  const RIFPayment = Math.max(wantedPayment, minimum);
  return {
    age,
    startBalance,
    RIFPayment,
    interestEarned,
    minWithdraw: roundCents(startBalance * factor),
    minWithdrawRate: rateText(factor * 100),
    afterPaymentBalance: roundCents(startBalance + interestEarned - RIFPayment),
  };
}
