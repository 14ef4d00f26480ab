import { Injectable, inject } from '@angular/core';
import { LocalStorage } from '@core/services/localStorage';
import {
  CategoryService,
  SpendingService,
  UserPreferencesService,
  getFromDateEndDate,
} from '@features/spending/nuv-SpendingServices';
import { QuickviewCategory } from './quickviewData';

const MOST_PERCENT = 9999;

/** On what the member spends most, in the time frame last chosen on the spending screens. */
@Injectable({ providedIn: 'root' })
export class TopCategories {
  private readonly SpendingService = inject(SpendingService);
  private readonly CategoryService = inject(CategoryService);
  private readonly UserPreferencesService = inject(UserPreferencesService);
  private readonly $localStorage = inject(LocalStorage);

  async read(): Promise<readonly QuickviewCategory[]> {
    const timeFrame = getFromDateEndDate(this.$localStorage.get('timeFrame'));
    await Promise.all([
      this.SpendingService.get(timeFrame),
      this.CategoryService.get(),
      this.UserPreferencesService.get(),
    ]);
    const included = this.UserPreferencesService.getValueByPrefName('spending-analysis-config-list');
    return this.SpendingService.getTopCategories(included).map(({ categoryId, health = 0, netSpending }) => ({
      categoryId,
      name: this.CategoryService.getCateNameById(categoryId),
      percent: Math.round(Math.min(MOST_PERCENT, Math.max(0, health))),
      amount: netSpending,
    }));
  }
}
