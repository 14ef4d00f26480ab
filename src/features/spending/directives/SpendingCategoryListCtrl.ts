/*
 * Reads the spending by category once, turns each row into what the template draws, and keeps at
 * most one row open. A tap and a moved transaction both go through the shared row state, which
 * reports the open category to the pie on a timer. Reopening after a move runs from the loader's
 * answer, because the entries must be there before a row can open. A rename made elsewhere is
 * patched into the loaded entries without another request.
 */
import { Component, OnInit, computed, inject, input, numberAttribute, output } from '@angular/core';
import { loadable } from '@common/loadable';
import { currencyText } from '@common/money';
import { whileAlive } from '@common/nuvEvents';
import { NuvIcon } from '@core/directives/nuvIcon';
import { NuvListState } from '@core/directives/nuvListState';
import { CategoryService } from '../services/CategoryService';
import { getColorbyIndex } from '../services/chartColors';
import { RememberedSelection } from '../services/rememberedSelection';
import { SpendingByCategory } from '../services/SpendingByCategory';
import { CategoryRenamed } from '../services/spendingEvents';
import { spendingTexts } from '../services/spendingTexts';
import { TransactionDetailsService } from '../services/TransactionDetailsService';
import { categoryQuery } from '../services/TransactionService';
import { UtilitiesService } from '../services/UtilitiesService';
import { openRow } from './openRow';
import { SpendingSelectedCategoryTransListCtrl } from './SpendingSelectedCategoryTransListCtrl';

/** The slice of a category that opens by itself follows once the member has seen the pie whole. */
const SLICE_DELAY_MS = 1300;

/** The categories with their spending, the largest first: a legend of the pie, or rows that open their transactions. */
@Component({
  selector: 'zq-m-spending-category-list',
  templateUrl: './html/zq-m-spending-category-list.html',
  styleUrls: ['./html/opening-rows.css', './html/zq-m-spending-category-list.css'],
  imports: [NuvIcon, NuvListState, SpendingSelectedCategoryTransListCtrl],
})
export class SpendingCategoryListCtrl implements OnInit {
  private readonly spendingByCategory = inject(SpendingByCategory);
  private readonly CategoryService = inject(CategoryService);
  private readonly TransactionDetailsService = inject(TransactionDetailsService);
  private readonly UtilitiesService = inject(UtilitiesService);
  private readonly dates = inject(RememberedSelection).dates();

  /**
   * By default the slice for the template runs to Infinity and takes every row. A text that is no
   * number becomes NaN, and then the slice is empty.
   */
  readonly numberOfCategory = input(Infinity, { transform: numberAttribute });
  readonly onClickLoadTransaction = input<'enable'>();
  /** The category that is open now, for the pie. */
  readonly talkToOne = output<number | undefined>();

  readonly texts = spendingTexts();
  readonly currencyText = currencyText;
  readonly entries = loadable(() => this.readEntries(), {
    answered: () => this.reopenChangedCategory(),
  });
  readonly shown = computed(() => this.entries.value()?.slice(0, this.numberOfCategory()));
  readonly open = openRow<number>((categoryId) => this.talkToOne.emit(categoryId));

  constructor() {
    whileAlive('categoryNameRenamed', (renamed) => this.showNewName(renamed));
  }

  ngOnInit(): void {
    void this.entries.load();
  }

  tap(categoryId: number, row: HTMLElement): void {
    // Toggle first, then announce: the report reads the open key when its timer fires, so a second
    // tap on category 2 reports undefined.
    this.open.toggle(categoryId, row);
    this.open.announce(0);
  }

  scrollToOpenRow(): void {
    const categoryId = this.open.key();
    // The check is against undefined and not for truthiness, so an open category with the id 0
    // would count too.
    if (categoryId !== undefined) this.UtilitiesService.scrollToSeletedElement(this.rowId(categoryId), true);
  }

  rowId(categoryId: number): string {
    return `zq-spending-category-list-category${categoryId}`;
  }

  private async readEntries() {
    const { rows } = await this.spendingByCategory.read();
    // The colour goes by the position among all rows, whereas the pie counts only rows above zero.
    // The two agree as long as the rows at or below zero come last.
    return rows.map(({ categoryId, netSpending }, position) => ({
      categoryId,
      netSpending,
      name: this.CategoryService.getCateNameById(categoryId),
      color: getColorbyIndex(position),
      query: categoryQuery(categoryId, this.dates),
    }));
  }

  /** Shows the member where the transaction has gone that they moved. */
  private reopenChangedCategory(): void {
    const movedTo = this.TransactionDetailsService.getCategoryId();
    const isChanged = this.TransactionDetailsService.isCategoryChanged();
    // A list that serves as a legend opens nothing, and neither does one that no move preceded.
    if (!this.onClickLoadTransaction() || !isChanged || movedTo === undefined) return;
    // A move into a subcategory opens the row of its parent; without a parent, the category itself
    // is meant.
    const topLevel = this.CategoryService.getParentCategoryId(movedTo) || movedTo;
    this.open.toggle(topLevel);
    this.open.announce(SLICE_DELAY_MS);
    this.scrollToOpenRow();
  }

  private showNewName({ categoryId, categoryName: name }: CategoryRenamed): void {
    // Entries with another id keep their identity, and a list that has not loaded yet stays
    // undefined.
    this.entries.value.update((all) => all?.map((one) => (one.categoryId === categoryId ? { ...one, name } : one)));
  }
}
