/*
 * Checks the spending summary against a fake host: which account or group the query names, how
 * rows are chosen, ordered and totalled, and that a host failure reaches the caller. The last test
 * runs two overlapping reads through SpendingByCategory and shows that their figures stay apart.
 */
import { TestBed } from '@angular/core/testing';
import { FakeHost } from '@testing/fakeHost';
import { settled } from '@testing/fakeShell';
import { SpendingByCategory } from './SpendingByCategory';
import { SpendingService, SummaryRow } from './SpendingService';

const MARCH = { fromDate: '2018-03-01', toDate: '2018-03-05' };

const row = (categoryId: number, netSpending: number, spent = netSpending, credit = 0): SummaryRow => ({
  categoryId,
  netSpending,
  spent,
  credit,
});

describe('the spending summary', () => {
  let host: FakeHost;
  let spending: SpendingService;

  beforeEach(() => {
    // The remembered account and group live here, so values left from one case would change the
    // query of the next.
    localStorage.clear();
    host = new FakeHost().answers('pfmSpendingSummary.get', {
      topList: [row(1, 20), row(12, 300), row(2, 0, 5, 5), row(3, -4, 0, 4), row(4, 7, 0, 0), row(5, 20)],
    });
    TestBed.configureTestingModule({ providers: [host.provider] });
    spending = TestBed.inject(SpendingService);
  });

  // Nothing remembered asks for all accounts, an empty accountId gives way to the group, and an
  // account wins over a group when both are set.
  it.each([
    [{}, { groupId: 'all' }],
    [{ accountId: '', groupId: '7' }, { groupId: '7' }],
    [{ accountId: 'a', groupId: '7' }, { accountId: 'a' }],
  ])('is about what the member looked at last: %j', async (remembered, selection) => {
    Object.entries(remembered).forEach(([key, value]) => localStorage.setItem(key, value));
    await spending.get(MARCH);
    expect(host.asked).toEqual([
      [
        'pfmSpendingSummary.get',
        {
          query: {
            showSubCategories: false,
            includeBudgetData: true,
            grouping: 'monthly',
            categoryType: [1, 3],
            top: 0,
            ...MARCH,
            ...selection,
          },
        },
      ],
    ]);
  });

  // The total takes in rows that the list drops: 20 + 300 + 0 - 4 + 7 + 20 = 343, though category
  // 2 nets 0 and category 4 has neither spent nor credit. Categories 1 and 5 tie at 20 and keep
  // the host's order. In "1, 12" the space stays part of the second id, so only category 1
  // matches.
  it.each([
    ['', [12, 1, 5, 3], 343],
    ['2,3,5', [5, 3], 16],
    ['1, 12', [1], 20],
  ])('lists the categories "%s" with any spending, the largest first, and totals all', async (included, ids, total) => {
    const summary = await spending.get(MARCH);
    expect(spending.getTopCategories(included, summary).map(({ categoryId }) => categoryId)).toEqual(ids);
    expect(spending.getTotalNetSpending(included, summary)).toBe(total);
  });

  it('fails with the host', async () => {
    host.refuses('pfmSpendingSummary.get', 500);
    await expect(spending.get(MARCH)).rejects.toMatchObject({ __status: 500 });
  });
});

it('each reader gets the figures that it has asked for, though those of another account come last', async () => {
  const host = new FakeHost().answers('userPreferences.get', []);
  TestBed.configureTestingModule({ providers: [host.provider] });
  const spending = TestBed.inject(SpendingByCategory);
  const giveCategories = host.answersLater('pfmCategories.get');
  const read = (accountId: string) => {
    localStorage.setItem('accountId', accountId);
    const give = host.answersLater('pfmSpendingSummary.get');
    // The query is built during this call to read(), so it carries the account stored just above,
    // before the next read stores another.
    return { give: (total: number) => give({ topList: [row(1, total)] }), answer: spending.read() };
  };
  const [former, chosen] = [read('a'), read('b')];
  await settled();
  chosen.give(20);
  await settled();
  former.give(10);
  await settled();
  // Both reads wait for the categories, so neither totals before both summaries are in. A summary
  // shared through the service would then give both readers 10, the one that came last.
  giveCategories([]);
  expect([(await former.answer).total, (await chosen.answer).total]).toEqual([10, 20]);
});
