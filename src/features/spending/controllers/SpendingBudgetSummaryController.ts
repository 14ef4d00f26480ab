import { Component } from '@angular/core';
import { filledText } from '@common/filledText';
import { NuvBar } from '@core/directives/nuvBar';
import { NuvListState } from '@core/directives/nuvListState';
import { SpendingBudgetItemCtrl } from '../directives/SpendingBudgetItemCtrl';
import { SpendingSubheadingCtrl } from '../directives/SpendingSubheadingCtrl';
import { Reported } from '../services/loadStatus';
import { spendingTexts } from '../services/spendingTexts';
import { getMonthYear } from '../services/timeFrameHelper';

/** This month's budgets: all together above, and each category's below. */
@Component({
  selector: 'nuv-spending-budget-summary',
  templateUrl: '../html/spending-budget-summary.html',
  styleUrl: '../html/subheader.css',
  imports: [NuvBar, NuvListState, SpendingBudgetItemCtrl, SpendingSubheadingCtrl],
})
export class SpendingBudgetSummaryController {
  readonly texts = spendingTexts();
  readonly noBudget = filledText(this.texts, 'NoBudget.Message', getMonthYear(Date.now()));
  /** The two load on their own, and each answers for its own place. */
  readonly overview = new Reported();
  readonly categories = new Reported();
}
