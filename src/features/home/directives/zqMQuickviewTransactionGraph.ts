import { Component, computed, input } from '@angular/core';
import { dateText } from '@common/dateText';
import {
  FIRST_DAY,
  TODAY,
  formatYAxis,
  getDailyBalanceFromTransactions,
  oldestDayAmount,
  padDataSeries,
  dateOfDay,
} from '../services/balanceSeries';
import { QuickviewAccount } from '../services/quickviewData';
import { AccountTransaction, isBooked } from '../services/QuickviewTransactionsService';

/** Where the highest and the lowest balance are drawn, in percent from above. The fill goes on to the bottom. */
const HIGHEST = 12;
const LOWEST = 70;
/** In dollars: a smaller change is no slope. */
const SMALLEST_RANGE = 1;

/** How the balance went during the last 15 days. */
@Component({
  selector: 'zq-m-quickview-transaction-graph',
  templateUrl: './html/zq-m-quickview-transaction-graph.html',
  styleUrl: './html/zq-m-quickview-transaction-graph.css',
})
export class ZqMQuickviewTransactionGraph {
  readonly account = input.required<QuickviewAccount>();
  readonly transactions = input.required<readonly AccountTransaction[] | undefined>();

  readonly getId = computed(() => `qv-chart-${this.account().productIdString}`);
  /** None where the balance, or what changed it, is not known. */
  readonly points = computed(() => {
    const { value } = this.account().balance;
    const transactions = this.transactions();
    if (value === undefined || !transactions?.every(isBooked)) return [];
    const dailySeries = getDailyBalanceFromTransactions(transactions);
    const series = padDataSeries(value, oldestDayAmount(transactions), dailySeries);
    const balances = series.map(({ balance }) => balance);
    const [min, max] = [Math.min(...balances), Math.max(...balances)];
    const range = Math.max(SMALLEST_RANGE, max - min);
    const middle = (min + max) / 2;
    return series.map(({ day, balance }) => ({
      x: (100 * (day - FIRST_DAY)) / (TODAY - FIRST_DAY),
      y: (HIGHEST + LOWEST) / 2 - ((balance - middle) / range) * (LOWEST - HIGHEST),
      label: formatYAxis(balance),
    }));
  });
  /** As it is today when the points are drawn: home may stay on view overnight. */
  readonly days = computed(() => this.points() && [FIRST_DAY, FIRST_DAY / 2, TODAY].map(dayLabel));
  readonly first = computed(() => this.points()[0]);
  readonly last = computed(() => this.points()[this.points().length - 1]);
  readonly line = computed(() => {
    const corners = this.points().map(({ x, y }) => `${x},${y}`);
    return corners.join(' ');
  });
}

function dayLabel(day: number): string {
  return dateText(dateOfDay(day), 'MMM d');
}
