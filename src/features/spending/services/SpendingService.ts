import { Injectable, inject } from '@angular/core';
import { lenient, list, number, record } from '@common/shape';
import { memberValue } from '@common/signInPeriod';
import { sum } from '@common/sum';
import { MemberSdkAdapter } from '@core/services/memberSdkAdapter';
import { ANALYSED_TYPES } from './CategoryService';
import { withNetSpending } from './netSpending';
import { TimeFrameDates } from './timeFrameHelper';
import { UtilitiesService } from './UtilitiesService';

/** One category of the spending summary; amounts in dollars. */
const summaryRow = withNetSpending(
  record({
    categoryId: number,
    /** How much of the category's budget is spent, in percent. */
    health: lenient(number),
  }),
);
export type SummaryRow = ReturnType<typeof summaryRow>;

const spendingSummary = record({ topList: list(summaryRow) });
export type SpendingSummary = ReturnType<typeof spendingSummary>;

const WHAT_IS_ASKED = {
  showSubCategories: false,
  includeBudgetData: true,
  grouping: 'monthly',
  categoryType: ANALYSED_TYPES,
  top: 0,
};

/** The member's spending by category. It holds the last answer. Included ids are separated by commas; an empty text stands for all. */
@Injectable({ providedIn: 'root' })
export class SpendingService {
  private readonly $sdkAdapter = inject(MemberSdkAdapter);
  private readonly UtilitiesService = inject(UtilitiesService);
  private readonly topList = memberValue<readonly SummaryRow[]>([]);

  async get(requestParams: TimeFrameDates): Promise<SpendingSummary> {
    const query = this.UtilitiesService.addAccountIdOrGroupIdTo({ ...WHAT_IS_ASKED, ...requestParams });
    const summary = await this.$sdkAdapter.callSDKGet('pfmSpendingSummary', { query }).then(spendingSummary);
    this.topList.set(summary.topList);
    return summary;
  }

  /** The categories with any spending, the largest first. */
  getTopCategories(includedCategoryIds: string): SummaryRow[] {
    return this.rowsOf(includedCategoryIds)
      .filter(({ spent, credit, netSpending }) => (spent > 0 || credit > 0) && netSpending !== 0)
      .sort((a, b) => b.netSpending - a.netSpending);
  }

  getTotalNetSpending(includedCategoryIds: string): number {
    return sum(this.rowsOf(includedCategoryIds).map(({ netSpending }) => netSpending));
  }

  private rowsOf(includedCategoryIds: string): SummaryRow[] {
    const included = includedCategoryIds.split(',');
    return this.topList().filter(({ categoryId }) => !includedCategoryIds || included.includes(String(categoryId)));
  }
}
