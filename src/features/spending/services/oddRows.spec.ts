/*
 * Checks how much of an answer is lost when the host sends null for one field of a row. Each case
 * sends an intact row beside a copy with one field set to null, and repeats this for every field
 * of the row. A read that rejects has lost the answer, and a result marked partial has lost the
 * row. The last test covers sums in which figures are absent altogether.
 */
import { TestBed } from '@angular/core/testing';
import { isPartial } from '@common/shape';
import { FakeHost } from '@testing/fakeHost';
import { AccountService } from './AccountService';
import { BudgetService } from './BudgetService';
import { CategoryService } from './CategoryService';
import { GroupService } from './GroupService';
import { SpendingService } from './SpendingService';
import { monthQuery, TransactionService } from './TransactionService';
import { TrendsService } from './TrendsService';

const DATES = { fromDate: '2026-02-01', toDate: '2026-02-28' };
/**
 * The figures agree with each other: 30 spent less 10 credited is 20, which is 40 percent of the
 * budget of 50 below. Any one of the three amounts can therefore be null without costing the row.
 */
const figures = { categoryId: 5, spent: 30, credit: 10, netSpending: 20, health: 40 };
const budget = { ...figures, date: '2026-02-01', budget: 50, budgetType: 'default', budgetRemaining: 30 };

interface Case {
  readonly request: string;
  readonly row: object;
  /** Where in the answer the rows stand. */
  readonly answer?: (rows: object[]) => unknown;
  /**
   * Must resolve to something other than undefined, which the test takes for a failed read.
   */
  readonly read: () => Promise<unknown>;
  /** What more than the field itself is lost without it. */
  readonly costs: Readonly<Record<string, 'the row' | 'the answer'>>;
}

it.each<Case>([
  {
    request: 'pfmCategories.get',
    row: { categoryId: 5, name: 'Food', nameDefault: 'Groceries', categoryTypeId: 3, parentCategoryId: 2 },
    read: () => TestBed.inject(CategoryService).get(),
    costs: { categoryId: 'the row' },
  },
  {
    request: 'groups.get',
    row: { groupId: 7, groupName: 'Cottage', accountsIds: ['a'] },
    read: () => TestBed.inject(GroupService).get(),
    costs: { groupId: 'the row' },
  },
  {
    request: 'memberAccounts.get',
    row: { accountId: 'a', name: 'Chequing', accountNumber: '1', balance: 5, currency: 'CAD', permissions: {} },
    answer: (accounts) => ({ memberships: [{ name: '10011', accounts }] }),
    // The rows stand inside a membership, so the inner list is the one to be asked whether it is
    // partial. If get() rejects, the accounts held from an earlier round are not read.
    read: async () => {
      const accounts = TestBed.inject(AccountService);
      await accounts.get();
      return accounts.getFinancialAccounts()[0].accounts;
    },
    costs: { accountId: 'the row' },
  },
  {
    request: 'transactionListAllAccounts.get',
    row: {
      transactionId: 't',
      pfmId: 'p',
      accountId: 'a',
      state: 'VALID',
      entryDate: 1769922000000,
      descriptionsText: 'Grocer',
      userDescription: 'Food',
      chequeDescription: '12',
      categoryId: 5,
      amount: { value: -5, currency: 'CAD' },
    },
    // No account or group is remembered here, so the service asks for the transactions of all
    // accounts.
    read: () => TestBed.inject(TransactionService).get(monthQuery('2026-02')),
    costs: { entryDate: 'the row', categoryId: 'the row' },
  },
  {
    request: 'pfmSpendingSummary.get',
    row: figures,
    answer: (topList) => ({ topList }),
    read: () => TestBed.inject(SpendingService).get(DATES),
    costs: { categoryId: 'the answer' },
  },
  {
    request: 'pfmSpendingBudgetList.get',
    row: budget,
    read: () => TestBed.inject(BudgetService).get(),
    costs: { categoryId: 'the answer', date: 'the answer' },
  },
  {
    request: 'pfmSpendingBudgetList.get',
    row: budget,
    // The same request and row as for the budgets, but a trend row does not read categoryId, so
    // only the date can cost the answer.
    read: () => TestBed.inject(TrendsService).get({ ...DATES, grouping: 'daily' }),
    costs: { date: 'the answer' },
  },
])(
  'of a row of $request, null costs no more than depends on it: $costs',
  async ({ request, row, answer, read, costs }) => {
    const host = new FakeHost();
    TestBed.configureTestingModule({ providers: [host.provider] });
    const found: Record<string, string> = {};
    // Only fields named in the case's row are tried, so a field that a service starts to read has
    // to be added there.
    for (const field of Object.keys(row)) {
      const rows = [row, { ...row, [field]: null }];
      host.answers(request, answer?.(rows) ?? rows);
      const received = await read().catch(() => undefined);
      if (received === undefined) found[field] = 'the answer';
      else if (isPartial(received)) found[field] = 'the row';
    }
    // Fields that cost nothing more are absent from what was found, so a field that turns out to
    // cost less than listed fails the test too.
    expect(found).toEqual(costs);
  },
);

it('works out what the host leaves out of a sum, and fails where nothing tells it', async () => {
  const host = new FakeHost();
  TestBed.configureTestingModule({ providers: [host.provider] });
  const spending = TestBed.inject(SpendingService);
  host.answers('pfmSpendingSummary.get', {
    topList: [
      { categoryId: 1, spent: 30, credit: 10 },
      { categoryId: 2, netSpending: 5 },
    ],
  });
  const summary = await spending.get(DATES);
  // The first is worked out as 30 - 10; the second is given as it is.
  expect(spending.getTopCategories('', summary).map(({ netSpending }) => netSpending)).toEqual([20, 5]);

  // A credit alone tells neither what was spent nor what is left.
  host.answers('pfmSpendingSummary.get', { topList: [{ categoryId: 1, credit: 10 }] });
  await expect(spending.get(DATES)).rejects.toMatchObject({ __status: 0 });
});
