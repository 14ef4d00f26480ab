import { Injectable } from '@angular/core';
import { Properties } from '@common/properties';
import { sum } from '@common/sum';
import { calculateAnnuityPayment, calculatePresentValue, roundCents } from './timeValue';

const MONTHS = 12;
const GROSS_DEBT_SERVICE_SHARE = 0.32;
const TOTAL_DEBT_SERVICE_SHARE = 0.4;
const CONDOMINIUM_FEE_SHARE = 0.5;
/** A mortgage above this share of the price is not insured, so that the down payment is at least 5 %. */
export const HIGHEST_LOAN_TO_VALUE = 95;

/** On, the part of a price over $500,000 asks for a larger down payment. */
const OVER_500K_SETTING = 'DefaultMortgageAffordabilityMaxMortgageRecalculatedWithSomeOver500k.Enabled';
const ON = ['1', 'true'];
const OVER_500K_DOWN_PAYMENT = 25000;

/**
 * The rules of mortgage lending. Amounts are dollars, amortizations years,
 * yearly rates percent, rates per period fractions, and loan-to-value ratios percentages.
 */
@Injectable({ providedIn: 'root' })
export class CalculatorMathService {
  private settings = new Properties();

  setControlProperties(props: Properties): void {
    this.settings = props;
  }

  isOver500kRuleOn(): boolean {
    return ON.includes(String(this.settings.getText(OVER_500K_SETTING)));
  }

  countsPartOver500k(downPayment: number): boolean {
    return this.isOver500kRuleOn() && downPayment > OVER_500K_DOWN_PAYMENT;
  }

  @guarded
  add(...numbers: number[]): number {
    return sum(numbers);
  }

  @guarded
  subtract(a: number, b: number): number {
    return a - b;
  }

  @guarded
  lesser(a: number, b: number): number {
    return a < b ? a : b;
  }

  @guarded
  greater(a: number, b: number): number {
    return a > b ? a : b;
  }

  @guarded
  isGreater(a: number, b: number): boolean {
    return a > b;
  }

  isEqual(a: unknown, b: unknown): boolean {
    return a === b;
  }

  notEqual(a: unknown, b: unknown): boolean {
    return !this.isEqual(a, b);
  }

  /** The greater of those that do not exceed the cap. */
  @guarded
  greaterUnder(cap: number, a: number, b: number): number | undefined {
    if (a > cap && b > cap) return undefined;
    return a <= cap && b <= cap ? Math.max(a, b) : Math.min(a, b);
  }

  @guarded
  calculateMonthlyValueFromAnnualValue(annualValue: number): number {
    return annualValue / MONTHS;
  }

  @guarded
  calculateMonthlyHousingCosts(
    annualPropertyTax: number,
    monthlyHeatingCosts: number,
    monthlyCondominiumFee: number,
  ): number {
    return annualPropertyTax / MONTHS + monthlyHeatingCosts + CONDOMINIUM_FEE_SHARE * monthlyCondominiumFee;
  }

  /** What the income leaves for a mortgage beside the costs of the house. */
  @guarded
  calculateMonthlyMortgagePaymentRule1(monthlyIncome: number, monthlyHousingCosts: number): number {
    return Math.max(GROSS_DEBT_SERVICE_SHARE * monthlyIncome - monthlyHousingCosts, 0);
  }

  /** What the income leaves for a mortgage beside all debts. */
  @guarded
  calculateMonthlyMortgagePaymentRule2(monthlyIncome: number, monthlyTotalDebtService: number): number {
    return Math.max(TOTAL_DEBT_SERVICE_SHARE * monthlyIncome - monthlyTotalDebtService, 0);
  }

  @guarded
  calculateMaxMonthlyMortgagePayment(
    monthlyIncome: number,
    monthlyHousingCosts: number,
    monthlyTotalDebtService: number,
  ): number {
    const besideHousing = this.calculateMonthlyMortgagePaymentRule1(monthlyIncome, monthlyHousingCosts);
    const besideDebts = this.calculateMonthlyMortgagePaymentRule2(monthlyIncome, monthlyTotalDebtService);
    return Math.min(besideHousing, besideDebts);
  }

  @guarded
  calculateNumberOfPayments(amortization: number): number {
    return amortization * MONTHS;
  }

  getCompoundingPeriodsPerYear(termType: string | undefined): number {
    return termType === 'fixed' ? 2 : MONTHS;
  }

  /** The rate of one month. */
  @guarded
  calculateInterestRatePerPeriod(annualRate: number, compoundingPeriodsPerYear: number): number {
    return (1 + annualRate / 100 / compoundingPeriodsPerYear) ** (compoundingPeriodsPerYear / MONTHS) - 1;
  }

  /** The loan that so many payments repay. */
  @guarded
  @remembered
  calculateTotalLoanAmount(numberOfPayments: number, payment: number, ratePerPeriod: number): number {
    return calculatePresentValue(payment, 0, ratePerPeriod, numberOfPayments);
  }

  /** The level payment that repays the loan. */
  @guarded
  @remembered
  calculatePaymentAmount(totalLoanAmount: number, numberOfPayments: number, ratePerPeriod: number): number {
    return -calculateAnnuityPayment(totalLoanAmount, 0, numberOfPayments, ratePerPeriod);
  }

  @guarded
  calculateMaxConventionalMortgageAmount(
    ratePerPeriod: number,
    numberOfPayments: number,
    maxMonthlyPayment: number,
    downPayment: number,
    multiplier: number,
  ): number {
    return Math.min(
      downPayment * multiplier,
      this.calculateTotalLoanAmount(numberOfPayments, maxMonthlyPayment, ratePerPeriod),
    );
  }

  /** The mortgage for which the down payment is 5 % of the price, or 10 % of the part over $500,000. */
  @guarded
  calculateMaxHighRatioMortgage(downPayment: number): number {
    return this.countsPartOver500k(downPayment)
      ? 475000 + 9 * (downPayment - OVER_500K_DOWN_PAYMENT)
      : 19 * downPayment;
  }

  @guarded
  calculateLoanToValueRatio(loan: number, downPayment: number): number {
    const value = loan + downPayment;
    if (value > 0) return loan > 0 ? (loan / value) * 100 : 0;
    return loan === 0 && downPayment === 0 ? 0 : NaN;
  }

  /** What is lent of an amount that includes its insurance premium. */
  @guarded
  calculateNetMortgageAmount(insuredTotal: number, insuranceRate: number): number {
    return insuranceRate < 0 ? NaN : insuredTotal / (1 + insuranceRate / 100);
  }

  @guarded
  calculateInsurancePremium(insuranceRate: number, amount: number): number {
    return roundCents((insuranceRate / 100) * amount);
  }

  @guarded
  selectMortgageAmount(
    highRatioCap: number,
    overallCap: number,
    highRatioPayment: number,
    maxMonthlyPayment: number,
    loanToValueRatio: number,
  ): number {
    return loanToValueRatio > HIGHEST_LOAN_TO_VALUE || highRatioPayment < maxMonthlyPayment ? highRatioCap : overallCap;
  }
}

type Operation<Result> = TypedPropertyDescriptor<(...numbers: number[]) => Result>;

/** Given something that is no number, which the compiler lets nobody do here, an operation has no value. */
function guarded<Result>(_service: object, _name: string, operation: Operation<Result>): void {
  const compute = operation.value!;
  operation.value = function (...given) {
    return given.every((one) => typeof one === 'number') ? compute.apply(this, given) : (undefined as Result);
  };
}

/** A member who goes back and calculates again gets the answer known. */
function remembered(_service: object, _name: string, operation: Operation<number>): void {
  const compute = operation.value!;
  const known = new Map<string, number>();
  operation.value = function (...given) {
    const key = given.join('|');
    const result = known.get(key) ?? compute.apply(this, given);
    known.set(key, result);
    return result;
  };
}
