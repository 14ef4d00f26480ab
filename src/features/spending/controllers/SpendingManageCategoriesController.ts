/*
 * Lists the categories in groups and serves two ends. choose puts the picked category into the
 * held transaction and returns to it; sending it to the host is left to that screen. rename hands
 * the entry to ManageCategoryService and opens the renaming screen. A held transaction is
 * required, with the spending home as the fallback.
 */
import { Component, inject, signal } from '@angular/core';
import { loadable } from '@common/loadable';
import { onBack } from '@common/onBack';
import { oneAtATime } from '@common/oneAtATime';
import { NuvBar } from '@core/directives/nuvBar';
import { NuvIcon } from '@core/directives/nuvIcon';
import { NuvListState } from '@core/directives/nuvListState';
import { needs } from '@navigation/needs';
import { StateService } from '@uirouter/core';
import { CategoryEntry, categoryGroups } from '../services/categoryGroups';
import { CategoryService } from '../services/CategoryService';
import { ManageCategoryService } from '../services/ManageCategoryService';
import { returnAfresh } from '../services/returnAfresh';
import { spendingTexts } from '../services/spendingTexts';
import { TransactionDetailsService } from '../services/TransactionDetailsService';
import { UtilitiesService } from '../services/UtilitiesService';

/**
 * Passed to the scroll helper as its delay, in milliseconds.
 */
const SCROLL_DELAY_MS = 300;

/** All categories. The member picks one for the open transaction or, in edit mode, one to rename. */
@Component({
  selector: 'nuv-spending-manage-categories',
  templateUrl: '../html/spending-manage-categories.html',
  styleUrl: '../html/spending-manage-categories.css',
  imports: [NuvBar, NuvIcon, NuvListState],
})
export class SpendingManageCategoriesController {
  private readonly CategoryService = inject(CategoryService);
  private readonly ManageCategoryService = inject(ManageCategoryService);
  private readonly TransactionDetailsService = inject(TransactionDetailsService);
  private readonly UtilitiesService = inject(UtilitiesService);
  private readonly $state = inject(StateService);
  private readonly returnToTransaction = returnAfresh('app.spending.transactionDetails');

  readonly texts = spendingTexts();
  /**
   * Once the groups are answered, the row of the transaction's present category is scrolled to.
   */
  readonly groups = loadable(() => this.CategoryService.get().then(categoryGroups), {
    answered: () => this.scrollToChosen(),
  });
  readonly isEditMode = signal(false);

  readonly choose = oneAtATime(async ({ id, name }: CategoryEntry) => {
    // Picking the category already held does nothing, not even go back.
    if (id === this.chosenId()) return;
    // Id and name change together, so that the transaction never carries a new id with the old
    // name.
    this.TransactionDetailsService.updateTransactionData({ categoryId: id, categoryName: name });
    await this.returnToTransaction();
  });

  constructor() {
    needs(() => this.TransactionDetailsService.get(), 'app.spending.home');
    // Going back is given a handler that ends edit mode, with isEditMode itself as its condition.
    onBack(() => this.isEditMode.set(false), this.isEditMode);
    void this.groups.load();
  }

  /**
   * Asks the service on each call instead of keeping a copy, so the mark follows the held
   * transaction.
   */
  chosenId(): number | undefined {
    return this.TransactionDetailsService.getCategoryId();
  }

  rename({ id, name, nameDefault, parentId }: CategoryEntry): void {
    // Set before the navigation, because the renaming screen reads the category just once, while
    // it is being created.
    this.ManageCategoryService.set({ categoryId: id, categoryName: name, nameDefault, parentId });
    this.$state.go('app.spending.renameCategory');
  }

  private scrollToChosen(): void {
    // For category 12 the target is "category12", which has to match the name given in the
    // template.
    this.UtilitiesService.scrollToSeletedElement(`category${this.chosenId()}`, false, SCROLL_DELAY_MS);
  }
}
