/*
 * Reads typed texts through the number formats in English and in French, and compares each result
 * with the number, text or NaN expected. The tables hold one row per text with both readings side
 * by side, and are flattened into single cases before the tests run. Texts that are no number in
 * either language are added to every format in the table. A last test covers the writing of plain
 * decimals.
 */
import { DisplayLocale, displayLocale } from '@common/displayLocale';
import { FORMATS, NumberFormatName, plainDecimal } from './numberFormats';

// The display language is shared state, so a French case would otherwise carry over into the next
// test.
afterEach(() => displayLocale.set('en-us'));

const NONE = NaN;
type Read = number | string;
type Cases = readonly (readonly [typed: string, english: Read, french: Read])[];

/** What no field takes for a number, in either language. */
const ODD = [
  '1 1/2',
  '12 hours',
  '1e3',
  '0x1F',
  '1.2.3',
  '1,2,3',
  '1.234,56',
  '1-2',
  '12 34',
  '$',
  '.',
  ',',
  ' ',
  '1$2',
  '０５',
  '1234567890123456',
];

/**
 * Three figures after a mark are refused where they could only be decimals, as this format takes
 * two: `1,000` is 1000 in English and nothing in French.
 */
const AMOUNTS: Cases = [
  ['1234.5', 1234.5, 1234.5],
  ['110,50', NONE, 110.5],
  ['2,5', NONE, 2.5],
  [',5', NONE, 0.5],
  ['12.', 12, 12],
  ['1,234.56', 1234.56, NONE],
  ['$1,234.56', 1234.56, NONE],
  ['1 234,56', NONE, 1234.56],
  ['1\u00a0234,56\u00a0$', NONE, 1234.56],
  ['1\u202f234', 1234, 1234],
  ['1,000', 1000, NONE],
  ['1.000', NONE, NONE],
  ['0,500', NONE, NONE],
  ['12.345', NONE, NONE],
  ['-5', NONE, NONE],
  ['5 %', NONE, NONE],
];
/**
 * `digits` has no place here: its `read` is `String`, which would give the odd texts back
 * unchanged and not as NaN.
 */
const TYPED: Record<Exclude<NumberFormatName, 'digits'>, Cases> = {
  // The ages and years of the calculators, and how often a bill is paid.
  wholeNumber: [
    ['007', 7, 7],
    ['1,200', 1200, NONE],
    ['1 200', 1200, 1200],
    ['45.5', NONE, NONE],
    ['45,5', NONE, NONE],
    ['$45', NONE, NONE],
    ['-5', NONE, NONE],
  ],
  // The amounts of the calculators and of a loan application.
  wholeDollars: [
    ['$264,637.67', 264637, NONE],
    ['264 637,67 $', NONE, 264637],
    ['1250.75', 1250, 1250],
    ['250,000', 250000, NONE],
    ['250.000', NONE, NONE],
    ['110,50', NONE, 110],
  ],
  // Bills, budgets, currency exchange and the price of an invoice's line.
  amount: AMOUNTS,
  zqMDecimal: AMOUNTS,
  foreignAmount: [
    ['1.125', 1.125, NONE],
    ['1,125', 1125, 1.125],
    ['999999999.999', 999999999.999, 999999999.999],
  ],
  // The rates of the calculators.
  rate: [
    ['1,5', NONE, 1.5],
    ['5.125', 5.125, 5.125],
    ['5,125 %', NONE, 5.125],
    ['5.1254', NONE, NONE],
    ['$5', NONE, NONE],
  ],
  tax: [
    ['6,5', NONE, 6.5],
    ['6.5%', 6.5, 6.5],
    ['9.975', NONE, NONE],
  ],
  quantity: [
    ['-', '-', '-'],
    ['-1,234,567.5', -1234567.5, NONE],
    ['−3 000', -3000, -3000],
    ['2,5', NONE, 2.5],
    ['0.0099', 0.0099, 0.0099],
    ['1.125', 1.125, NONE],
    ['1 500,125', NONE, 1500.125],
  ],
  discountInDollars: [
    ['12.345', 12.35, NONE],
    ['12,345', 12345, 12.35],
    ['$10', 10, 10],
    ['10 %', NONE, NONE],
  ],
  discountInPercent: [
    ['12.345', 12.35, 12.35],
    ['7,5 %', NONE, 7.5],
    ['$10', NONE, NONE],
  ],
  // The reward estimators.
  amountAsText: [
    ['10,000', '10000', NONE],
    ['10 000,50', NONE, '10000.50'],
    ['-5', NONE, NONE],
  ],
  percentAsText: [
    ['4,4', NONE, '4.4'],
    ['4.4 %', '4.4', '4.4'],
  ],
  // The amount of an alert.
  zqMStringToNumber: [
    ['-$1,250.50', '-1250.50', NONE],
    ['250,50', NONE, '250.50'],
  ],
};

/**
 * Each row becomes two cases, one per language. For `tax`, 3 rows of its own and 16 odd ones make
 * 38 cases.
 */
const everyCase = Object.entries(TYPED).flatMap(([name, cases]) => {
  const odd = ODD.map((typed) => [typed, NONE, NONE] as const);
  return [...cases, ...odd].flatMap(([typed, english, french]) => [
    [name as NumberFormatName, 'en-us', typed, english] as const,
    [name as NumberFormatName, 'fr-ca', typed, french] as const,
  ]);
});

it.each(everyCase)('%s, %s: "%s" is %s', (name, language: DisplayLocale, typed, value) => {
  displayLocale.set(language);
  // `toBe` matches NaN with NaN, and tells the text `10000` from the number 10000.
  expect(FORMATS[name].read(typed)).toBe(value);
});

// The 2 is the fewest decimals, not the most: 7.5 is filled up to `7.50`, while 9.975 keeps its
// third.
it('writes a number for the host with every decimal that it has', () => {
  expect([7.5, 9.975].map((percent) => plainDecimal(percent, 2))).toEqual(['7.50', '9.975']);
});
