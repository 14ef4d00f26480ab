import { calculateAnnuityPayment, calculatePresentValue, roundCents } from './timeValue';

/**
 * The rules of mortgage lending. Amounts are dollars, amortizations years,
 * yearly rates percent, rates per period fractions, and loan-to-value ratios percentages.
 */

const MONTHS = 12;
const GROSS_DEBT_SERVICE_SHARE = 0.32;
const TOTAL_DEBT_SERVICE_SHARE = 0.4;
const CONDOMINIUM_FEE_SHARE = 0.5;
/** A mortgage above this share of the price is not insured, so that the down payment is at least 5 %. */
export const HIGHEST_LOAN_TO_VALUE = 95;

/** The greater of those that do not exceed the cap; not a number where both do. */
export function greaterUnder(cap: number, a: number, b: number): number {
  if (a > cap && b > cap) return NaN;
  return a <= cap && b <= cap ? Math.max(a, b) : Math.min(a, b);
}

export function calculateMonthlyValueFromAnnualValue(annualValue: number): number {
  return annualValue / MONTHS;
}

export function calculateMonthlyHousingCosts(
  annualPropertyTax: number,
  monthlyHeatingCosts: number,
  monthlyCondominiumFee: number,
): number {
  return annualPropertyTax / MONTHS + monthlyHeatingCosts + CONDOMINIUM_FEE_SHARE * monthlyCondominiumFee;
}

/** What the income leaves for a mortgage beside the costs of the house. */
export function calculateMonthlyMortgagePaymentRule1(monthlyIncome: number, monthlyHousingCosts: number): number {
  return Math.max(GROSS_DEBT_SERVICE_SHARE * monthlyIncome - monthlyHousingCosts, 0);
}

/** What the income leaves for a mortgage beside all debts. */
export function calculateMonthlyMortgagePaymentRule2(monthlyIncome: number, monthlyTotalDebtService: number): number {
  return Math.max(TOTAL_DEBT_SERVICE_SHARE * monthlyIncome - monthlyTotalDebtService, 0);
}

export function calculateMaxMonthlyMortgagePayment(
  monthlyIncome: number,
  monthlyHousingCosts: number,
  monthlyTotalDebtService: number,
): number {
  const besideHousing = calculateMonthlyMortgagePaymentRule1(monthlyIncome, monthlyHousingCosts);
  const besideDebts = calculateMonthlyMortgagePaymentRule2(monthlyIncome, monthlyTotalDebtService);
  return Math.min(besideHousing, besideDebts);
}

export function calculateNumberOfPayments(amortization: number): number {
  return amortization * MONTHS;
}

export function getCompoundingPeriodsPerYear(termType: string | undefined): number {
  return termType === 'fixed' ? 2 : MONTHS;
}

/** The rate of one month. */
export function calculateInterestRatePerPeriod(annualRate: number, compoundingPeriodsPerYear: number): number {
  return (1 + annualRate / 100 / compoundingPeriodsPerYear) ** (compoundingPeriodsPerYear / MONTHS) - 1;
}

/** The loan that so many payments repay. */
export function calculateTotalLoanAmount(numberOfPayments: number, payment: number, ratePerPeriod: number): number {
  return calculatePresentValue(payment, 0, ratePerPeriod, numberOfPayments);
}

/** The level payment that repays the loan. */
export function calculatePaymentAmount(
  totalLoanAmount: number,
  numberOfPayments: number,
  ratePerPeriod: number,
): number {
  return -calculateAnnuityPayment(totalLoanAmount, 0, numberOfPayments, ratePerPeriod);
}

export function calculateMaxConventionalMortgageAmount(
  ratePerPeriod: number,
  numberOfPayments: number,
  maxMonthlyPayment: number,
  downPayment: number,
  multiplier: number,
): number {
  return Math.min(
    downPayment * multiplier,
    calculateTotalLoanAmount(numberOfPayments, maxMonthlyPayment, ratePerPeriod),
  );
}

/** The mortgage for which the down payment is 5 % of the price. */
export function calculateMaxHighRatioMortgage(downPayment: number): number {
  return 19 * downPayment;
}

/** The mortgage for which the down payment is 5 % of the first $500,000 of the price and 10 % of the rest. */
export function calculateMaxHighRatioMortgageOver500k(downPayment: number): number {
  return 475000 + 9 * (downPayment - 25000);
}

export function calculateLoanToValueRatio(loan: number, downPayment: number): number {
  const value = loan + downPayment;
  if (value > 0) return loan > 0 ? (loan / value) * 100 : 0;
  return loan === 0 && downPayment === 0 ? 0 : NaN;
}

/** What is lent of an amount that includes its insurance premium. */
export function calculateNetMortgageAmount(insuredTotal: number, insuranceRate: number): number {
  return insuranceRate < 0 ? NaN : insuredTotal / (1 + insuranceRate / 100);
}

export function calculateInsurancePremium(insuranceRate: number, amount: number): number {
  return roundCents((insuranceRate / 100) * amount);
}

export function selectMortgageAmount(
  highRatioCap: number,
  overallCap: number,
  highRatioPayment: number,
  maxMonthlyPayment: number,
  loanToValueRatio: number,
): number {
  return loanToValueRatio > HIGHEST_LOAN_TO_VALUE || highRatioPayment < maxMonthlyPayment ? highRatioCap : overallCap;
}
