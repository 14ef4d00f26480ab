/*
 * Checks how amounts and plain figures are written in both display locales.
 */
import { DisplayLocale, displayLocale } from './displayLocale';
import { currencyText, withSign } from './money';

// The signal is shared by the whole module, so a French row would otherwise leak into later tests.
afterEach(() => displayLocale.set('en-us'));

// Binary fractions can leave 10.1 + 20.2 - 30.3 a hair off zero, which must still show no sign.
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

it.each<[DisplayLocale, string[]]>([
  ['en-us', ['$1500.5', '7.25%']],
  ['fr-ca', ['1500,5\u00a0$', '7,25\u00a0%']],
])('writes a plain figure with its sign in %s', (locale, texts) => {
  displayLocale.set(locale);
  expect([withSign(1500.5, '$'), withSign('7.25', '%')]).toEqual(texts);
});
