/*
 * Checks the text of amounts, numeric strings and values that are no amount in US English, then
 * one negative amount in Canadian French.
 */
import { displayLocale } from '@common/displayLocale';
import { ZqCurrency } from './zqcurrency';

afterEach(() => displayLocale.set('en-us'));

// The sign is judged before rounding: -0.004 keeps its parentheses though it shows as 0.00, while
// -0 is not below zero. An empty string counts as 0, as Number('') does.
it.each([
  [12000.5, '$12,000.50'],
  [-12000.5, '($12,000.50)'],
  [-0.004, '($0.00)'],
  [-0, '$0.00'],
  [2.675, '$2.68'],
  ['-5', '($5.00)'],
  ['', '$0.00'],
  ['abc', ''],
  [undefined, ''],
  [null, ''],
  [true, ''],
  [NaN, ''],
])('shows the amount %s as "%s"', (value, text) => {
  expect(new ZqCurrency().transform(value)).toBe(text);
});

it('follows the app into French', () => {
  const filter = new ZqCurrency();
  displayLocale.set('fr-ca');
  expect(filter.transform(-12000.5)).toBe('(12\u00a0000,50\u00a0$)');
});
