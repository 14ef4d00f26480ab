/*
 * Pins down the small functions on which the calculators rest: number tests, money text, limits,
 * year lists and the time value of money. Most cases are tables of input and expected output,
 * chosen at the edges where rounding, signs or unusual input decide. The language tests change
 * state shared by the page and put it back at the end.
 */
import { TestBed } from '@angular/core/testing';
import { displayLocale } from '@common/displayLocale';
import { Properties } from '@common/properties';
import { CalculatorDataService } from './CalculatorDataService';
import { limitOf } from './calculatorEngine';
import { convertToMoney, formatMoney, rateText } from './moneyText';
import { convertsToNumber, isNumerical } from './numericTests';
import {
  calculateAnnuityPayment,
  calculateFutureValue,
  calculateInflatedValue,
  calculatePresentValue,
  roundCents,
} from './timeValue';

describe('the numeric tests', () => {
  // The two tests differ on purpose: the first takes finite numbers only, the second also text
  // such as '5', true and Infinity. Null fails both, although Number(null) would give 0.
  it.each<[unknown, boolean, boolean]>([
    [0, true, true],
    [-3, true, true],
    [2.5, true, true],
    ['5', false, true],
    ['', false, true],
    ['abc', false, false],
    [NaN, false, false],
    [Infinity, false, true],
    [null, false, false],
    [undefined, false, false],
    [true, false, true],
  ])('of %o: a number %s, converts to one %s', (value, numerical, converts) => {
    expect([isNumerical(value), convertsToNumber(value)]).toEqual([numerical, converts]);
  });
});

describe('the money text', () => {
  const french = { locale: 'fr', dollarDelimiter: '&nbsp;' } as const;

  // Without cents the amount is rounded to cents first and then cut: 1234.99 gives $1,234, but
  // 999.996 becomes 1000.00 and gives $1,000. As a binary fraction 1.005 lies just below the half
  // cent and rounds down. A negative amount keeps its sign even when it shows as zero.
  it.each([
    [1234.5, undefined, '$1,234.50'],
    [-1234.5, undefined, '-$1,234.50'],
    [-1234.5, french, '-1&nbsp;234,50&nbsp;$'],
    [1234.99, { showCents: false }, '$1,234'],
    [999.996, { showCents: false }, '$1,000'],
    ['999999999', { ...french, showCents: false }, '999&nbsp;999&nbsp;999&nbsp;$'],
    [1.005, undefined, '$1.00'],
    [0.125, undefined, '$0.13'],
    [0.005, undefined, '$0.01'],
    [-0.001, undefined, '-$0.00'],
    [-0, undefined, '$0.00'],
  ])('of %o with %o is %s', (amount, settings, text) => {
    expect(formatMoney(amount, settings)).toBe(text);
  });

  it('follows the display language', () => {
    displayLocale.set('fr-ca');
    expect([convertToMoney(300, { showCents: false }), rateText(4.79)]).toEqual(['300&nbsp;$', '4,790%']);
    // The locale is shared, so leaving it French would change the texts that later tests expect.
    displayLocale.set('en-us');
  });

  it("follows the page's own address", () => {
    const before = location.href;
    expect(convertToMoney(300, { showCents: false })).toBe('$300');
    // Changes the address without loading the page; the language is read from it at the next call.
    history.replaceState(null, '', '/lang/fr/index.html#/app/calculators/loan');
    expect(convertToMoney(20000)).toBe('20&nbsp;000,00&nbsp;$');
    history.replaceState(null, '', before);
  });
});

it.each([
  [300, 300],
  ['5500', 5500],
  ['', NaN],
  ['none', NaN],
  [null, NaN],
  [undefined, NaN],
])('a limit of %o is read as %s', (stored, limit) => {
  expect(limitOf(new Properties({ key: stored }), 'key')).toBe(limit);
});

describe('CalculatorDataService', () => {
  const service = () => TestBed.inject(CalculatorDataService);

  it('lists the years of a range, at least the first', () => {
    expect(
      service()
        .getYearRange(1, 10)
        .map(({ label, value }) => [label, value]),
    ).toEqual(Array.from({ length: 10 }, (_, i) => [String(i + 1), i + 1]));
    // A range that ends before it starts still gives its first year.
    expect(service().getYearRange(5, 3)).toEqual([{ label: '5', value: 5 }]);
  });

  it('reads lists and tables, also with escaped quotes', () => {
    expect(service().jsonParseEscapedString('[1, 2]')).toEqual([1, 2]);
    // The text holds real backslashes before its quotes, which JSON.parse alone would refuse.
    expect(service().jsonParseEscapedString('{\\"rate\\": 2}')).toEqual({ rate: 2 });
    expect(() => service().jsonParseEscapedString('[1,')).toThrow();
  });
});

describe('the time value of money', () => {
  // Money paid out is negative. Without interest the sums can be checked by hand: a payment of
  // (1000 + 2000) / 10 = 300, or a future value of 1000 + 10 × 100 = 2000. Of 2.9 periods only 2
  // count, which gives 1200. With 2 % inflation the three payments add up to 100 + 102 + 104.04 =
  // 306.04.
  it.each<[string, () => number, number]>([
    ['payment at the end', () => calculateAnnuityPayment(100000, 0, 300, 0.004), -572.997],
    ['payment at the beginning', () => calculateAnnuityPayment(100000, 0, 300, 0.004, true), -570.7141],
    ['payment without interest', () => calculateAnnuityPayment(1200, 0, 12, 0), -100],
    ['payment towards a future value', () => calculateAnnuityPayment(1000, 2000, 10, 0), -300],
    ['future value', () => calculateFutureValue(-100, -1000, 0.05, 10), 2886.6839],
    ['future value without interest', () => calculateFutureValue(-100, -1000, 0, 10), 2000],
    ['future value after a broken period', () => calculateFutureValue(-100, -1000, 0, 2.9), 1200],
    ['present value', () => calculatePresentValue(100, 0, 0.05, 3), 272.3248],
    ['present value, paid at the beginning', () => calculatePresentValue(100, 0, 0.05, 3, true), 285.941],
    ['present value with inflation', () => calculatePresentValue(100, 0, 0, 3, false, 0.02), 306.04],
    ['present value of no payment', () => calculatePresentValue(100, 0, 0.05, 0), 0],
    ['inflated value', () => calculateInflatedValue(100000, 0.02, 10), 121899.442],
  ])('%s', (_, compute, expected) => {
    expect(compute()).toBeCloseTo(expected, 4);
  });

  // Halves go up, towards the positive side: 12.5 cents become 13, but -12.5 become -12.
  it.each([
    [0.125, 0.13],
    [-0.125, -0.12],
    [10.004, 10],
    [1.005, 1],
    [-0.001, 0],
  ])('rounds %d to %d', (value, cents) => {
    // As toBe tells -0 from 0, the case of -0.001 also demands a zero without a sign.
    expect(roundCents(value)).toBe(cents);
  });
});
