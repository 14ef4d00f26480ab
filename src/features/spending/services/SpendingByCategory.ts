import { Injectable, inject } from '@angular/core';
import { CategoryService } from './CategoryService';
import { RememberedSelection } from './rememberedSelection';
import { SpendingService, SummaryRow } from './SpendingService';
import { UserPreferencesService } from './UserPreferencesService';

export interface CategorySpending {
  /** The largest first. */
  readonly rows: readonly SummaryRow[];
  readonly total: number;
}

/** The spending of the remembered time frame and accounts, in the categories that the member has included. */
@Injectable({ providedIn: 'root' })
export class SpendingByCategory {
  private readonly SpendingService = inject(SpendingService);
  private readonly CategoryService = inject(CategoryService);
  private readonly UserPreferencesService = inject(UserPreferencesService);
  private readonly selection = inject(RememberedSelection);

  /** Afterwards the category service knows the names. */
  async read(): Promise<CategorySpending> {
    const [summary] = await Promise.all([
      this.SpendingService.get(this.selection.dates()),
      this.CategoryService.get(),
      this.UserPreferencesService.get(),
    ]);
    const included = this.UserPreferencesService.getValueByPrefName('spending-analysis-config-list');
    return {
      rows: this.SpendingService.getTopCategories(included, summary),
      total: this.SpendingService.getTotalNetSpending(included, summary),
    };
  }
}
