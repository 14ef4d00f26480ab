/*
 * Checks the foreign exchange calculator from end to end, with small made-up rates and the shipped
 * texts and settings. A request goes in as a plain object, and validation and conversion write
 * their outcome back onto it, so the tests read errors, field marks and results from the request
 * they passed. One calculator serves the tables of conversions and refusals, while the test of
 * clashing ids builds its own from groups that went through `withUniqueIds`.
 */
import { Properties } from '@common/properties';
import control from '../data/fx-control.json';
import texts from '../data/fx-text.json';
import { CalculatorFXService } from './CalculatorFXService';
import { FXRequest, FXResult } from './FXCalculator';
import { RatesGroup } from './RatesGroup';
import { withUniqueIds } from './uniqueIds';

/**
 * Uses the code as the product's id too, so requests on these rates can name currencies by code.
 * The tuple order is buy rate, then sell rate.
 */
const group = (id: string, ...products: [code: string, buyRate: number, sellRate: number][]) =>
  new RatesGroup({
    id,
    name: id,
    effectiveDate: '2015-09-28',
    products: products.map(([code, buyRate, sellRate]) => ({ id: code, name: code, code, buyRate, sellRate })),
  });
/**
 * The zero and NaN rates feed the refusals below. USD stands in both groups, and the expected
 * totals hold only if the entry in `main` is used, not the zero rates in `other`.
 */
const rates = [
  group('main', ['CAD', 1, 1], ['USD', 1.3323, 1.2823]),
  group('other', ['EUR', 1.4584, 1.3534], ['DOP', 0.03, 0], ['VEF', 0, 0.2], ['XAU', NaN, NaN], ['USD', 0, 0]),
];

const calculator = new CalculatorFXService().createFXCalculator(rates, new Properties(texts), new Properties(control));
const request = (amount: number, from: string, to: string, reverse = false): FXRequest => ({
  amount: { value: amount },
  from: { value: from },
  to: { value: to },
  reverse,
});

describe('the foreign exchange calculator', () => {
  // Forward, the amount is multiplied by the sell rate of `from` and divided by the buy rate of
  // `to`: 100 × 1 / 1.3323 = 75.06. In reverse, 100 is the amount of `to` wanted and the total is
  // its cost in `from`: 100 × 1.3323 / 1 = 133.23. On paper 250 × 1.2823 is 320.575, yet 320.57 is
  // expected, so rounding that decimal half up would fail.
  it.each<[string, FXRequest, Partial<FXResult>]>([
    [
      'sells Canadian dollars',
      request(100, 'CAD', 'USD'),
      {
        total: '75.06 USD',
        rate: 'to sell 1 CAD = 0.7506 USD',
        conversionType: 'toSell',
        currencyCode: 'USD',
        originCurrencyCode: 'CAD',
      },
    ],
    [
      'buys with Canadian dollars',
      request(100, 'CAD', 'USD', true),
      {
        total: '133.23 CAD',
        rate: 'to buy 1 USD = 1.3323 CAD',
        conversionType: 'toBuy',
        currencyCode: 'CAD',
        originCurrencyCode: 'USD',
      },
    ],
    [
      'converts between two other currencies',
      request(100, 'USD', 'EUR'),
      { total: '87.93 EUR', rateValue: 1.2823 / 1.4584 },
    ],
    ['rounds the exact number', request(250, 'USD', 'CAD'), { total: '320.57 CAD' }],
    [
      'leaves the same currency as it is',
      request(5, 'EUR', 'EUR'),
      { totalValue: 5, rate: 'to sell 1 EUR = 1.0000 EUR' },
    ],
    ['takes the smallest amount', request(0.001, 'CAD', 'USD'), { total: '0.00 USD' }],
    ['takes the largest amount', request(999999999.999, 'CAD', 'CAD'), { totalValue: 999999999.999 }],
  ])('%s', (_, params, expected) => {
    expect(calculator.validateInput(params).errAry).toEqual([]);
    calculator.applyExchangeRate(params);
    expect(params.result).toMatchObject(expected);
  });

  it.each<[string, string, boolean, Partial<FXResult>]>([
    // 100 / 1.4584; with the ids of the feed it was 75.06 USD.
    ['CAD', 'EUR', false, { total: '68.57 EUR' }],
    // 100 * 1.2823 / 1.4584; it was 100.00 EUR.
    ['USD', 'EUR', false, { total: '87.93 EUR' }],
    // 100 * 1.4584 / 1.2823; it was 100.00 USD.
    ['USD', 'EUR', true, { total: '113.73 USD' }],
  ])('tells %s from %s, whose groups give them the same id', (from, to, reverse, expected) => {
    // The index starts afresh in each group, so the single product of each one gets the id "0".
    const withIds = (rateGroup: RatesGroup): RatesGroup => ({
      ...rateGroup,
      products: rateGroup.products.map((product, i) => ({ ...product, id: String(i) })),
    });
    const groups = withUniqueIds(
      [
        group('own', ['CAD', 1, 1]),
        group('main', ['USD', 1.3323, 1.2823]),
        group('other', ['EUR', 1.4584, 1.3534]),
      ].map(withIds),
    );
    // Ids must be looked up after `withUniqueIds` has run, since only then does an id tell one
    // currency.
    const idOf = (code: string) =>
      groups.flatMap(({ products }) => products).find((product) => product.code === code)!.id;
    const params = request(100, idOf(from), idOf(to), reverse);
    new CalculatorFXService()
      .createFXCalculator(groups, new Properties(texts), new Properties(control))
      .applyExchangeRate(params);
    expect(params.result).toMatchObject(expected);
  });

  const low = texts['amountMinLimit.Error'];
  const high = texts['amountMaxLimit.Error'];
  const unavailable = texts['transactionisUnavailable.Error'];

  // Only the rate that the direction needs counts: DOP has no sell rate and cannot be `from`, VEF
  // has no buy rate and cannot be `to`, but VEF to DOP passes.
  it.each<[FXRequest, string[], (keyof FXRequest)[]]>([
    [request(0, 'CAD', 'USD'), [low], ['amount']],
    [request(1e9, 'CAD', 'USD'), [high], ['amount']],
    [request(1, 'DOP', 'VEF'), [unavailable, unavailable], ['from', 'to']],
    [request(1, 'VEF', 'DOP'), [], []],
    [request(1, 'CAD', 'XAU'), [unavailable], ['to']],
    [request(1, 'DOP', 'DOP'), [unavailable], ['from']],
    [request(NaN, 'CAD', 'VEF'), [low, unavailable], ['amount', 'to']],
  ])('of %j refuses %j', (params, messages, fields) => {
    calculator.validateInput(params);
    expect(params.errAry).toEqual(messages.map((message) => ({ message })));
    // Filtering a fixed list gives the marked fields in the order amount, from, to.
    expect((['amount', 'from', 'to'] as const).filter((field) => params[field].hasError)).toEqual(fields);
  });
});
