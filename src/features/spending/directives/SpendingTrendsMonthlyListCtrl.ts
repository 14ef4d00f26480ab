/*
 * Loads the monthly totals when it is built, attaches to each the query for its transactions, and
 * keeps one month open at a time. Control comes from two sides: a tapped row is announced to the
 * chart, while a month tapped in the chart opens its row here without an announcement. After a
 * transaction was moved to another category, the answer to the load reopens the month of that
 * transaction.
 */
import { Component, inject, output } from '@angular/core';
import { loadable } from '@common/loadable';
import { currencyText } from '@common/money';
import { NuvIcon } from '@core/directives/nuvIcon';
import { NuvListState } from '@core/directives/nuvListState';
import { spendingTexts } from '../services/spendingTexts';
import { getMonthYear, lastMonths, monthOf } from '../services/timeFrameHelper';
import { TransactionDetailsService } from '../services/TransactionDetailsService';
import { monthQuery } from '../services/TransactionService';
import { TREND_MONTHS, getDataGroupByMonth, getRawData } from '../services/trendSeries';
import { TrendsService } from '../services/TrendsService';
import { UtilitiesService } from '../services/UtilitiesService';
import { openRow } from './openRow';
import { SpendingSelectedCategoryTransListCtrl } from './SpendingSelectedCategoryTransListCtrl';

/** A chart that was just built is still scrolling to the current month. */
const CHART_DELAY_MS = 700;
/**
 * The toggle before the scroll has only set a signal, and the page is drawn after that.
 */
const SCROLL_DELAY_MS = 10;

/** The months with their spending, the newest first. Each opens its transactions. */
@Component({
  selector: 'zq-m-spending-trends-monthly-list',
  templateUrl: './html/zq-m-spending-trends-monthly-list.html',
  styleUrl: './html/opening-rows.css',
  imports: [NuvIcon, NuvListState, SpendingSelectedCategoryTransListCtrl],
})
export class SpendingTrendsMonthlyListCtrl {
  private readonly TrendsService = inject(TrendsService);
  private readonly TransactionDetailsService = inject(TransactionDetailsService);
  private readonly UtilitiesService = inject(UtilitiesService);

  /** The month that is open now, for the chart. */
  readonly monthClicked = output<string | undefined>();

  readonly texts = spendingTexts();
  readonly currencyText = currencyText;
  readonly getMonthYear = getMonthYear;
  readonly months = loadable(() => this.readMonths(), {
    answered: () => this.reopenChangedMonth(),
  });
  readonly open = openRow<string>((month) => this.monthClicked.emit(month));

  constructor() {
    void this.months.load();
  }

  toggle(month: string, tappedRow?: HTMLElement): void {
    this.open.toggle(month, tappedRow);
    // The longer delay applies as long as the service reports a changed category, to taps as well
    // as to the reopening.
    this.open.announce(this.TransactionDetailsService.isCategoryChanged() ? CHART_DELAY_MS : 0);
  }

  /** The member has tapped the month in the chart. */
  followChart(month: string): void {
    // Does not announce: the chart has already updated its own highlight, and telling it again
    // would be an echo.
    this.open.toggle(month);
    // Scrolls also when the toggle has just closed the row.
    this.UtilitiesService.scrollToSeletedElement(this.rowId(month), true, SCROLL_DELAY_MS);
  }

  /**
   * The scrolls in this class find their row by this id, so the template has to use the same one.
   */
  rowId(month: string): string {
    return `month${month}`;
  }

  private async readMonths() {
    const rows = await this.TrendsService.get({ grouping: 'monthly', ...lastMonths(TREND_MONTHS) });
    // Each month carries its own query, ready for the list that opens below it.
    return getDataGroupByMonth(getRawData(rows)).map((total) => ({ ...total, query: monthQuery(total.month) }));
  }

  /** Brings the member back to the transaction that they moved to another category. */
  private reopenChangedMonth(): void {
    const date = this.TransactionDetailsService.getDate();
    // A month that is open already is left alone: toggling the same one would close it, and
    // another would replace it.
    if (!this.TransactionDetailsService.isCategoryChanged() || date === undefined || this.open.key()) return;
    this.toggle(monthOf(date));
    this.UtilitiesService.scrollToSeletedElement(this.rowId(monthOf(date)), true);
  }
}
