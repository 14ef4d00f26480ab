import { sum } from '@common/sum';

/** How a month's spending stands against a budget, in dollars. */
export interface BudgetFigures {
  readonly categoryId: number;
  readonly netSpending: number;
  readonly budget: number;
  /** Negative when over budget. */
  readonly budgetRemaining: number;
  /** How much of the budget is spent, in percent. */
  readonly health: number;
}

export interface BudgetOverview extends BudgetFigures {
  readonly type: 'summary';
  readonly categoryName: string;
  readonly hasBudgetData: boolean;
}

export const OVERVIEW_ID = -1;

/** What adding decimals leaves over must not turn a budget that is just met into one that is overrun. */
export function standingOf(netSpending: number, budget: number): Pick<BudgetFigures, 'budgetRemaining' | 'health'> {
  const budgetRemaining = budget - netSpending;
  const isJustMet = Math.abs(budgetRemaining) < 0.005;
  return isJustMet ? { budgetRemaining: 0, health: 100 } : { budgetRemaining, health: (netSpending / budget) * 100 };
}

/** A subcategory's spending is part of its parent's, but its budget comes on top. */
export function overviewOf(
  rows: readonly BudgetFigures[],
  subCategoryIds: readonly number[],
  categoryName: string,
): BudgetOverview {
  const topLevel = rows.filter(({ categoryId }) => !subCategoryIds.includes(categoryId));
  const netSpending = sum(topLevel.map((row) => row.netSpending));
  const budget = sum(rows.map((row) => row.budget));
  const standing = standingOf(netSpending, budget);
  return {
    type: 'summary',
    categoryId: OVERVIEW_ID,
    categoryName,
    netSpending,
    budget,
    budgetRemaining: standing.budgetRemaining,
    health: budget > 0 ? standing.health : 0,
    hasBudgetData: rows.length > 0,
  };
}

export function getBudgetStatusClass(health: number): string {
  if (health > 100) return 'over-budget';
  if (health === 0) return 'zero-budget';
  return health < 20 ? 'on-budget small-budget' : 'on-budget';
}

export function getBudgetStatusText(remainingAmount: number, remainingLabel: string, overBudgetLabel: string): string {
  return remainingAmount < 0 ? overBudgetLabel : remainingLabel;
}
