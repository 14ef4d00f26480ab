/*
 * Exercises the comparison of a tax-free account with a taxable one, using the limits and texts
 * from the JSON data. Short tuples are turned into requests whose inputs are records, since
 * validation leaves its marks on those records. Fixed cases cover amounts, errors and the yearly
 * limit, and a loop of generated inputs covers what must hold for all of them.
 */
import { Properties } from '@common/properties';
import control from '../data/tfsa-control.json';
import text from '../data/tfsa-text.json';
import { CalculatorTFSAService, TfsaRequest } from './CalculatorTFSAService';
import { InputValue } from './calculatorRequest';
import { Inputs, isQuick } from './testing/inputs';

type Given = [
  startBalance: InputValue,
  contribution: InputValue,
  frequency: InputValue,
  years: InputValue,
  rateOfReturn: InputValue,
  incomeRate: InputValue,
];

/**
 * The order matters: `marked` reports names in this order, and the expected field lists follow it.
 */
const INPUTS = [
  'startBalance',
  'contributionAmount',
  'contributionFrequency',
  'yearstoContribute',
  'annualRateofReturn',
  'yourIncomeRate',
] as const;
/**
 * 450 × 12 = 5,400 a year stays under the 5,500 limit, so this request brings neither error nor
 * warning.
 */
const fine: Given = [1000, 450, 12, 5, 5, 39];

function request([
  startBalance,
  contributionAmount,
  contributionFrequency,
  yearstoContribute,
  annualRateofReturn,
  yourIncomeRate,
]: Given): TfsaRequest {
  // Every call builds new records, so marks set by one validation do not reach the next.
  return {
    startBalance: { value: startBalance },
    contributionAmount: { value: contributionAmount },
    contributionFrequency: { value: contributionFrequency },
    yearstoContribute: { value: yearstoContribute },
    annualRateofReturn: { value: annualRateofReturn },
    yourIncomeRate: { value: yourIncomeRate },
  };
}

function service(): CalculatorTFSAService {
  const engine = new CalculatorTFSAService();
  engine.setTextProperties(new Properties(text));
  engine.setControlProperties(new Properties(control));
  return engine;
}

/** The inputs that carry the mark. */
function marked(params: TfsaRequest, mark: 'hasError' | 'hasWarning'): string[] {
  return INPUTS.filter((name) => params[name][mark]);
}

describe('CalculatorTFSAService', () => {
  // In the second case 5,500 earns 275 in a year. Tax at 33 percent takes 90.75 of it, which is
  // exactly the gap between 5,775 and 5,684.25.
  it.each<[Given, [tfsaBalance: number, taxableBalance: number, taxSavings: number]]>([
    [fine, [31916.79, 30330.68, 1586.11]],
    [
      [0, 5500, 1, 1, 5, 33],
      [5775, 5684.25, 90.75],
    ],
    [
      [10000, 0, 12, 2, 6, 43.5],
      [11236, 10689.49, 546.51],
    ],
    [
      [0, 100, 52, 1, 4, 22.5],
      [5305.33, 5281.63, 23.7],
    ],
  ])('compares the accounts of %o', (given, [tfsaBalance, taxableBalance, taxSavings]) => {
    // The comparison is exact, so the amounts must come back rounded to cents.
    expect(service().calculateTfsa(request(given))).toEqual({ tfsaBalance, taxableBalance, taxSavings });
    expect(service().validateTfsa(request(given))).toMatchObject({ errAry: [], warAry: [] });
  });

  const rate = 'Annual rate of return must be between 0.001% and 20%.';

  // The second case also shows that the income rate may be text, unlike the other inputs. In the
  // last one all six inputs fail, and the messages come in the order of the inputs.
  it.each<[Given, fields: string[], messages: string[]]>([
    [[0, 0, 12, 1, 0.001, 22.5], [], []],
    [[999999999, 458, 12, 100, 20, '43.5'], [], []],
    [[0, 0, 12, 1, 20.5, 22.5], ['annualRateofReturn'], [rate]],
    [
      [1000000000, 1000000, '', undefined, 0, ''],
      [...INPUTS],
      [
        'Starting balance must be between $0 and $999,999,999.',
        'Contribution amount must be between $0 and $999,999.',
        'Select a contribution frequency.',
        'Select the number of years.',
        rate,
        'Select an income range.',
      ],
    ],
  ])('refuses of %o: %o', (given, fields, messages) => {
    const params = service().validateTfsa(request(given));
    expect(params.errAry).toEqual(messages.map((message) => ({ message })));
    expect(marked(params, 'hasError')).toEqual(fields);
  });

  // The starting balance is in range, yet its mark alone makes it an error. The mark on the years
  // is ignored because their value is numerical, which leaves one error.
  it('refuses what the form has marked, but not a choice that an earlier attempt marked', () => {
    const params = request(fine);
    params.startBalance.hasError = true;
    params.yearstoContribute.hasError = true;
    expect(service().validateTfsa(params).errAry).toHaveLength(1);
  });

  // The limit itself is still allowed: 458 × 12 = 5,496 passes and 459 × 12 = 5,508 warns, while
  // 5,500 paid once passes and 5,501 warns.
  it.each<[contribution: number, frequency: number, warns: boolean]>([
    [458, 12, false],
    [459, 12, true],
    [5500, 1, false],
    [5501, 1, true],
  ])('%d, %d times a year, warns of the yearly limit: %s', (contribution, frequency, warns) => {
    const params = service().validateTfsa(request([1000, contribution, frequency, 5, 5, 39]));
    const warning = {
      field: 'contributionAmount',
      message: 'Contributions beyond the $5,500 annual limit may result in a penalty tax.',
    };
    expect(params.warAry).toEqual(warns ? [warning] : []);
    // Both factors of the yearly sum are marked, although the message names only the amount.
    expect(marked(params, 'hasWarning')).toEqual(warns ? ['contributionAmount', 'contributionFrequency'] : []);
  });

  it('never leaves the taxable account ahead, and answers at once', () => {
    const inputs = new Inputs();
    const engine = service();
    // The generated values stay within what validation accepts, since the calculation itself
    // checks nothing.
    for (let i = 0; i < 2000; i++) {
      const given: Given = [
        inputs.between(0, 999999999),
        inputs.between(0, 999999),
        inputs.oneOf([12, 24, 52, 26, 1]),
        inputs.between(1, 100),
        inputs.between(0.001, 20, 3),
        inputs.oneOf([22.5, 33, 39, 43.5]),
      ];
      // The inputs are passed as the assertion's message, so a failing combination can be read
      // from the report and repeated.
      expect(
        isQuick(() => engine.calculateTfsa(request(given))),
        String(given),
      ).toBe(true);
      // Zero is allowed, because small amounts may earn no interest that survives rounding.
      expect(engine.calculateTfsa(request(given)).taxSavings, String(given)).toBeGreaterThanOrEqual(0);
    }
  });
});
