import { Injectable, inject } from '@angular/core';
import { memberValue, signInTest } from '@common/signInPeriod';
import { SdkAdapter } from '@core/services/sdkAdapter';

export interface SpendingCategory {
  readonly categoryId: number;
  /** As the member calls it. */
  readonly name: string;
  /** As the host calls it. */
  readonly nameDefault: string;
  /** 1 uncategorised, 2 income, 3 spending, 4 transfer, 5 deferred compensation */
  readonly categoryTypeId: number;
  readonly parentCategoryId?: number;
}

/** The categories of spending. It holds the last answer. */
@Injectable({ providedIn: 'root' })
export class CategoryService {
  private readonly $sdkAdapter = inject(SdkAdapter);
  private readonly categories = memberValue<readonly SpendingCategory[]>([]);

  async get(): Promise<readonly SpendingCategory[]> {
    const stillSameSignIn = signInTest();
    const categories = await this.$sdkAdapter.callSDKGet<SpendingCategory[]>('pfmCategories');
    if (stillSameSignIn()) this.categories.set(categories);
    return categories;
  }

  getCateNameById(id: number): string | null {
    return this.categories().find(({ categoryId }) => categoryId === id)?.name ?? null;
  }
}
