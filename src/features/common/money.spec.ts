import { DisplayLocale, displayLocale } from './displayLocale';
import { currencyText } from './money';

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
