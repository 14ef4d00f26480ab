import { Properties } from '@common/properties';
import { CalculatorLendingObj, LENDING_MODE, LendingOptions, PAY_PERIODS_PER_YEAR } from './CalculatorLendingObj';
import { Inputs, isQuick } from './testing/inputs';

const TextProperties = new Properties({
  'yearOption.Text': 'year',
  'yearsOption.Text': 'years',
  'monthOption.Text': 'month',
  'monthsOption.Text': 'months',
});
const monthly = { mortgageAmount: 250000, interestRate: 4.79, paymentFrequency: 0, amortization: 25, termLength: 60 };

type Given = Partial<Omit<LendingOptions, 'payPeriodsPerYear'>> & {
  rateType?: string;
  payment?: number;
  prepayment?: [kind: number, amount: number, percentage: number, number: number];
};

function lending({ rateType = 'fixed', payment, prepayment, ...options }: Given): CalculatorLendingObj {
  const all = { ...monthly, ...options };
  const object = new CalculatorLendingObj({
    ...all,
    payPeriodsPerYear: PAY_PERIODS_PER_YEAR[all.paymentFrequency],
    TextProperties,
  });
  object.setInterestRateType(rateType);
  if (payment !== undefined) {
    object.setMode(LENDING_MODE.findAmortization);
    object.setAmortizationPayment(payment);
  }
  if (prepayment) object.setPrePaymentInfo(...prepayment);
  object.calculate();
  return object;
}

/** What the object answers, amounts to the cent and the payment to four decimals. */
function answers(object: CalculatorLendingObj) {
  const cents = (amount: number) => Number(amount.toFixed(2));
  return {
    payment: Number(object.getPayment().toFixed(4)),
    count: object.getScheduleTotalPaymentCount(),
    totalPayment: cents(object.getTotalPayment()),
    totalInterest: cents(object.getTotalInterestCost()),
    termInterest: cents(object.getInterestCostAtTerm()),
    balanceAtTerm: cents(object.getBalanceAtTerm()),
    saved: cents(object.getInterestSaved()),
    termSaved: cents(object.getTermInterestSaved()),
    savedTime: object.getSavedTime(),
    text: object.getAmortizationPeriod(),
    years: object.getAmortizationPeriodYears(),
    months: object.getAmortizationPeriodMonths(),
    listYears: object.getAmortizationinYear(),
    endless: object.amortizationPeriodTooGreat(),
  };
}

describe('CalculatorLendingObj', () => {
  it.each<[string, Given, Partial<ReturnType<typeof answers>>]>([
    [
      'a fixed rate',
      {},
      {
        payment: 1424.2709,
        count: 300,
        totalInterest: 177281.54,
        termInterest: 55987.9,
        balanceAtTerm: 220531.7,
        savedTime: '0 years, 0 months',
        text: '',
        years: 0,
        months: 0,
        listYears: 0,
      },
    ],
    ['a variable rate', { rateType: 'variable' }, { payment: 1431.0511, totalInterest: 179315.66 }],
    [
      'accelerated bi-weekly payments',
      { paymentFrequency: 4 },
      { payment: 712.1355, count: 561, totalInterest: 149312 },
    ],
    ['accelerated weekly payments', { paymentFrequency: 5 }, { payment: 356.0677 }],
    [
      'a lump sum once',
      { prepayment: [4, 10000, 0, 1] },
      { count: 279, savedTime: '1 year, 9 months', saved: 21201.81, termSaved: 2620.5 },
    ],
    ['a lump sum every year', { prepayment: [1, 5000, 0, 0] }, { count: 198, savedTime: '8 years, 6 months' }],
    [
      'a dollar every year but with the last payment',
      { prepayment: [1, 1, 0, 0] },
      { count: 300, totalPayment: 427235.79, totalInterest: 177259.79 },
    ],
    ['a lump sum above the balance', { prepayment: [4, 300000, 0, 1] }, { count: 1, savedTime: '24 years, 11 months' }],
    [
      'a lump sum after the last payment',
      { prepayment: [4, 10000, 0, 301] },
      { count: 300, totalInterest: 177281.54, saved: 0 },
    ],
    [
      'a payment',
      { payment: 1500 },
      { payment: 1500, count: 273, text: '22 years, 9 months', years: 22, months: 9, listYears: 23, endless: false },
    ],
    ['a payment too small to end', { payment: 1000 }, { text: '35 years, 0 months', count: 420, endless: true }],
    [
      'three payments',
      { mortgageAmount: 1000, payment: 400 },
      { text: '0 years, 3 months', years: 0.5, months: 3, listYears: 0.5 },
    ],
    [
      'eight payments',
      { mortgageAmount: 3000, payment: 400 },
      { text: '0 years, 8 months', years: 0, months: 8, listYears: 0 },
    ],
    [
      'hardly any interest',
      { mortgageAmount: 300, interestRate: 0.001, paymentFrequency: 4 },
      { count: 600, totalInterest: 0 },
    ],
    [
      'a term of half a bi-weekly year',
      { paymentFrequency: 2, amortization: 0.5, termLength: 6 },
      { count: 13, balanceAtTerm: 0 },
    ],
    [
      'no rate',
      { interestRate: 0 },
      {
        payment: 0,
        count: 0,
        totalPayment: 0,
        balanceAtTerm: 0,
        savedTime: '',
        years: null,
        months: null,
        listYears: 0,
      },
    ],
    ['no amount', { mortgageAmount: 0, payment: 400 }, { payment: 0, count: 0, text: '', years: null, endless: false }],
  ])('answers for %s', (_, given, expected) => {
    expect(answers(lending(given))).toMatchObject(expected);
  });

  it('plans a percentage of the payment as it plans the same amount', () => {
    const { payment: _, ...percentage } = answers(lending({ prepayment: [2, 0, 10, 0] }));
    expect(answers(lending({ prepayment: [0, 142.427, 0, 0] }))).toMatchObject(percentage);
  });

  it('reads the interest of a term up to the period on which it ends', () => {
    const biWeekly = lending({ paymentFrequency: 2, termLength: 108 });
    const paid = 234 * Number(biWeekly.getPayment().toFixed(2));
    expect(biWeekly.getBalanceAtTerm()).toBeCloseTo(250000 - (paid - biWeekly.getInterestCostAtTerm()), 2);
  });

  it('settles a loan whose term ends within a payment period', () => {
    const quarter = lending({ mortgageAmount: 1000, paymentFrequency: 2, amortization: 0.25 });
    expect(quarter.getScheduleTotalPaymentCount()).toBe(7);
    expect(quarter.getTotalPayment()).toBeCloseTo(1000 + quarter.getTotalInterestCost(), 1);
  });

  it('ends every schedule at once', () => {
    const inputs = new Inputs();
    for (let i = 0; i < 3000; i++) {
      const mortgageAmount = inputs.ofAnySize(1000, 999999999);
      const given: Given = {
        mortgageAmount,
        interestRate: inputs.ofAnySize(1, 25000) / 1000,
        paymentFrequency: inputs.between(0, 5),
        amortization: inputs.oneOf([0.5, 1, 5, 25, 35]),
        termLength: inputs.oneOf([6, 12, 60, 120]),
        payment: inputs.oneOf([undefined, inputs.ofAnySize(1, mortgageAmount)]),
        prepayment: [
          inputs.oneOf([0, 1, 2, 4]),
          inputs.between(0, mortgageAmount),
          inputs.between(0, 100),
          inputs.between(1, 2000),
        ],
      };
      expect(
        isQuick(() => answers(lending(given))),
        JSON.stringify(given),
      ).toBe(true);
      expect(lending(given).getScheduleTotalPaymentCount(), JSON.stringify(given)).toBeGreaterThan(0);
    }
  });
});
