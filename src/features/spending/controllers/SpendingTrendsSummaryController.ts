/*
 * Keeps one marked month for the chart and the list, and moves the strip to it. mark stores the
 * month and scrolls to its label; entering the screen scrolls to the far end instead. When the
 * chart has data, the marked month is scrolled to once more, since its label may not have been
 * there before. Labels are found by their data-month attribute.
 */
import { Component, ElementRef, afterRenderEffect, signal, untracked, viewChild } from '@angular/core';
import { NuvBar } from '@core/directives/nuvBar';
import { NuvListState } from '@core/directives/nuvListState';
import { ScreenLifecycle } from '@navigation/state';
import { SpendingSubheadingCtrl } from '../directives/SpendingSubheadingCtrl';
import { SpendingTrendsChartCtrl } from '../directives/SpendingTrendsChartCtrl';
import { SpendingTrendsMonthlyListCtrl } from '../directives/SpendingTrendsMonthlyListCtrl';
import { Reported } from '../services/loadStatus';
import { spendingTexts } from '../services/spendingTexts';
import { TREND_MONTHS } from '../services/trendSeries';
import { scrollBehavior } from '../services/UtilitiesService';

/** How the spending has gone over thirteen months, as a chart and as a list. A month opens from either. */
@Component({
  selector: 'nuv-spending-trends-summary',
  templateUrl: '../html/spending-trends-summary.html',
  styleUrls: ['../html/subheader.css', '../html/spending-trends-summary.css'],
  imports: [NuvBar, NuvListState, SpendingSubheadingCtrl, SpendingTrendsChartCtrl, SpendingTrendsMonthlyListCtrl],
})
export class SpendingTrendsSummaryController implements ScreenLifecycle {
  /**
   * Reading it before the view exists throws, so it is read only on entering, after rendering or
   * on a mark.
   */
  private readonly strip = viewChild.required<ElementRef<HTMLElement>>('strip');

  readonly texts = spendingTexts();
  readonly numOfMonths = TREND_MONTHS;
  readonly chart = new Reported();
  readonly markedMonth = signal<string | undefined>(undefined);

  constructor() {
    // A month may be open before the chart is there.
    afterRenderEffect(() => this.chart.hasData() && untracked(() => this.scrollToMarkedMonth()));
  }

  /** The current month lies at the far end. */
  onEnter(): void {
    // scrollWidth is more than the strip can scroll, and the browser stops at the end.
    this.scrollStripTo(this.strip().nativeElement.scrollWidth);
  }

  mark(month: string | undefined): void {
    this.markedMonth.set(month);
    // Needed here as well, because the effect reads the mark untracked and does not run again for
    // a new one.
    this.scrollToMarkedMonth();
  }

  private scrollToMarkedMonth(): void {
    const label = this.strip().nativeElement.querySelector<HTMLElement>(`[data-month="${this.markedMonth()}"]`);
    // offsetLeft counts from the nearest positioned ancestor, so the strip's content has to start
    // at that ancestor's left edge. Without a matching label the strip stays where it is.
    if (label) this.scrollStripTo(label.offsetLeft);
  }

  private scrollStripTo(left: number): void {
    this.strip().nativeElement.scrollTo({ left, behavior: scrollBehavior() });
  }
}
