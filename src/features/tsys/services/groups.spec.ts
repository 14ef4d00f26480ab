/*
 * Checks how transactions are grouped by card holder and split into days, and how dates are
 * written in English and French. Small helpers build records from short ids, so that a whole case
 * fits on one line of the table.
 */
import { displayLocale } from '@common/displayLocale';
import { CardHolder, Transaction } from './answers';
import { longDate, periodLabel, periodText, shortDate } from './dates';
import { daysOf, groupsOf } from './groups';

/**
 * The id doubles as the name, so a group's name tells which id it came from.
 */
const transaction = (id: string, dayOfMonth = 3, month = 'MARCH'): Transaction => ({
  cardHolderId: id,
  cardHolderName: id,
  creditCardNumber: '',
  transactionDate: { month, dayOfMonth, year: 2019 },
  description: '',
  amount: 1,
  creditFlag: false,
});

/** An id that ends in "!" is that of an inactive card holder. */
const holder = (id: string): CardHolder => ({
  cardHolderId: id.replace('!', ''),
  cardHolderName: id,
  fullCardNumber: '',
  cardNumberText: '',
  status: id.endsWith('!') ? 'Inactive' : 'Active',
});

// An expected "b:2" means a group named b with two transactions. In the second row, 4294967294 is
// the largest id that sorts as a number, because JavaScript objects order keys as integers up to
// there; 07, 4294967295 and -1 keep the order in which they came. In the last row, 2 is inactive
// without transactions and falls away, 3 is inactive but has one, and the stranger is no holder of
// the account.
it.each([
  { of: 'b 10 a 9 b', holders: undefined, groups: '9:1 10:1 b:2 a:1' },
  { of: '07 4294967295 4294967294 -1 0', holders: undefined, groups: '0:1 4294967294:1 07:1 4294967295:1 -1:1' },
  { of: 'a b', holders: 'c b 2 a', groups: '2:0 c:0 b:1 a:1' },
  { of: '1 3 stranger', holders: '1 2! 3!', groups: '1:1 3:1' },
])('groups the transactions of $of, over the holders $holders', ({ of, holders, groups }) => {
  const transactions = of.split(' ').map((id) => transaction(id));
  const found = groupsOf(transactions, holders?.split(' ').map(holder));
  expect(found.map(({ name, transactions }) => `${name}:${transactions.length}`).join(' ')).toBe(groups);
});

// The locale is shared state, so the French test would otherwise affect later ones.
afterEach(() => displayLocale.set('en-us'));

it('makes no groups without transactions', () => {
  expect(groupsOf([], [holder('1')])).toEqual([]);
});

// The last transaction returns to March 3 and still opens a third section: neighbours are
// compared, and equal days further apart are not merged.
it('begins a day wherever the date changes', () => {
  const days = daysOf([transaction('1'), transaction('1'), transaction('1', 3, 'APRIL'), transaction('1')]);
  expect(days.map(({ heading, items }) => [heading, items.length])).toEqual([
    ['March 3, 2019', 2],
    ['April 3, 2019', 1],
    ['March 3, 2019', 1],
  ]);
});

it('writes a date in three ways', () => {
  const date = { month: 'MARCH', dayOfMonth: 7, year: 2019 };
  expect([periodText(date), shortDate(date), longDate(date)]).toEqual(['Mar 07, 2019', 'Mar 7, 2019', 'March 7, 2019']);
});

// The period text stays "Aug 07, 2019" in any language, because the host recognises a period by
// it. What the member reads is translated.
it('shows French dates in French, and asks the host for the period that it knows', () => {
  displayLocale.set('fr-ca');
  const date = { month: 'AUGUST', dayOfMonth: 7, year: 2019 };
  expect([periodText(date), periodLabel(periodText(date)), shortDate(date), longDate(date)]).toEqual([
    'Aug 07, 2019',
    '7 août 2019',
    '7 août 2019',
    '7 août 2019',
  ]);
});
