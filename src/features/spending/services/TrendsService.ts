/*
 * Asks the host for amounts spent and credited by day or by month. The caller gives the dates and
 * the grouping, and the remembered selection supplies the account or group.
 */
import { Injectable, inject } from '@angular/core';
import { date, list, number, optional, record } from '@common/shape';
import { MemberSdkAdapter } from '@core/services/memberSdkAdapter';
import { ANALYSED_TYPES } from './CategoryService';
import { TimeFrameDates } from './timeFrameHelper';
import { UtilitiesService } from './UtilitiesService';

/** One category on one day, or in one month. */
const trendRow = record({ date, spent: optional(number, 0), credit: optional(number, 0) });
export type TrendRow = ReturnType<typeof trendRow>;

const WHAT_IS_ASKED = { showSubCategories: false, includeBudgetData: false, categoryType: ANALYSED_TYPES };

/** The member's spending over time. */
@Injectable({ providedIn: 'root' })
export class TrendsService {
  private readonly $sdkAdapter = inject(MemberSdkAdapter);
  private readonly UtilitiesService = inject(UtilitiesService);

  get(requestParams: TimeFrameDates & { readonly grouping: 'daily' | 'monthly' }): Promise<TrendRow[]> {
    // The spread makes a new object. addAccountIdOrGroupIdTo deletes and sets keys on the very
    // object it is given, which must not be the shared constant.
    const query = this.UtilitiesService.addAccountIdOrGroupIdTo({ ...WHAT_IS_ASKED, ...requestParams });
    return this.$sdkAdapter.callSDKGet('pfmSpendingBudgetList', { query }).then(list(trendRow));
  }
}
