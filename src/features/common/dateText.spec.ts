/*
 * Checks patterns as English and French write them.
 */
import { dateText } from './dateText';
import { DisplayLocale, displayLocale } from './displayLocale';

// The locale is shared by the whole app, so each test puts it back.
afterEach(() => displayLocale.set('en-us'));

// A pattern without a French counterpart, such as the quoted ones, is used as it stands.
it.each<[DisplayLocale, string, string]>([
  ['en-us', "'on' d-MMM-yy 'at' hh:mm a", 'on 5-Mar-18 at 09:05 PM'],
  ['fr-ca', "'le' d MMM yyyy 'à' HH:mm", 'le 5 mars 2018 à 21:05'],
  ['en-us', 'MM-dd-yyyy', '03-05-2018'],
  ['fr-ca', 'MM-dd-yyyy', '2018-03-05'],
  ['fr-ca', 'MMM dd, yyyy', '5 mars 2018'],
])('writes a moment in %s after "%s"', (locale, pattern, text) => {
  displayLocale.set(locale);
  expect(dateText(new Date(2018, 2, 5, 21, 5), pattern)).toBe(text);
});
