/*
 * Translates between the member's choices and the stored keys behind them. An empty text stands
 * for no choice, so a choice is cleared by writing over it. UtilitiesService takes the account or
 * group for its requests from here.
 */
import { Injectable, inject } from '@angular/core';
import { LocalStorage } from '@core/services/localStorage';
import { TimeFrameDates, getFromDateEndDate } from './timeFrameHelper';

export const ALL_ACCOUNTS = 'all';

/** What the member has chosen to look at. It lives in the web view's storage alone, where home reads it too. */
@Injectable({ providedIn: 'root' })
export class RememberedSelection {
  private readonly $localStorage = inject(LocalStorage);

  timeFrame(): string | undefined {
    return this.$localStorage.get('timeFrame');
  }

  dates(): TimeFrameDates {
    return getFromDateEndDate(this.timeFrame());
  }

  accountId(): string | undefined {
    return this.$localStorage.get('accountId');
  }

  /** Nothing for all accounts. */
  groupId(): string | undefined {
    const groupId = this.$localStorage.get('groupId');
    return groupId === ALL_ACCOUNTS ? undefined : groupId;
  }

  budgetCategoryId(): number | undefined {
    // The empty text left by chooseBudgetCategory(undefined) parses to NaN and so reads as no
    // category, while an id of 0 is kept.
    const categoryId = parseInt(this.$localStorage.get('budgetTransactionsCategoryId', ''), 10);
    return Number.isNaN(categoryId) ? undefined : categoryId;
  }

  chooseTimeFrame(key: string): void {
    this.$localStorage.set('timeFrame', key);
  }

  /**
   * Writes both keys each time, so that choosing group 7 also clears an account chosen before.
   * Otherwise that account would still win, as UtilitiesService looks at it first.
   */
  chooseAccounts({ accountId = '', groupId = '' }: { accountId?: string; groupId?: string | number }): void {
    this.$localStorage.set('accountId', accountId);
    this.$localStorage.set('groupId', groupId);
  }

  chooseBudgetCategory(categoryId: number | undefined): void {
    this.$localStorage.set('budgetTransactionsCategoryId', categoryId ?? '');
  }

  /** This month, of all accounts. */
  reset(): void {
    this.chooseTimeFrame('this-month');
    this.chooseAccounts({});
  }
}
