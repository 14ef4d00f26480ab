/*
 * Loads the transactions for one query, groups them by day and hands them to the template in
 * blocks that appear one after another. The days are the single source: blocks, drawn blocks and
 * the length check are all computed from them. Edits of a description or a category name that are
 * broadcast elsewhere are written into the loaded days, so the list follows without a new request.
 * A tapped transaction is handed to the details screen through a shared service.
 */
import { Component, OnInit, computed, effect, inject, input, signal } from '@angular/core';
import { filledText } from '@common/filledText';
import { loadable } from '@common/loadable';
import { whileAlive } from '@common/nuvEvents';
import { NuvListState } from '@core/directives/nuvListState';
import { StateService } from '@uirouter/core';
import { ANALYSED_TYPES, CategoryService } from '../services/CategoryService';
import { CategoryRenamed, DescriptionChanged } from '../services/spendingEvents';
import { spendingTexts } from '../services/spendingTexts';
import { getMonthYear } from '../services/timeFrameHelper';
import { TransactionDetailsService } from '../services/TransactionDetailsService';
import {
  AccountTransaction,
  TransactionQuery,
  TransactionService,
  TransactionsByDate,
  formatData,
  getTransactionMapGroupByDate,
} from '../services/TransactionService';
import { TransactionLines, inBlocks } from './transactionLines';

/** A list of more blocks than this lays out only those in sight. */
const FEW_BLOCKS = 4;

/** The transactions of a category or of a month, day by day. It loads once, when its row opens. */
@Component({
  selector: 'zq-m-spending-selected-category-trans-list',
  templateUrl: './html/zq-m-spending-selected-category-trans-list.html',
  styles: 'nuv-list-state { padding: var(--s3); }',
  imports: [NuvListState, TransactionLines],
})
export class SpendingSelectedCategoryTransListCtrl implements OnInit {
  private readonly TransactionService = inject(TransactionService);
  private readonly TransactionDetailsService = inject(TransactionDetailsService);
  private readonly CategoryService = inject(CategoryService);
  private readonly $state = inject(StateService);

  /**
   * A required input throws when it is read before it is set, so loading waits for ngOnInit.
   */
  readonly queryObj = input.required<TransactionQuery>();

  readonly texts = spendingTexts();
  readonly days = loadable(() => this.readDays());
  readonly noTransactions = computed(() =>
    filledText(this.texts, 'NoTransaction.Message', getMonthYear(this.queryObj().fromDate)),
  );

  private readonly blocks = computed(() => inBlocks(this.days.value() ?? []));
  /**
   * The first block is drawn at once. The count only grows, so an edit of the days does not start
   * the drawing over.
   */
  private readonly drawnCount = signal(1);
  readonly drawnBlocks = computed(() => this.blocks().slice(0, this.drawnCount()));
  readonly isLong = computed(() => this.blocks().length > FEW_BLOCKS);

  constructor() {
    // A thousand rows at once would hold up the page, so each block waits for the one before it.
    effect((onCleanup) => {
      // With 100 transactions there are 3 blocks: the count goes 1, 2, 3 and then stops here. An
      // empty list stops at once, as 1 is more than 0.
      if (this.drawnCount() >= this.blocks().length) return;
      // Raising the count runs this effect again, which sets the timer for the next block.
      const next = setTimeout(() => this.drawnCount.update((count) => count + 1));
      // Cancels the pending step when the blocks change or the list is destroyed, so that two
      // timers never run side by side.
      onCleanup(() => clearTimeout(next));
    });
    whileAlive('updateTransactonDesc', (changed) => this.showNewDescription(changed));
    whileAlive('categoryNameRenamed', (renamed) => this.showNewName(renamed));
  }

  ngOnInit(): void {
    void this.days.load();
  }

  openDetails(transaction: AccountTransaction): void {
    // The service must hold the transaction before the state changes, since the move itself
    // carries no parameters.
    this.TransactionDetailsService.set(transaction);
    this.$state.go('app.spending.transactionDetails');
  }

  private async readDays(): Promise<TransactionsByDate> {
    const [transactions, categories] = await Promise.all([
      this.TransactionService.get(this.queryObj()),
      this.CategoryService.get(),
    ]);
    // Comes after the await, when the categories have been answered. Should either request fail,
    // the whole load fails.
    const analysed = this.CategoryService.getCategoryIdsByTypeIds(ANALYSED_TYPES);
    return getTransactionMapGroupByDate(formatData(transactions, categories), analysed);
  }

  private showNewDescription({ transactionId, date, fullDescription }: DescriptionChanged): void {
    // The day is looked up first, so an equal transactionId on another date is left alone.
    const day = this.days.value()?.find((listed) => listed.date === date);
    const edited = day?.transactions.find((listed) => listed.transactionId === transactionId);
    // Only a transaction that already had a cheque description gets the new one there; otherwise
    // the empty value stays.
    const chequeDescription = edited?.chequeDescription && fullDescription;
    // Matches by identity. If nothing was found, edited is undefined and no transaction changes.
    this.change((listed) => listed === edited, {
      fullDescription,
      userDescription: fullDescription,
      chequeDescription,
    });
  }

  private showNewName({ categoryId, categoryName }: CategoryRenamed): void {
    this.change((listed) => listed.categoryId === categoryId, { categoryName });
  }

  private change(isMeant: (listed: AccountTransaction) => boolean, changes: Partial<AccountTransaction>): void {
    // Copies instead of mutating, because a signal takes the same object for no change.
    const changed = (listed: AccountTransaction) => (isMeant(listed) ? { ...listed, ...changes } : listed);
    this.days.value.update((days) => days?.map((day) => ({ ...day, transactions: day.transactions.map(changed) })));
  }
}
