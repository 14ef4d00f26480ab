/*
 * Loads the budgets and turns this month's into bars: a single overview row, or the category rows
 * that showCategory asks for. The same rows go to the template and, with their load status, to the
 * parent as a report. Names and subcategory ids come from CategoryService, so both services must
 * have answered before a row is built. Opening a row remembers its category for the budget screen.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, OnInit, booleanAttribute, effect, inject, input, output } from '@angular/core';
import { loadable } from '@common/loadable';
import { currencyText } from '@common/money';
import { isPartial } from '@common/shape';
import { NuvIcon } from '@core/directives/nuvIcon';
import { StateService } from '@uirouter/core';
import { BudgetFigures, OVERVIEW_ID, getBudgetStatusClass, getBudgetStatusText } from '../services/budgetRules';
import { BudgetRow, BudgetService } from '../services/BudgetService';
import { CATEGORY_TYPE, CategoryService } from '../services/CategoryService';
import { LoadStatus, loadStatusOf } from '../services/loadStatus';
import { RememberedSelection } from '../services/rememberedSelection';
import { spendingTexts } from '../services/spendingTexts';

/**
 * budgetType may be missing; the budget screen then words the budget as a custom one.
 */
export type BudgetBar = BudgetFigures & { readonly categoryName: string; readonly budgetType?: string };

export interface BudgetReport {
  readonly status: LoadStatus;
  /** The rows shown. */
  readonly data?: readonly BudgetBar[];
}

/** This month's spending against its budgets, as bars: of all categories together, of each, or of one. */
@Component({
  selector: 'zq-m-spending-budget-item',
  templateUrl: './html/zq-m-spending-budget-item.html',
  styleUrl: './html/zq-m-spending-budget-item.css',
  imports: [NgTemplateOutlet, NuvIcon],
})
export class SpendingBudgetItemCtrl implements OnInit {
  private readonly BudgetService = inject(BudgetService);
  private readonly CategoryService = inject(CategoryService);
  private readonly selection = inject(RememberedSelection);
  private readonly $state = inject(StateService);

  readonly showOverview = input(false, { transform: booleanAttribute });
  /** With "all", each row leads to its budget. */
  readonly showCategory = input<'all' | number>();
  readonly BudgetDataLoadStatus = output<BudgetReport>();

  readonly texts = spendingTexts();
  readonly currencyText = currencyText;
  readonly statusClass = getBudgetStatusClass;
  readonly rows = loadable(() => this.readRows());

  constructor() {
    // Reading status and rows within the effect makes it run again when they change, so the parent
    // hears of loading and failure as well as of the rows.
    effect(() => this.BudgetDataLoadStatus.emit({ status: loadStatusOf(this.rows), data: this.rows.value() }));
  }

  ngOnInit(): void {
    // The inputs are not yet set in the constructor, and readRows depends on them.
    void this.rows.load();
  }

  /** "$12.50 remaining", "$3.00 over budget" */
  standing({ budgetRemaining }: BudgetBar): string {
    const [remaining, over] = [this.texts.get('Budgets.Remaining.Label'), this.texts.get('Budgets.OverBudget.Label')];
    // The sign is left to the words: -3 gives "$3.00" with the label for over budget.
    return `${currencyText(Math.abs(budgetRemaining))} ${getBudgetStatusText(budgetRemaining, remaining, over)}`;
  }

  budgetLabel({ categoryId }: BudgetBar): string {
    return this.texts.get(
      categoryId === OVERVIEW_ID ? 'Budgets.Overview.YourBudgete.Label' : 'Budgets.YourBudgete.Label',
    );
  }

  filledPercent({ health }: BudgetBar): number {
    // Keeps the bar within its frame: a health of 130 fills 100 percent, -5 fills 0, and 42 stays
    // 42.
    return Math.min(100, Math.max(0, health));
  }

  openBudget({ categoryId }: BudgetBar): void {
    // Must come before the navigation, because the budget screen reads the category once, at its
    // creation.
    this.selection.chooseBudgetCategory(categoryId);
    this.$state.go('app.spending.budgetTransactions');
  }

  private async readRows(): Promise<BudgetBar[]> {
    const budgets = this.BudgetService.get({ categoryType: CATEGORY_TYPE.spending });
    // The budgets are already on their way, so both requests run side by side, and a failure of
    // either fails the rows. The categories are awaited only for the lookups that follow.
    const [rows] = await Promise.all([budgets, this.CategoryService.get()]);
    // The overview wins when both inputs are set.
    return this.showOverview() ? this.overviewRows(rows) : this.categoryRows(rows);
  }

  private overviewRows(rows: readonly BudgetRow[]): BudgetBar[] {
    const subCategoryIds = this.CategoryService.getSubcategoryIds();
    // The spending of an unknown subcategory would count twice.
    if (isPartial(subCategoryIds)) throw new Error('A category could not be read.');
    const label = this.texts.get('Budgets.Overview.Label');
    const overview = this.BudgetService.getMonthBudgetOverview(Date.now(), subCategoryIds, label, rows);
    // Without budget data there is no row at all, so the parent gets an empty list and not a bar
    // of zeros.
    return overview.hasBudgetData ? [overview] : [];
  }

  private categoryRows(rows: readonly BudgetRow[]): BudgetBar[] {
    const wanted = this.showCategory();
    // With showCategory unset no row matches and the list is empty; with 12 only category 12
    // stays. Each row is copied before its name is added, which leaves the service's own rows
    // unchanged.
    return this.BudgetService.getMonthBudget(Date.now(), rows)
      .filter(({ categoryId }) => wanted === 'all' || wanted === categoryId)
      .map((row) => ({ ...row, categoryName: this.CategoryService.getCateNameById(row.categoryId) ?? '' }));
  }
}
