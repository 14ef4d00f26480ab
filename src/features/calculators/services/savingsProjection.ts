import { calculateFutureValue } from './timeValue';

export interface SavingsResult {
  savingsBalance: number;
  /** All contributions together. */
  taxableBalance: number;
  /** The interest earned. */
  taxSavings: number;
}

const DAYS_A_YEAR = 365;

/** The starting balance earns interest daily; contributions are made as their period begins and earn it period by period. */
export function projectSavings(
  startBalance: number,
  contribution: number,
  contributionsPerYear: number,
  years: number,
  yearlyRate: number,
): SavingsResult {
  const contributions = years * contributionsPerYear;
  const contributed = contributions * contribution;
  const fromStart = startBalance * (1 + yearlyRate / DAYS_A_YEAR) ** (DAYS_A_YEAR * years);
  const fromContributions = calculateFutureValue(
    -contribution,
    0,
    yearlyRate / contributionsPerYear,
    contributions,
    true,
  );
  const savingsBalance = fromStart + fromContributions;
  return { savingsBalance, taxableBalance: contributed, taxSavings: savingsBalance - contributed - startBalance };
}
