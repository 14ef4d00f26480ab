/*
 * Answers the app's questions about spending: categories, transactions, preferences and a summary
 * for a span of days. The summary takes the member's everyday accounts, gathers their transactions
 * under top categories and sets the net figure against a fixed monthly budget. Names that a member
 * gives to categories are kept per member and shown in place of the built-in ones.
 */
import { accountsOf } from '../accounts';
import { Transaction, activityBetween } from '../activity';
import { HostFeature } from '../feature';
import { kept } from '../kept';
import { Member } from '../members';
import { inCents } from '../money';
import { Visit } from '../visit';

interface Category {
  readonly id: number;
  readonly name: readonly [english: string, french: string];
  /** 1 uncategorised, 2 income, 3 spending, 4 transfer, 5 deferred compensation */
  readonly type: number;
  /**
   * The id of the category above. Only one level is followed, so a parent must not have a parent
   * itself.
   */
  readonly parent?: number;
  /** What the member plans to spend in a month. */
  readonly budget?: number;
}

const categories: readonly Category[] = [
  { id: 1, name: ['Uncategorized', 'Non catégorisé'], type: 1 },
  { id: 20, name: ['Income', 'Revenus'], type: 2 },
  { id: 30, name: ['Food', 'Alimentation'], type: 3, budget: 1400 },
  { id: 31, name: ['Groceries', 'Épicerie'], type: 3, parent: 30 },
  { id: 32, name: ['Restaurants', 'Restaurants'], type: 3, parent: 30 },
  { id: 33, name: ['Home & Utilities', 'Maison et services'], type: 3, budget: 350 },
  { id: 34, name: ['Car', 'Voiture'], type: 3, budget: 600 },
  { id: 40, name: ['Transfers', 'Virements'], type: 4 },
];

/** The names that a member gave to categories. */
const renamed = kept<Member, Map<number, string>>(() => new Map());

const preferencesOf = kept<Member, { pref: string; value: string }[]>(() => [
  { pref: 'spending-analysis-config-list', value: '' },
]);

export const spending: HostFeature = {
  methods: {
    pfmCategories: {
      get: (visit) =>
        categories.map(({ id, name, type, parent }) => ({
          categoryId: id,
          name: categoryName(visit, id),
          nameDefault: visit.say(...name),
          categoryTypeId: type,
          parentCategoryId: parent,
        })),
      // The id may arrive as text and has to become a number, or categoryName would not find it in
      // the map. The void drops the map that set returns.
      update: ({ member }, { categoryId, name }) => void renamed(member).set(Number(categoryId), String(name)),
    },
    transactionListAllAccounts: {
      // Newest first: b is compared with a, not a with b.
      get: ({ member }, { fromDate, toDate }) =>
        activityBetween(accountsOf(member), fromDate, toDate).sort((a, b) =>
          b.effectiveDate.localeCompare(a.effectiveDate),
        ),
    },
    userPreferences: { get: ({ member }) => preferencesOf(member) },
    pfmSpendingSummary: {
      get: ({ member }, { fromDate, toDate, accountId }) => ({
        topList: spendingOf(member, fromDate, toDate, accountId),
      }),
    },
  },
};

export function categoryName({ member, say }: Visit, id: number): string {
  const name = categories.find((category) => category.id === id)?.name;
  // The member's own name wins, then the built-in one in the visit's language. An unknown id gives
  // an empty text.
  return renamed(member).get(id) ?? (name ? say(...name) : '');
}

/** What went out and came back in each top category that counts as spending. */
export function spendingOf(member: Member, fromDate: unknown, toDate: unknown, accountId?: unknown) {
  // An accountId only narrows the everyday accounts. The id of another account leaves none, and
  // every sum is then 0.
  const accounts = accountsOf(member).filter(
    (account) => account.everyday && (!accountId || account.accountId === accountId),
  );
  const transactions = activityBetween(accounts, fromDate, toDate);
  // Leaves 1, 30, 33 and 34. Each gets a row even when nothing was booked.
  return categories
    .filter(({ type, parent }) => [1, 3].includes(type) && !parent)
    .map(({ id, budget }) => {
      const amounts = transactions
        .filter((transaction) => topCategory(transaction) === id)
        .map(({ amount }) => amount.value);
      // Money going out is negative and is turned round here, so spent and credit are both
      // positive.
      const spent = sum(amounts.filter((value) => value < 0).map((value) => -value));
      const credit = sum(amounts.filter((value) => value > 0));
      const netSpending = sum([spent, -credit]);
      // Health is the share of the budget used, in per cent: 700 net of the 1400 for food gives
      // 50. Without a budget it is 0, which also avoids a division by undefined.
      return { categoryId: id, spent, credit, netSpending, health: budget ? (netSpending / budget) * 100 : 0 };
    });
}

function topCategory({ categoryId }: Transaction): number {
  // Groceries (31) count as food (30); a category without a parent, or an unknown id, stands for
  // itself.
  return categories.find(({ id }) => id === categoryId)?.parent ?? categoryId;
}

function sum(amounts: readonly number[]): number {
  return inCents(amounts.reduce((total, amount) => total + amount, 0));
}
