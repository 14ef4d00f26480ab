import { Injectable, inject } from '@angular/core';
import { date, list, number, optional, record, shownText } from '@common/shape';
import { MemberSdkAdapter } from '@core/services/memberSdkAdapter';
import { RefusedWrites } from '@core/services/refusedWrites';
import { BudgetOverview, overviewOf, standingOf } from './budgetRules';
import { ANALYSED_TYPES, CATEGORY_TYPE } from './CategoryService';
import { withNetSpending } from './netSpending';
import { Moment, getFromDateEndDate, monthOf } from './timeFrameHelper';
import { UtilitiesService } from './UtilitiesService';

/** The type of a budget that the host has proposed; the member has set none. */
export const PROPOSED = 'default';

/** One category in one month. */
const hostRow = withNetSpending(
  record({
    date,
    categoryId: number,
    budget: optional(number, 0),
    budgetType: shownText,
  }),
);
export type BudgetRow = ReturnType<typeof withStanding>;

/** Without a budget any spending is too much: it is measured against one dollar. */
function withStanding(row: ReturnType<typeof hostRow>) {
  const { netSpending, budget } = row;
  const standing = standingOf(netSpending, budget);
  return { ...row, ...standing, health: budget === 0 ? netSpending * 100 : standing.health };
}

/** A budget belongs to all accounts or to a group, never to one account. */
export interface BudgetKey {
  readonly categoryId: number;
  readonly groupId?: string;
}
export type BudgetChange = BudgetKey & { readonly budgeted: number };

const WHAT_IS_ASKED = {
  showSubCategories: false,
  includeBudgetData: true,
  grouping: 'monthly',
  categoryType: ANALYSED_TYPES,
};

/** This month's budgets. Nothing is kept: groups have budgets of their own, and each screen goes on with its own answer. */
@Injectable({ providedIn: 'root' })
export class BudgetService {
  private readonly $sdkAdapter = inject(MemberSdkAdapter);
  private readonly refusedWrites = inject(RefusedWrites);
  private readonly UtilitiesService = inject(UtilitiesService);

  async get(requestParams: { categoryType?: number } = {}): Promise<BudgetRow[]> {
    const asked = { ...WHAT_IS_ASKED, ...getFromDateEndDate('this-month'), ...requestParams };
    const query = this.UtilitiesService.addAccountIdOrGroupIdTo(asked);
    const answer = await this.$sdkAdapter.callSDKGet('pfmSpendingBudgetList', { query }).then(list(hostRow));
    return answer.map(withStanding);
  }

  /** Whether the host holds a budget of the member's own for the category, beyond what it proposes itself. To be asked before a change. */
  async isSet(categoryId: number): Promise<boolean> {
    const rows = await this.refusedWrites.followQuestion(this.get({ categoryType: CATEGORY_TYPE.spending }));
    return rows.some((row) => row.categoryId === categoryId && row.budgetType !== PROPOSED);
  }

  /** The most strained budget first, and none without a budget and spending. */
  getMonthBudget(moment: Moment, rows: readonly BudgetRow[]): BudgetRow[] {
    return rows
      .filter(({ netSpending, budget }) => netSpending !== 0 || budget !== 0)
      .filter((row) => monthOf(row.date) === monthOf(moment))
      .sort((a, b) => b.health - a.health);
  }

  getMonthBudgetOverview(
    moment: Moment,
    subCategoryIds: readonly number[],
    label: string,
    rows: readonly BudgetRow[],
  ): BudgetOverview {
    return overviewOf(this.getMonthBudget(moment, rows), subCategoryIds, label);
  }

  add(query: BudgetChange): Promise<unknown> {
    return this.$sdkAdapter.repeatable.callSDKPost('pfmBudget', { query });
  }

  update(query: BudgetChange): Promise<unknown> {
    return this.$sdkAdapter.repeatable.callSDKUpdate('pfmBudget', { query });
  }

  delete(query: BudgetKey): Promise<unknown> {
    return this.$sdkAdapter.repeatable.callSDKDelete('pfmBudget', { query });
  }
}
