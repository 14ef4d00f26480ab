/*
 * Checks how accounts become slides: the shortened name, the amount split at its dollar sign, what
 * a hold leaves, and the link to the host's page. Most cases go through slidesOf, which wraps
 * plain fields in an account list model, so a test names only the fields it is about.
 */
import { displayLocale } from '@common/displayLocale';
import { record, rows } from '@common/shape';
import { AccountListModel, AccountModel } from '@features/accounts/nuv-Accounts';
import { accountSlidesOf, formattedName } from './accountSlides';

const account = (fields: Partial<AccountModel>) => ({ accountId: 'a', name: 'Savings', ...fields }) as AccountModel;
/**
 * One argument is one membership, and its position becomes the first number in the link.
 */
const slidesOf = (...memberships: Partial<AccountModel>[][]) =>
  accountSlidesOf(
    new AccountListModel({
      memberships: memberships.map((accounts) => ({ name: '', accounts: accounts.map(account) })),
    }),
  );

// The twelve digits go with what follows them, and lost marks come back after a space. The space
// before the number stays too, hence two in a row.
it.each([
  ['Chequing 123456789012 (01)', 'Chequing  (01)'],
  ['Chequing (02) 123456789012 (01) (03)', 'Chequing (02)  (01),(03)'],
  ['Savings (01)', 'Savings (01)'],
  ['Savings', 'Savings'],
  ['123456789012', ''],
])('the account "%s" is called "%s"', (name, shown) => expect(formattedName(name)).toBe(shown));

it.each([
  [-1234.5, '-$', '1,234.50', 'over4', 'negative'],
  [999.99, '$', '999.99', '', ''],
  [1000, '$', '1,000.00', 'over4', ''],
  [12345678.9, '$', '12,345,678.90', 'over8', ''],
  [0.5, '$', '0.50', '', ''],
  [0, '$', '0.00', '', ''],
])(
  'a balance of %d is written %s%s',
  (balance, formattedAmountStart, formattedAmountEnd, balanceLengthFlag, negativeBalanceFlag) => {
    // Three digits before the point set no length flag, four set over4 and eight set over8.
    expect(slidesOf([{ balance }])).toMatchObject([
      { formattedAmountStart, formattedAmountEnd, balanceLengthFlag, negativeBalanceFlag },
    ]);
  },
);

it('a French amount ends with its sign', () => {
  displayLocale.set('fr-ca');
  const [{ formattedAmountStart, formattedAmountEnd }] = slidesOf([{ balance: 5 }]);
  // The locale is shared state. It is put back before the expectation, because a failing one would
  // end the test and leave French to those that follow.
  displayLocale.set('en-us');
  // The space before the sign may be a non-breaking one, so it is made an ordinary one before
  // comparing. With the sign last, nothing is left for the end part.
  expect([formattedAmountStart.replace(/\s/, ' '), formattedAmountEnd]).toEqual(['5,00 $', '']);
});

it('a balance that the host does not give is no amount', () => {
  // An unknown balance must not count as zero, or the hold would make it -$25.00.
  expect(slidesOf([{ amountOnHold: 25 }])).toMatchObject([{ formattedAmountEnd: '', formattedAvailable: '' }]);
});

it('tells what is left of a balance on hold', () => {
  const accounts = [{ balance: 100, amountOnHold: 25 }, { balance: 0, amountOnHold: 25 }, { balance: 100 }];
  expect(slidesOf(accounts)).toMatchObject([
    { formattedAvailable: '$75.00', formattedHold: '$25.00' },
    { formattedAvailable: '-$25.00', formattedHold: '$25.00' },
    { formattedAvailable: '$100.00', amountOnHold: 0 },
  ]);
});

it('finds the activity page by the places of membership and account', () => {
  // Accounts are counted anew in each membership, so the third one is 1:0 and not 1:2.
  const pages = slidesOf([{}, {}], [{}]).map(({ link }) => link);
  expect(pages).toEqual(
    ['0:0', '0:1', '1:0'].map((place) => `/OnlineBanking/Accounts/Activity/?backToLocal=true&account=${place}`),
  );
});

it('leads to all accounts where one is missing, and the places are not known', () => {
  // The null row is left out, so the account at the host's place 1 now stands at 0. A link by
  // place could open a different account.
  const accounts = rows(record({}))([null, {}]).map(account);
  expect(accountSlidesOf(new AccountListModel({ memberships: [{ accounts }] })).map(({ link }) => link)).toEqual([
    '/OnlineBanking/Accounts',
  ]);
});
