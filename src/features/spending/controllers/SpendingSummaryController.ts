/*
 * Reads the spending by category once, at creation, and derives the total and whether there is any
 * spending from that single answer. The label and the months are likewise taken from the
 * remembered selection at creation; another time frame is chosen on a screen of its own. The
 * category list is reached from here only to scroll to its open row.
 */
import { Component, computed, inject, signal, viewChild } from '@angular/core';
import { filledText } from '@common/filledText';
import { loadable } from '@common/loadable';
import { currencyText } from '@common/money';
import { NuvBar } from '@core/directives/nuvBar';
import { NuvListState } from '@core/directives/nuvListState';
import { Colon } from '@core/filters/colon';
import { StateService } from '@uirouter/core';
import { SpendingCategoryListCtrl } from '../directives/SpendingCategoryListCtrl';
import { SpendingPieChartCtrl } from '../directives/SpendingPieChartCtrl';
import { SpendingSubheadingCtrl } from '../directives/SpendingSubheadingCtrl';
import { RememberedSelection } from '../services/rememberedSelection';
import { SpendingByCategory } from '../services/SpendingByCategory';
import { spendingTexts } from '../services/spendingTexts';
import { getTimeFrameLabelbyKey, monthSpan } from '../services/timeFrameHelper';

/** Where the money went in the chosen time frame: the total, the pie, and the categories with their transactions. */
@Component({
  selector: 'nuv-spending-summary',
  templateUrl: '../html/spending-spending-summary.html',
  styleUrls: ['../html/subheader.css', '../html/spending-spending-summary.css'],
  imports: [Colon, NuvBar, NuvListState, SpendingCategoryListCtrl, SpendingPieChartCtrl, SpendingSubheadingCtrl],
})
export class SpendingSummaryController {
  private readonly spendingByCategory = inject(SpendingByCategory);
  private readonly selection = inject(RememberedSelection);
  private readonly $state = inject(StateService);
  /**
   * Undefined while the template shows no list, hence the optional call in summary.
   */
  private readonly list = viewChild(SpendingCategoryListCtrl);

  readonly texts = spendingTexts();
  /**
   * Stays undefined when the time frame has no label.
   */
  readonly timeFrameLabel = getTimeFrameLabelbyKey(this.selection.timeFrame(), this.texts)?.toLowerCase();
  /**
   * Must stay above noSpending, whose text is filled with it.
   */
  readonly months = monthSpan(this.selection.dates());
  readonly noSpending = filledText(this.texts, 'NoSpending.Message', this.months);

  /**
   * With no rows the length is 0, and the callback ends without scrolling.
   */
  readonly summary = loadable(() => this.spendingByCategory.read(), {
    // A list that had its answer first has reopened its row while it was still hidden.
    answered: ({ rows }) => rows.length && this.list()?.scrollToOpenRow(),
  });
  /**
   * False before the answer as well as for an answer without rows; only summary itself tells the
   * two apart.
   */
  readonly hasSpending = computed(() => Boolean(this.summary.value()?.rows.length));
  /**
   * Until the answer is there, this is the text for an amount of 0.
   */
  readonly total = computed(() => currencyText(this.summary.value()?.total ?? 0));
  readonly markedCategory = signal<number | undefined>(undefined);

  constructor() {
    void this.summary.load();
  }

  changeTimeFrame(): void {
    this.$state.go('app.spending.changeMonth');
  }
}
