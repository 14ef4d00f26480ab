/*
 * Puts the month's widgets behind a permission. Creating the screen clears the held transaction
 * details and asks for the permission. Once it is granted, and if the screen is still shown, the
 * remembered selection is reset before the answer is passed on. Spending, budgets and trends each
 * have a report of their own, so that the state of one does not hide that of the others.
 */
import { Component, inject } from '@angular/core';
import { filledText } from '@common/filledText';
import { loadable } from '@common/loadable';
import { onViewLoaded } from '@common/viewLoaded';
import { NuvBar } from '@core/directives/nuvBar';
import { NuvListState } from '@core/directives/nuvListState';
import { RichText } from '@core/directives/richText';
import { NuvTransition } from '@core/services/nuvTransition';
import { Screen } from '@navigation/screen';
import { ScreenLifecycle } from '@navigation/state';
import { SpendingBudgetItemCtrl } from '../directives/SpendingBudgetItemCtrl';
import { SpendingCategoryListCtrl } from '../directives/SpendingCategoryListCtrl';
import { SpendingPieChartCtrl } from '../directives/SpendingPieChartCtrl';
import { SpendingSubheadingCtrl } from '../directives/SpendingSubheadingCtrl';
import { SpendingTrendsChartCtrl } from '../directives/SpendingTrendsChartCtrl';
import { ZqMSpendingWidgetHeading } from '../directives/zqMSpendingWidgetHeading';
import { Reported } from '../services/loadStatus';
import { PermissionService } from '../services/PermissionService';
import { RememberedSelection } from '../services/rememberedSelection';
import { spendingTexts } from '../services/spendingTexts';
import { getMonthYear } from '../services/timeFrameHelper';
import { TransactionDetailsService } from '../services/TransactionDetailsService';

/** This month at a glance: spending, budgets and trends, each leading to its own screen. */
@Component({
  selector: 'nuv-spending-home',
  templateUrl: '../html/spending-home.html',
  styleUrls: ['../html/subheader.css', '../html/spending-home.css'],
  imports: [
    NuvBar,
    NuvListState,
    RichText,
    SpendingBudgetItemCtrl,
    SpendingCategoryListCtrl,
    SpendingPieChartCtrl,
    SpendingSubheadingCtrl,
    SpendingTrendsChartCtrl,
    ZqMSpendingWidgetHeading,
  ],
})
export class SpendingHomeController implements ScreenLifecycle {
  private readonly PermissionService = inject(PermissionService);
  private readonly selection = inject(RememberedSelection);
  private readonly nuvTransition = inject(NuvTransition);
  private readonly screen = inject(Screen);

  readonly texts = spendingTexts();
  readonly serviceError = this.texts.get('ServiceError.Message');
  /**
   * This message and the next name the current month, taken from the clock when the screen is
   * created.
   */
  readonly noSpending = filledText(this.texts, 'NoSpending.Message', getMonthYear(Date.now()));
  readonly noBudget = filledText(this.texts, 'NoBudget.Message', getMonthYear(Date.now()));

  /**
   * It can end in three ways: true, false for a refusal, or a failure when askPermission throws.
   */
  readonly permission = loadable(() => this.askPermission());
  readonly spending = new Reported();
  readonly budgets = new Reported();
  readonly trends = new Reported();

  constructor() {
    // No list is to reopen the category or month of an earlier visit.
    inject(TransactionDetailsService).clear();
    // The transition is ended from two places: here once the view has loaded, and in onEnter when
    // the screen is entered.
    onViewLoaded('SpendingHomeController - SpendingHome', 'Trends2', () => this.nuvTransition.transitionEnd());
    // A constructor cannot wait, so the promise is let go and the outcome is read from permission.
    void this.permission.load();
  }

  onEnter(): void {
    this.nuvTransition.transitionEnd();
  }

  /** The selection is reset before the widgets exist, which load as soon as they do. */
  private async askPermission(): Promise<boolean> {
    const isAllowed = await this.PermissionService.get();
    // null is neither a yes nor a no. Throwing makes it a failed load, where returning it would
    // look like a refusal.
    if (isAllowed === null) throw new Error('The host does not tell whether the member may use it.');
    // The answer may come after the member has moved on, and a reset would then wipe what was
    // chosen on a later screen. A refusal leaves the selection as it was.
    if (isAllowed && this.screen.isShown()) this.selection.reset();
    return isAllowed;
  }
}
