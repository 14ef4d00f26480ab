import { Injectable } from '@angular/core';
import { Properties } from '@common/properties';
import { flag } from '@common/shape';
import * as arithmetic from './mortgageArithmetic';

/** On, the part of a price over $500,000 asks for a larger down payment. */
const OVER_500K_SETTING = 'DefaultMortgageAffordabilityMaxMortgageRecalculatedWithSomeOver500k.Enabled';
const OVER_500K_DOWN_PAYMENT = 25000;

/**
 * The arithmetic of mortgage affordability for inputs that may be missing:
 * an operation that is not given numbers has no value, and so has all that follows from it.
 */
@Injectable({ providedIn: 'root' })
export class CalculatorMathService {
  private settings = new Properties();

  readonly add = guarded(arithmetic.add);
  readonly subtract = guarded(arithmetic.subtract);
  readonly lesser = guarded(arithmetic.lesser);
  readonly greater = guarded(arithmetic.greater);
  readonly greaterUnder = guarded(arithmetic.greaterUnder);
  readonly isGreater = guarded(arithmetic.isGreater);

  readonly calculateMonthlyValueFromAnnualValue = guarded(arithmetic.calculateMonthlyValueFromAnnualValue);
  readonly calculateMonthlyHousingCosts = guarded(arithmetic.calculateMonthlyHousingCosts);
  readonly calculateMonthlyMortgagePaymentRule1 = guarded(arithmetic.calculateMonthlyMortgagePaymentRule1);
  readonly calculateMonthlyMortgagePaymentRule2 = guarded(arithmetic.calculateMonthlyMortgagePaymentRule2);
  readonly calculateMaxMonthlyMortgagePayment = guarded(arithmetic.calculateMaxMonthlyMortgagePayment);

  readonly calculateNumberOfPayments = guarded(arithmetic.calculateNumberOfPayments);
  readonly getCompoundingPeriodsPerYear = arithmetic.getCompoundingPeriodsPerYear;
  readonly calculateInterestRatePerPeriod = guarded(arithmetic.calculateInterestRatePerPeriod);
  readonly calculateTotalLoanAmount = guarded(remembered(arithmetic.calculateTotalLoanAmount));
  readonly calculatePaymentAmount = guarded(remembered(arithmetic.calculatePaymentAmount));

  readonly calculateMaxConventionalMortgageAmount = guarded(arithmetic.calculateMaxConventionalMortgageAmount);
  readonly calculateMaxHighRatioMortgage = guarded((downPayment: number) =>
    this.countsPartOver500k(downPayment)
      ? arithmetic.calculateMaxHighRatioMortgageOver500k(downPayment)
      : arithmetic.calculateMaxHighRatioMortgage(downPayment),
  );
  readonly calculateLoanToValueRatio = guarded(arithmetic.calculateLoanToValueRatio);
  readonly calculateNetMortgageAmount = guarded(arithmetic.calculateNetMortgageAmount);
  readonly calculateInsurancePremium = guarded(arithmetic.calculateInsurancePremium);
  readonly selectMortgageAmount = guarded(arithmetic.selectMortgageAmount);

  setControlProperties(props: Properties): void {
    this.settings = props;
  }

  isEqual(a: unknown, b: unknown): boolean {
    return a === b;
  }

  notEqual(a: unknown, b: unknown): boolean {
    return !this.isEqual(a, b);
  }

  isOver500kRuleOn(): boolean {
    return flag(this.settings.getText(OVER_500K_SETTING));
  }

  countsPartOver500k(downPayment: unknown): boolean {
    return this.isOver500kRuleOn() && Number(downPayment) > OVER_500K_DOWN_PAYMENT;
  }
}

type Guarded<Numbers extends number[], Result> = (
  ...given: { [Index in keyof Numbers]: unknown }
) => Result | undefined;

function guarded<Numbers extends number[], Result>(compute: (...numbers: Numbers) => Result): Guarded<Numbers, Result> {
  return (...given) => (given.every((value) => typeof value === 'number') ? compute(...(given as Numbers)) : undefined);
}

/** A member who goes back and calculates again gets the answer known. */
function remembered<Numbers extends number[]>(
  compute: (...numbers: Numbers) => number,
): (...numbers: Numbers) => number {
  const known = new Map<string, number>();
  return (...numbers) => {
    const key = numbers.join('|');
    const result = known.get(key) ?? compute(...numbers);
    known.set(key, result);
    return result;
  };
}
