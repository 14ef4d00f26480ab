/*
 * Checks the arithmetic of the lending rules against known figures, calling the methods by name
 * from a table. Each case builds its own service, so settings given in one never reach another.
 * The table covers ordinary results and NaN, a second case covers results that are undefined, and
 * the last one switches the setting that changes the highest insured mortgage.
 */
import { Properties } from '@common/properties';
import { CalculatorMathService } from './CalculatorMathService';

const OVER_500K = 'DefaultMortgageAffordabilityMaxMortgageRecalculatedWithSomeOver500k.Enabled';

/**
 * setControlProperties takes settings rather than numbers, so a row of the table could not call
 * it.
 */
type Operation = Exclude<keyof CalculatorMathService, 'setControlProperties'>;

it.each<[Operation, number[], number]>([
  ['greaterUnder', [100, 90, 95], 95],
  ['greaterUnder', [100, 90, 120], 90],
  ['greaterUnder', [100, 120, 100], 100],
  ['calculateMonthlyHousingCosts', [1500, 120, 225], 357.5],
  ['calculateMonthlyMortgagePaymentRule1', [5000, 357.5], 1242.5],
  ['calculateMonthlyMortgagePaymentRule2', [5000, 457.5], 1542.5],
  ['calculateMaxMonthlyMortgagePayment', [5000, 357.5, 457.5], 1242.5],
  ['calculateMonthlyMortgagePaymentRule1', [1000, 500], 0],
  ['calculateInterestRatePerPeriod', [5, 2], 0.0041239155],
  ['calculateInterestRatePerPeriod', [6, 12], 0.005],
  ['calculatePaymentAmount', [100000, 300, 1.025 ** (1 / 6) - 1], 581.604985],
  ['calculatePaymentAmount', [1200, 12, 0], 100],
  ['calculateTotalLoanAmount', [12, 100, 0], 1200],
  ['calculateMaxConventionalMortgageAmount', [0, 12, 100, 200, 4], 800],
  ['calculateMaxConventionalMortgageAmount', [0, 12, 100, 900, 4], 1200],
  ['calculateMaxHighRatioMortgage', [50000], 950000],
  ['calculateLoanToValueRatio', [190000, 10000], 95],
  ['calculateLoanToValueRatio', [0, 0], 0],
  ['calculateLoanToValueRatio', [0, 10000], 0],
  ['calculateLoanToValueRatio', [-5, 5], NaN],
  ['calculateNetMortgageAmount', [103.1, 3.1], 100],
  ['calculateNetMortgageAmount', [100, -1], NaN],
  ['calculateInsurancePremium', [3.1, 211536.4141], 6557.63],
  ['calculateInsurancePremium', [4, 190000], 7600],
  ['selectMortgageAmount', [1, 2, 10, 10, 95], 2],
  ['selectMortgageAmount', [1, 2, 10, 10, 95.1], 1],
  ['selectMortgageAmount', [1, 2, 9, 10, 95], 1],
])('%s of %j is %d', (operation, given, expected) => {
  // No settings are given here, so the rule for prices over $500,000 is off and a down payment of
  // 50,000 allows 19 * 50,000 = 950,000.
  const math = new CalculatorMathService();
  const result = (math[operation] as (...given: number[]) => number).apply(math, given);
  // NaN is not close even to itself, so toBeCloseTo would fail the rows that expect it.
  if (Number.isNaN(expected)) expect(result).toBeNaN();
  else expect(result).toBeCloseTo(expected, 6);
});

it('has no value where an argument is no number, nor where no candidate fits', () => {
  const math = new CalculatorMathService();
  const given = (value: unknown) => value as number;
  expect([math.add(1, given('2')), math.lesser(given(undefined), 1), math.greaterUnder(100, 110, 120)]).toEqual([
    undefined,
    undefined,
    undefined,
  ]);
  // NaN is of type number, so it passes the guard and carries through the sum, where the string
  // '2' above leaves no value at all.
  expect([math.add(), math.add(1, 2.5), math.add(1, NaN)]).toEqual([0, 3.5, NaN]);
});

it('asks for a larger down payment on the part of a price over $500,000, where the setting says so', () => {
  const math = new CalculatorMathService();
  const highest = (enabled: unknown) => {
    math.setControlProperties(new Properties({ [OVER_500K]: enabled }));
    return [25000, 50000].map((downPayment) => math.calculateMaxHighRatioMortgage(downPayment));
  };
  // 25,000 is the threshold itself and still counts as 5 %: 19 * 25,000 = 475,000. Of 50,000, the
  // second 25,000 count as 10 %: 475,000 + 9 * 25,000 = 700,000.
  expect(highest(1)).toEqual([475000, 700000]);
  expect(highest('0')).toEqual([475000, 950000]);
});
