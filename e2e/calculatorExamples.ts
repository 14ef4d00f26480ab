/*
 * Holds worked examples for ten calculators: what to enter at each step, and what the results then
 * say. EXAMPLES is keyed by the name on the calculator list, and statesAfter turns an example into
 * the states that its steps lead to. The exported sets of entries are also spread into larger ones
 * by the tests, so a number changed here can upset results that are expected elsewhere.
 */
import { Entries } from './calculators';

/**
 * The rate equals the 4.790% of the product in payment, so a mortgage worked out with either comes
 * to the same $1,424.27 a month.
 */
export const ownRate = { 'Enter your own rate': true, 'Interest Rate': 4.79, 'Mortgage Term': '5 years fixed' };
export const payment = {
  'Mortgage Amount': 250000,
  'Amortization Period': '25 years',
  'Payment Frequency': 'Monthly',
  Product: '4.790% - 5 year closed',
};
/**
 * 450 a month is 5,400 a year, just below the $5,500 beyond which a warning appears. One test
 * raises it to 459, which makes 5,508.
 */
export const tfsa = {
  'Starting Balance': 1000,
  'Contribution Amount': 450,
  'Contribution Frequency': 'Monthly',
  'Years to Contribute': '5',
  'Annual Rate of Return': 5,
  'Your Annual Income': '$89,401.01 - $138,586.00',
};
/**
 * One object for each of the three steps. The incomes of the last add up to 30,000, which leaves
 * 20,000 of the required 50,000 a year to the savings, before inflation.
 */
export const retirement: Entries[] = [
  {
    'Your Current Age': 25,
    "Age When You'll Retire": 60,
    'Length of Retirement (years)': 20,
    'Required Annual Income': 50000,
  },
  {
    'Current Retirement Savings': 25000,
    'Annual Contributions': 1250,
    'Annual Rate of Return (pre-retirement)': 7,
    'Annual Rate of return (during retirement)': 4,
    'Annual Inflation Rate': 1,
  },
  { 'Annual Government Pension': 15000, 'Annual Company Pension': 10000, 'Additional Annual Income': 5000 },
];
/**
 * One year of saving, from 20 to 21, pays for one year of studies at 600 + 400 = 1,000. The
 * projected $1,052.50 therefore leaves a surplus of $52.50.
 */
export const education: Entries[] = [
  {
    "Child's Current Age": 20,
    'Age Starting Post-Secondary': 21,
    'Years of Post-Secondary Education': '1',
    'Annual Tuition': 600,
    'Annual Living Expenses': 400,
    'Annual Inflation Rate': 0,
  },
  {
    'Net Household Income': '< $44,701',
    'Current Education Savings': 0,
    'Annual Rate of Return': 5,
    'Contribution Amount': 1000,
    'Contribution Frequency': 'Annually',
  },
];

const household = { 'Gross Annual Household Income': 60000, 'Down Payment': 25000, 'Amortization Period': '25 years' };
const expenses = {
  'Monthly Debt Payments': 100,
  'Annual Property Taxes': 1500,
  'Monthly Condominium Fees': 225,
  'Monthly Heating Costs': 120,
};
/**
 * 500 in 26 payments a year for 8 years makes the $104,000.00 of contributions. With the 25,000 at
 * the start and $20,381.54 of interest, that is $149,381.54.
 */
const savings = {
  'Starting Balance': 25000,
  'Contribution Amount': 500,
  'Contribution Frequency': 'Bi-Weekly',
  'Years to Contribute': '8',
  'Annual Rate of Return': 3,
};

/**
 * Shared by the payment and the comparison examples, which start from the same entries and must
 * agree to the cent.
 */
const paymentCosts = [
  'Interest over term: $55,987.90',
  'Balance owing at term: $220,531.70',
  'Total interest: $177,281.54',
];

interface Example {
  /** The state that holds its steps. */
  readonly state: string;
  /**
   * In the order of the screens. An empty object asks for no entries, so that step is passed with
   * what it already shows.
   */
  readonly steps: Entries[];
  readonly results: string[];
}

/** The state to which each step leads. The comparison shows its result in place. */
export function statesAfter({ state, steps }: Example): string[] {
  if (state === 'app.mortgage.comparison') return [state];
  // The walk begins on the first step, so the numbers start at 2. Two steps under
  // app.educationSavings give app.educationSavings.step2 and app.educationSavings.results; the
  // single one under app.loan gives just app.loan.results.
  return steps.map((_, i) => (i < steps.length - 1 ? `${state}.step${i + 2}` : `${state}.results`));
}

/** For each calculator of the list: the entries of its steps, and what its results then say. */
export const EXAMPLES: Record<string, Example> = {
  'Mortgage Affordability': {
    state: 'app.mortgage.affordability',
    steps: [{ ...household, ...ownRate, ...expenses }],
    results: [
      'default insurance is included',
      'Monthly payment: $1,242.50',
      'Mortgage amount: $218,094.04',
      'Mortgage default insurance: $6,557.63',
      'Net mortgage amount: $211,536.41',
      'Purchase price: $236,536.41',
    ],
  },
  'Mortgage Payment': {
    state: 'app.mortgage.payment',
    steps: [payment],
    results: ['$1,424.27', ...paymentCosts],
  },
  'Mortgage Amortization': {
    state: 'app.mortgage.amortization',
    steps: [{ 'Mortgage Amount': 250000, 'Payment Amount': 1500, 'Payment Frequency': 'Monthly', ...ownRate }],
    results: [
      '22 years, 9 months',
      'Interest over term: $55,415.21',
      'Balance owing at term: $215,415.21',
      'Total interest: $158,821.53',
    ],
  },
  'Mortgage Comparison': {
    state: 'app.mortgage.comparison',
    steps: [payment],
    results: ['$1,424.27', 'Mortgage amount: $250,000.00', 'Product: 4.790% - 5 year closed', ...paymentCosts],
  },
  'Loan Calculator': {
    state: 'app.loan',
    steps: [{ 'Loan Amount': 5000, 'Payment Frequency': 'Weekly', 'Interest Rate': 5, 'Loan Term': '5 years' }],
    results: ['Your loan payment:$21.74', 'Total interest over term: $653.55', 'Total payment amount: $5,653.55'],
  },
  'Education Savings Calculator': {
    state: 'app.educationSavings',
    steps: education,
    results: [
      'Congratulations!',
      'Individual contributions: $1,000.00',
      'Projected earnings: $52.50',
      'Projected RESP balance: $1,052.50',
      'Surplus:$52.50',
    ],
  },
  'Retirement Planner': {
    state: 'app.retirementPlanner',
    steps: retirement,
    results: ['Not quite there', 'saved: $439,710.64', '$71,076.59 shortfall', 'annual savings to $1,765.'],
  },
  'RRIF Planner': {
    state: 'app.rrif',
    steps: [{}, {}],
    results: [
      '$20,000.00(4.000%)',
      'Age at last RRIF payment: 100',
      'Total interest earned: $703,069.94',
      'Total RRIF payments: $1,203,069.94',
    ],
  },
  'TFSA Calculator': {
    state: 'app.taxFreeSavingsAccount',
    steps: [tfsa],
    results: ['Your tax savings:$1,586.11', 'Taxable account total: $30,330.68', 'TFSA total: $31,916.79'],
  },
  'Savings Calculator': {
    state: 'app.savings',
    steps: [savings],
    results: ['Interest earned:$20,381.54', 'Contribution amount total: $104,000.00', 'Savings total: $149,381.54'],
  },
};
