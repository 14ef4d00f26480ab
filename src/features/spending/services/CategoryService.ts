/*
 * Reads the member's categories from the host, holds one list of them in memory and answers
 * lookups by id, type and parent from that list. The lookups are synchronous and find nothing
 * until a get() has filled the list. A rename goes to the host first and is then applied to the
 * held list, so no new read is needed.
 */
import { Injectable, inject } from '@angular/core';
import { answersInOrder } from '@common/answersInOrder';
import { number, optional, record, rows, shownText } from '@common/shape';
import { memberValue } from '@common/signInPeriod';
import { MemberSdkAdapter } from '@core/services/memberSdkAdapter';
import { CategoryRenamed } from './spendingEvents';

export const CATEGORY_TYPE = { uncategorised: 1, income: 2, spending: 3, transfer: 4, deferredCompensation: 5 };

/**
 * A category without a type becomes uncategorised (1) and therefore counts among ANALYSED_TYPES;
 * one without a parent gets 0 and is top-level.
 */
const category = record({
  categoryId: number,
  /** As the member calls it. */
  name: shownText,
  /** As the host calls it. */
  nameDefault: shownText,
  categoryTypeId: optional(number, CATEGORY_TYPE.uncategorised),
  /** Above 0 for a subcategory. */
  parentCategoryId: optional(number, 0),
});
export type SpendingCategory = ReturnType<typeof category>;

/** What counts as spending. */
export const ANALYSED_TYPES = [CATEGORY_TYPE.uncategorised, CATEGORY_TYPE.spending];

/** The categories of spending. It holds the last answer. */
@Injectable({ providedIn: 'root' })
export class CategoryService {
  private readonly $sdkAdapter = inject(MemberSdkAdapter);
  private readonly categories = memberValue<readonly SpendingCategory[]>([]);
  private readonly order = answersInOrder();

  readonly getAllSpendingCategories = this.categories.asReadonly();

  async get(): Promise<readonly SpendingCategory[]> {
    const isNewest = this.order.ask();
    const categories = await this.$sdkAdapter.callSDKGet('pfmCategories').then(rows(category));
    // With overlapping reads, an answer that is no longer the newest is not held, yet its caller
    // still receives it. The returned list can therefore differ from getAllSpendingCategories.
    if (isNewest()) this.categories.set(categories);
    return categories;
  }

  async update({ categoryId, categoryName: name }: CategoryRenamed): Promise<void> {
    await this.$sdkAdapter.repeatable.callSDKUpdate('pfmCategories', { query: { categoryId, name } });
    this.order.changed();
    // Reached only once the host has accepted the write; a refusal rejects above and leaves the
    // old name held. nameDefault stays as it was, and an id that is not held changes nothing.
    this.categories.update((all) => all.map((held) => (held.categoryId === categoryId ? { ...held, name } : held)));
  }

  getCateNameById(id: number): string | null {
    return this.find(id)?.name ?? null;
  }

  /** 0 for a top-level category. */
  getParentCategoryId(id: number): number | null {
    // The ?? keeps a parent of 0, so null means only that the id is not held.
    return this.find(id)?.parentCategoryId ?? null;
  }

  getSubcategoryIds(): number[] {
    return this.idsOf(({ parentCategoryId }) => parentCategoryId > 0);
  }

  getCategoryIdsByTypeIds(categoryTypeIds: readonly number[]): number[] {
    return this.idsOf(({ categoryTypeId }) => categoryTypeIds.some((typeId) => typeId === categoryTypeId));
  }

  private find(id: number): SpendingCategory | undefined {
    return this.categories().find(({ categoryId }) => categoryId === id);
  }

  private idsOf(isWanted: (category: SpendingCategory) => boolean): number[] {
    const wanted = this.categories().filter(isWanted);
    return wanted.map(({ categoryId }) => categoryId);
  }
}
