import { DisplayLocale, displayLocale } from './displayLocale';
import { currencyText, typedAmount } from './money';

afterEach(() => displayLocale.set('en-us'));

it.each<[DisplayLocale, number | undefined, string]>([
  ['en-us', 12000.5, '$12,000.50'],
  ['en-us', -5, '-$5.00'],
  ['en-us', 10.1 + 20.2 - 30.3, '$0.00'],
  ['en-us', undefined, ''],
  ['en-us', 2.675, '$2.68'],
  ['en-us', 1.005, '$1.01'],
  ['fr-ca', 12000.5, '12\u00a0000,50\u00a0$'],
])('writes an amount in %s: %d as %s', (locale, amount, text) => {
  displayLocale.set(locale);
  expect(currencyText(amount)).toBe(text);
});

it.each<[DisplayLocale, string, number | undefined]>([
  ['en-us', '1234.5', 1234.5],
  ['en-us', ' $1,234.56 ', 1234.56],
  ['en-us', '.5', 0.5],
  ['en-us', '-20', -20],
  ['en-us', '12,50', undefined],
  ['en-us', '1,2345', undefined],
  ['en-us', '1.2.3', undefined],
  ['en-us', '0.015', undefined],
  ['en-us', '12abc', undefined],
  ['en-us', '1e3', undefined],
  ['en-us', '.', undefined],
  ['en-us', '', undefined],
  ['fr-ca', '12,50', 12.5],
  ['fr-ca', '1 234,56 $', 1234.56],
  ['fr-ca', '12.50', 12.5],
  ['fr-ca', '1,234', undefined],
])('reads a typed amount in %s: "%s" is %s', (locale, typed, amount) => {
  expect(typedAmount(typed, locale)).toBe(amount);
});
