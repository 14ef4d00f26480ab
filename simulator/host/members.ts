/*
 * Makes the made-up members, with their memberships and accounts. `allMembers` lists what is
 * particular to each; `member` and `account` derive the numbers and ids from it and fill in the
 * defaults. Most fields are read-only, but a balance and `quickView` change while the simulator
 * runs, so these objects are also the state that other features work on.
 */
import { inCents } from './money';

export interface Account {
  readonly accountId: string;
  readonly name: string;
  readonly accountNumber: string;
  /** Changed by `book` alone, so that the activity always leads to it. */
  balance: number;
  /** What a hold keeps the member from using. */
  readonly onHold: number;
  readonly currency: 'CAD' | 'USD';
  /** Lent by the credit union, so that the balance is owed. */
  readonly loan: boolean;
  /** Wages come in and purchases go out. */
  readonly everyday: boolean;
}

export interface Member {
  readonly key: MemberKey;
  readonly number: string;
  readonly pac: string;
  readonly nickname: string;
  readonly email: string;
  /** What this member is good for. */
  readonly about: readonly [english: string, french: string];
  readonly business: boolean;
  /**
   * May be empty, as it is for noah, so code cannot count on a first membership or account.
   */
  readonly memberships: readonly { readonly name: string; readonly accounts: readonly Account[] }[];
  /** A signed-out device that remembers this member may show the balances. */
  quickView: boolean;
}

export type MemberKey = 'anna' | 'bakery' | 'noah' | 'maximilian' | 'olivia' | 'florist';

/**
 * What the list below has to give for an account: a name and a balance. Anything else given
 * replaces a default.
 */
type NewAccount = Pick<Account, 'name' | 'balance'> & Partial<Account>;

/**
 * Each call makes new objects, so changes to one set of members do not reach another. What `kept`
 * stores hangs on the object itself, so a caller has to hold on to its set and not call again. It
 * reads constants declared further down, so it must not run while this module is still loading.
 */
export function allMembers(): readonly Member[] {
  return [
    member(
      'anna',
      '1001',
      'Anna',
      ['Several accounts, a mortgage, messages', 'Plusieurs comptes, un prêt hypothécaire, des messages'],
      [
        [
          { name: 'Everyday Chequing', balance: 4218.07, everyday: true },
          { name: 'High Interest Savings', balance: 18450.55, onHold: 250 },
          { name: 'US Dollar Savings', balance: 612.4, currency: 'USD' },
        ],
        [
          { name: 'Household Chequing', balance: 986.13, everyday: true },
          { name: 'Home Mortgage', balance: -214380.91, loan: true },
        ],
      ],
    ),
    member(
      'bakery',
      '1002',
      'Corner Bakery',
      ['A small business with transactions to approve', 'Une petite entreprise, avec des opérations à approuver'],
      [
        [
          { name: 'Business Chequing', balance: 23877.64, everyday: true },
          { name: 'Payroll', balance: 9120 },
          { name: 'Line of Credit', balance: -5400, loan: true },
        ],
      ],
    ),
    member('noah', '1003', 'Noah', ['No accounts yet', 'Aucun compte pour l’instant'], []),
    member(
      'maximilian',
      '1004',
      'Maximilian-Alexander',
      ['Dozens of accounts with long names', 'Des dizaines de comptes aux noms longs'],
      Array.from({ length: 4 }, (_, group) =>
        Array.from({ length: 9 }, (_, i) => ({
          name: `${LONG_NAMES[i % LONG_NAMES.length]} ${group * 9 + i + 1}`,
          balance: 10 ** (i - 1) * 1.37,
          everyday: group + i === 0,
        })),
      ),
    ),
    member(
      'olivia',
      '1005',
      'Olivia',
      ['Negative, very large and empty balances', 'Soldes négatifs, très grands et nuls'],
      [
        [
          { name: 'Overdrawn Chequing 100200300400 (01)', balance: -1234.56, everyday: true },
          { name: 'Endowment Fund', balance: 12345678901.23 },
          { name: 'Bridge Financing', balance: -98765432.1, loan: true },
          { name: 'Empty Savings', balance: 0 },
          { name: 'Pocket Money', balance: 0.5, onHold: 0.5 },
        ],
      ],
    ),
    member(
      'florist',
      '1006',
      'Quayside Flowers',
      ['A small business that has never sent an invoice', 'Une petite entreprise qui n’a jamais envoyé de facture'],
      [
        [
          { name: 'Business Chequing', balance: 6240.18, everyday: true },
          { name: 'Business Savings', balance: 1500 },
        ],
      ],
    ),
  ];
}

/**
 * Used in turn for the 36 accounts of maximilian, four memberships of nine. The number added at
 * the end, 1 to 36, keeps the names distinct. The balances grow tenfold within a membership, from
 * 0.14 (0.137 rounded) to 13,700,000.
 */
const LONG_NAMES = [
  'Everyday Chequing with Unlimited Transactions for Families',
  'Registered Education Savings Plan of the Grandchildren',
  'Tax-Free Savings Account, Five-Year Escalator Term Deposit',
  'Renovation',
];

/** The same for all, since these members are made up. */
const PAC = '1234';

/**
 * Numbers are built from the position in the list: for '1001' the first membership is '10011', and
 * the second account of the second membership is '1001202'. Tests refer to such ids, so new
 * accounts belong at the end of a list. Two digits leave room for 99 accounts in a membership.
 */
function member(
  key: MemberKey,
  number: string,
  nickname: string,
  about: Member['about'],
  accounts: readonly (readonly NewAccount[])[],
): Member {
  return {
    key,
    number,
    pac: PAC,
    nickname,
    email: `${key}@example.com`,
    about,
    business: key === 'bakery' || key === 'florist',
    memberships: accounts.map((list, group) => ({
      name: `${number}${group + 1}`,
      accounts: list.map((given, i) => account(`${number}${group + 1}${String(i + 1).padStart(2, '0')}`, given)),
    })),
    quickView: false,
  };
}

function account(accountNumber: string, given: NewAccount): Account {
  // The order counts: given values replace the defaults above them, and the balance comes last so
  // that the rounded one replaces the given one.
  return {
    accountId: `account-${accountNumber}`,
    accountNumber,
    onHold: 0,
    currency: 'CAD',
    loan: false,
    everyday: false,
    ...given,
    balance: inCents(given.balance),
  };
}
