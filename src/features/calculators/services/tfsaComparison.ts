import { roundCents } from './timeValue';

export interface TfsaResult {
  tfsaBalance: number;
  taxableBalance: number;
  taxSavings: number;
}

export interface TfsaPlan {
  startBalance: number;
  contribution: number;
  contributionsPerYear: number;
  years: number;
  /** Percent a year. */
  rateOfReturn: number;
  /** The marginal tax rate, in percent. */
  taxRate: number;
}

/** The same savings in a tax-free and in a taxable account, which pays tax on a year's interest as the year ends. */
export function compareAccounts(plan: TfsaPlan): TfsaResult {
  const { contribution, contributionsPerYear } = plan;
  const rate = getInterestRatePerPeriod(plan.rateOfReturn, contributionsPerYear);
  const periods = getNumberOfContribution(plan.years, contributionsPerYear);
  const grow = (balance: number) => roundCents((balance + contribution) * (1 + rate));

  let taxFree = plan.startBalance;
  let taxable = plan.startBalance;
  let interestOfYear = 0;
  for (let period = 1; period <= periods; period++) {
    interestOfYear = getcurrentInterestonYear(getInterestonPeriod(taxable, contribution, rate), interestOfYear);
    taxFree = grow(taxFree);
    taxable = grow(taxable);
    if (period % contributionsPerYear === 0) {
      taxable = roundCents(taxable - getTaxOnYear(interestOfYear, plan.taxRate));
      interestOfYear = 0;
    }
  }
  return {
    tfsaBalance: roundCents(taxFree),
    taxableBalance: roundCents(taxable),
    taxSavings: roundCents(taxFree - taxable),
  };
}

/** The yearly return, split into equal compounding periods. */
export function getInterestRatePerPeriod(annualRateofReturn: number, contributionFrequency: number): number {
  return (1 + annualRateofReturn / 100) ** (1 / contributionFrequency) - 1;
}

export function getNumberOfContribution(yearstoContribute: number, contributionFrequency: number): number {
  return yearstoContribute * contributionFrequency;
}

/** A contribution is made as its period begins. */
export function getInterestonPeriod(
  lastBalance: number,
  contributionAmount: number,
  interestperPeriod: number,
): number {
  return roundCents((lastBalance + contributionAmount) * interestperPeriod);
}

export function getcurrentInterestonYear(interestonPeriod: number, currentInterestonYear: number): number {
  return currentInterestonYear + interestonPeriod;
}

export function getTaxOnYear(currentInterestonYear: number, yourIncomeRate: number): number {
  return roundCents((currentInterestonYear * yourIncomeRate) / 100);
}
