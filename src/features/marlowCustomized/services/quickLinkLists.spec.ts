/*
 * Holds the reading of the quick links against the shipped data: the flat texts must yield the
 * same settings and strings as the two JSON files, and titles in the right order. Small made-up
 * texts then try sorting, the count and page addresses.
 */
import { Properties } from '@common/properties';
import shippedTexts from '../data/dashboard-text.json';
import shippedSettings from '../data/quickLinks-settings.json';
import shippedStrings from '../data/quickLinks-strings.json';
import { quickLinksOf, serverPathOf, settingsOf, stringsOf } from './quickLinkLists';

const titles = (texts: Properties) => quickLinksOf(settingsOf(texts), stringsOf(texts)).map(({ title }) => title);

it('lists the quick links that the texts name', () => {
  const texts = new Properties(shippedTexts);
  expect(settingsOf(texts)).toEqual(shippedSettings);
  expect(stringsOf(texts)).toEqual(shippedStrings);
  expect(titles(texts)).toEqual([
    'Brevanto',
    'INTERAC<br/>e-Transfers',
    'Transfers',
    'Pay Bills',
    'Apply for a Mortgage',
    'Rates',
  ]);
});

it('reads numbers that the host writes as texts, and keeps links of the same order in place', () => {
  const link = (i: number, order: string) => ({
    [`Link${i}.enabled`]: '1',
    [`Link${i}.order`]: order,
    [`Link${i}.title`]: `${i}`,
  });
  // Orders 2, 2 and 1 bring the third link to the front, while the first two keep their places
  // because the sort is stable.
  expect(
    titles(new Properties({ 'QuickLinks.Settings.count': '3', ...link(1, '2'), ...link(2, '2'), ...link(3, '1') })),
  ).toEqual(['3', '1', '2']);
});

// Neither count parses to a number, and NaN falls back to 0.
it.each([undefined, 'many'])('has no links when their count is %s', (count) =>
  expect(titles(new Properties({ 'QuickLinks.Settings.count': count }))).toEqual([]),
);

it.each([
  ['https://host.example/app/Rates', '/Rates'],
  ['https://host.example/app/Pages/app/Rates', '/Pages/'],
  ['https://host.example/Rates', undefined],
])('finds in %s the page %s', (address, page) => expect(serverPathOf(address)).toBe(page));
