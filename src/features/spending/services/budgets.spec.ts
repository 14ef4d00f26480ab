/*
 * Checks the budget arithmetic on plain figures, then how BudgetService asks for rows and picks,
 * orders and sums up those of one month. The rows take their remaining amount and health from
 * standingOf, so the expectations rest on that function as well.
 */
import { TestBed } from '@angular/core/testing';
import { FakeHost } from '@testing/fakeHost';
import { getBudgetStatusClass, overviewOf, standingOf } from './budgetRules';
import { BudgetService } from './BudgetService';

const row = (categoryId: number, netSpending: number, budget: number, month = 3) => ({
  date: new Date(2024, month - 1),
  categoryId,
  netSpending,
  budget,
  ...standingOf(netSpending, budget),
});

it.each([
  [100.01, 'over-budget'],
  [100, 'on-budget'],
  [20, 'on-budget'],
  [19.99, 'on-budget small-budget'],
  [-500, 'on-budget small-budget'],
  [0, 'zero-budget'],
])('a health of %d is "%s"', (health, styleClass) => {
  expect(getBudgetStatusClass(health)).toBe(styleClass);
});

// The first case leaves subcategory 9 out of the spending (50) but adds its budget (80 + 20), so
// health is 50. In the last, 0.1 + 0.2 exceeds 0.3 by a rounding remainder below half a cent,
// which counts as met.
it.each([
  ['counts a subcategory’s budget, not its spending', [row(1, 50, 80), row(9, 30, 20)], [50, 100, 50, 50]],
  ['has no health without a budget', [row(1, 12.5, 0)], [12.5, 0, -12.5, 0]],
  ['is not over a budget that is just met', [row(1, 0.1, 0.3), row(2, 0.2, 0)], [0.1 + 0.2, 0.3, 0, 100]],
])('the overview %s', (_, rows, [netSpending, budget, budgetRemaining, health]) => {
  expect(overviewOf(rows, [9], 'Overview')).toMatchObject({ netSpending, budget, budgetRemaining, health });
});

it('lists a month’s budgets by health, without the idle ones; spending without a budget is over it', async () => {
  // Category 2 is idle, and category 5 belongs to February, so neither may show up in March.
  const rows = [row(1, 10, 100), row(2, 0, 0), row(3, 12.5, 0), row(4, -5, 0), row(5, 1, 1, 2)];
  const host = new FakeHost().answers('pfmSpendingBudgetList.get', rows);
  TestBed.configureTestingModule({ providers: [host.provider] });
  const budgets = TestBed.inject(BudgetService);
  const answer = await budgets.get({ categoryType: 3 });

  expect(host.asked[0][1]).toMatchObject({ query: { categoryType: 3, includeBudgetData: true, groupId: 'all' } });
  const march = budgets.getMonthBudget('2024-03-31', answer);
  // Without a budget, the health comes out as the spending times 100: 12.5 gives 1250 and -5 gives
  // -500.
  expect(march.map(({ categoryId, health }) => [categoryId, health])).toEqual([
    [3, 1250],
    [1, 10],
    [4, -500],
  ]);
  expect(budgets.getMonthBudgetOverview('2024-04-01', [], '', answer).hasBudgetData).toBe(false);
});
