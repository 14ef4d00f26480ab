/*
 * Exercises the savings calculator with its real limits and texts, loaded from the JSON data. One
 * table fixes projected amounts, the other the errors expected at and beyond the limits. Both
 * start from one valid request and replace what a case is about.
 */
import { Properties } from '@common/properties';
import control from '../data/savings-control.json';
import text from '../data/savings-text.json';
import { CalculatorSavingsService, SavingsRequest } from './CalculatorSavingsService';

/**
 * These contributions add up to 500 × 26 × 8 = 104,000, which is the taxable balance expected
 * below.
 */
const fine: SavingsRequest = {
  startBalance: 25000,
  contributionAmount: 500,
  contributionFrequency: 26,
  yearstoContribute: 8,
  annualRateofReturn: 3,
};

function service(): CalculatorSavingsService {
  const engine = new CalculatorSavingsService();
  // Texts and limits are both set before use, because validation reads them.
  engine.setTextProperties(new Properties(text));
  engine.setControlProperties(new Properties(control));
  return engine;
}

describe('CalculatorSavingsService', () => {
  // The figures pin how interest accrues. 1,000 at 5 percent reaches 1,051.267496 with 365
  // compoundings a year. Twelve contributions of 100 at 1 percent a month reach 1,280.93, so each
  // also earns interest for the month in which it is paid.
  it.each<[string, SavingsRequest, [savingsBalance: number, taxableBalance: number, taxSavings: number]]>([
    ['a balance and contributions', fine, [149381.539375, 104000, 20381.539375]],
    [
      'contributions alone',
      {
        startBalance: 0,
        contributionAmount: 100,
        contributionFrequency: 12,
        yearstoContribute: 1,
        annualRateofReturn: 12,
      },
      [1280.932804, 1200, 80.932804],
    ],
    [
      'a balance alone',
      {
        startBalance: 1000,
        contributionAmount: 0,
        contributionFrequency: 12,
        yearstoContribute: 1,
        annualRateofReturn: 5,
      },
      [1051.267496, 0, 51.267496],
    ],
    ['no interest', { ...fine, annualRateofReturn: 0 }, [129000, 104000, 0]],
  ])('projects %s', (_, given, [savingsBalance, taxableBalance, taxSavings]) => {
    const result = service().calculateSavings(given);
    // Five decimals allow for floating-point noise, while a different compounding would still
    // fail.
    expect(result.savingsBalance).toBeCloseTo(savingsBalance, 5);
    expect(result.taxableBalance).toBeCloseTo(taxableBalance, 5);
    expect(result.taxSavings).toBeCloseTo(taxSavings, 5);
  });

  const balance = { field: 'startBalance', message: 'Starting balance must be between $0 and $999,999,999.' };
  const contribution = { field: 'contributionAmount', message: 'Contribution amount must be between $0 and $999,999.' };
  const frequency = { field: 'contributionFrequency', message: 'Select a contribution frequency.' };
  const years = { field: 'yearstoContribute', message: 'Select the number of years.' };
  const rate = { field: 'annualRateofReturn', message: 'Annual rate of return must be between 0.001% and 50%.' };

  // The first two cases sit exactly on the limits, which are allowed. A rate of 0 is refused here
  // although the projection above can handle it, and the text '5' is refused because a rate must
  // be a number.
  it.each<[Partial<SavingsRequest>, object[]]>([
    [{ startBalance: 0, contributionAmount: 0, annualRateofReturn: 0.001 }, []],
    [{ startBalance: 999999999, contributionAmount: 999999, annualRateofReturn: 50 }, []],
    [
      { startBalance: 1000000000, contributionAmount: 1000000, annualRateofReturn: 50.001 },
      [balance, contribution, rate],
    ],
    [{ contributionAmount: 20000, contributionFrequency: 1 }, []],
    [{ annualRateofReturn: 0 }, [rate]],
    [
      {
        startBalance: '',
        contributionAmount: NaN,
        contributionFrequency: undefined,
        yearstoContribute: null,
        annualRateofReturn: '5',
      },
      [balance, contribution, frequency, years, rate],
    ],
  ])('refuses of %o: %o', (given, errors) => {
    // A key given as undefined still overwrites the valid value in the spread. The arrays must
    // match in length, so an extra error fails the case.
    expect(service().validateSavings({ ...fine, ...given })).toMatchObject({ errAry: errors, warAry: [] });
  });
});
