import { Injectable, inject } from '@angular/core';
import { date, lenient, list, number, optional, record, text } from '@common/shape';
import { memberValue } from '@common/signInPeriod';
import { MemberSdkAdapter } from '@core/services/memberSdkAdapter';
import { BudgetOverview, overviewOf } from './budgetRules';
import { ANALYSED_TYPES } from './CategoryService';
import { Moment, getFromDateEndDate, monthOf } from './timeFrameHelper';
import { UtilitiesService } from './UtilitiesService';

/** One category in one month. */
const hostRow = record({
  date,
  categoryId: number,
  netSpending: number,
  budget: optional(number, 0),
  /** "default" for a budget that the host has proposed. */
  budgetType: optional(text, ''),
  budgetRemaining: number,
  /** The host's division by a budget of 0 may give anything. */
  health: lenient(number),
});
export type BudgetRow = ReturnType<typeof withHealth>;

/** Without a budget any spending is too much: it is measured against one dollar. */
function withHealth(row: ReturnType<typeof hostRow>) {
  const { netSpending, budget, health = (netSpending / budget) * 100 } = row;
  return { ...row, health: budget === 0 ? netSpending * 100 : health };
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

/** This month's budgets. It holds the last answer, which a write leaves as it is. */
@Injectable({ providedIn: 'root' })
export class BudgetService {
  private readonly $sdkAdapter = inject(MemberSdkAdapter);
  private readonly UtilitiesService = inject(UtilitiesService);
  private readonly rows = memberValue<readonly BudgetRow[]>([]);

  async get(requestParams: { categoryType?: number } = {}): Promise<BudgetRow[]> {
    const asked = { ...WHAT_IS_ASKED, ...getFromDateEndDate('this-month'), ...requestParams };
    const query = this.UtilitiesService.addAccountIdOrGroupIdTo(asked);
    const answer = await this.$sdkAdapter.callSDKGet('pfmSpendingBudgetList', { query }).then(list(hostRow));
    const rows = answer.map(withHealth);
    this.rows.set(rows.filter(({ netSpending, budget }) => netSpending !== 0 || budget !== 0));
    return rows;
  }

  /** The most strained budget first. */
  getMonthBudget(moment: Moment): BudgetRow[] {
    return this.rows()
      .filter((row) => monthOf(row.date) === monthOf(moment))
      .sort((a, b) => b.health - a.health);
  }

  getMonthBudgetOverview(moment: Moment, subCategoryIds: readonly number[], label: string): BudgetOverview {
    return overviewOf(this.getMonthBudget(moment), subCategoryIds, label);
  }

  add(query: BudgetChange): Promise<unknown> {
    return this.$sdkAdapter.callSDKPost('pfmBudget', { query });
  }

  update(query: BudgetChange): Promise<unknown> {
    return this.$sdkAdapter.callSDKUpdate('pfmBudget', { query });
  }

  delete(query: BudgetKey): Promise<unknown> {
    return this.$sdkAdapter.callSDKDelete('pfmBudget', { query });
  }
}
