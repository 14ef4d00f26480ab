import { Injectable } from '@angular/core';
import { memberValue } from '@common/signInPeriod';

interface ChosenCategory {
  readonly categoryId: number;
  readonly categoryName: string;
  readonly nameDefault: string;
  readonly parentId?: number;
}

export interface CategoryUnderEdit extends ChosenCategory {
  /** The member has renamed one of the host's own categories before. */
  readonly showNameDefault: boolean;
}

/** The category that the member is about to rename. */
@Injectable({ providedIn: 'root' })
export class ManageCategoryService {
  private readonly category = memberValue<CategoryUnderEdit | undefined>(undefined);

  readonly get = this.category.asReadonly();

  set(chosen: ChosenCategory): void {
    const isSubcategory = Boolean(chosen.parentId);
    this.category.set({ ...chosen, showNameDefault: !isSubcategory && chosen.categoryName !== chosen.nameDefault });
  }
}
