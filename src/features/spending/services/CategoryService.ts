import { Injectable, inject } from '@angular/core';
import { list, number, optional, record, text } from '@common/shape';
import { memberValue, signInTest } from '@common/signInPeriod';
import { SdkAdapter } from '@core/services/sdkAdapter';

/** `name` is what the member calls it. */
const category = record({ categoryId: number, name: optional(text) });
export type SpendingCategory = ReturnType<typeof category>;

/** The categories of spending. It holds the last answer. */
@Injectable({ providedIn: 'root' })
export class CategoryService {
  private readonly $sdkAdapter = inject(SdkAdapter);
  private readonly categories = memberValue<readonly SpendingCategory[]>([]);

  async get(): Promise<readonly SpendingCategory[]> {
    const stillSameSignIn = signInTest();
    const categories = await this.$sdkAdapter.callSDKGet('pfmCategories').then(list(category));
    if (stillSameSignIn()) this.categories.set(categories);
    return categories;
  }

  getCateNameById(id: number): string | null {
    return this.categories().find(({ categoryId }) => categoryId === id)?.name ?? null;
  }
}
