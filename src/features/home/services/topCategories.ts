/*
 * Turns the rows of `SpendingByCategory` into the entries of the preview's spending list, keeping
 * their order and adding each category's name.
 */
import { Injectable, inject } from '@angular/core';
import { CategoryService, SpendingByCategory } from '@features/spending/nuv-SpendingServices';
import { QuickviewCategory } from './quickviewData';

const MOST_PERCENT = 9999;

/** On what the member spends most, in the time frame last chosen on the spending screens. */
@Injectable({ providedIn: 'root' })
export class TopCategories {
  private readonly spendingByCategory = inject(SpendingByCategory);
  private readonly CategoryService = inject(CategoryService);

  async read(): Promise<readonly QuickviewCategory[]> {
    const { rows } = await this.spendingByCategory.read();
    // A row without health keeps an undefined percent, so it cannot be mistaken for 0.
    return rows.map(({ categoryId, health, netSpending }) => ({
      categoryId,
      name: this.CategoryService.getCateNameById(categoryId),
      percent: health === undefined ? undefined : percentOf(health),
      amount: netSpending,
    }));
  }
}

/**
 * Limits first and rounds last: 87.6 gives 88, 12345 gives 9999 and -3 gives 0.
 */
function percentOf(health: number): number {
  return Math.round(Math.min(MOST_PERCENT, Math.max(0, health)));
}
