import { Injectable, inject } from '@angular/core';
import { lenient, list, number, record } from '@common/shape';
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

/**
 * The member's spending by category. Nothing is kept: screens ask about different accounts and times, and each goes on with
 * its own answer. Included ids are separated by commas; an empty text stands for all.
 */
@Injectable({ providedIn: 'root' })
export class SpendingService {
  private readonly $sdkAdapter = inject(MemberSdkAdapter);
  private readonly UtilitiesService = inject(UtilitiesService);

  get(requestParams: TimeFrameDates): Promise<SpendingSummary> {
    const query = this.UtilitiesService.addAccountIdOrGroupIdTo({ ...WHAT_IS_ASKED, ...requestParams });
    return this.$sdkAdapter.callSDKGet('pfmSpendingSummary', { query }).then(spendingSummary);
  }

  /** The categories with any spending, the largest first. */
  getTopCategories(includedCategoryIds: string, summary: SpendingSummary): SummaryRow[] {
    return rowsOf(includedCategoryIds, summary)
      .filter(({ spent, credit, netSpending }) => (spent > 0 || credit > 0) && netSpending !== 0)
      .sort((a, b) => b.netSpending - a.netSpending);
  }

  getTotalNetSpending(includedCategoryIds: string, summary: SpendingSummary): number {
    return sum(rowsOf(includedCategoryIds, summary).map(({ netSpending }) => netSpending));
  }
}

function rowsOf(includedCategoryIds: string, { topList }: SpendingSummary): SummaryRow[] {
  const included = includedCategoryIds.split(',');
  return topList.filter(({ categoryId }) => !includedCategoryIds || included.includes(String(categoryId)));
}
