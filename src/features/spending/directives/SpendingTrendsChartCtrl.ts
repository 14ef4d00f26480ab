/*
 * Loads daily spending for the last months, sums it up by week and computes the chart and its
 * description from that. The parent hears of the load status and of taps on a month, while the
 * highlighted month is shared with it in both directions.
 */
import {
  Component,
  OnInit,
  booleanAttribute,
  computed,
  effect,
  inject,
  input,
  model,
  numberAttribute,
  output,
} from '@angular/core';
import { loadable } from '@common/loadable';
import { currencyText } from '@common/money';
import { areaChart } from '../services/chartShapes';
import { LoadStatus, loadStatusOf } from '../services/loadStatus';
import { formatTime, lastMonths } from '../services/timeFrameHelper';
import { WeekAmount, getDataGroupByWeek, getRawData } from '../services/trendSeries';
import { TrendsService } from '../services/TrendsService';

/** The spending week by week, below the names of the months. */
@Component({
  selector: 'zq-m-spending-trends-chart',
  templateUrl: './html/zq-m-spending-trends-chart.html',
  styleUrl: './html/zq-m-spending-trends-chart.css',
})
export class SpendingTrendsChartCtrl implements OnInit {
  private readonly TrendsService = inject(TrendsService);

  /** Counting the current one. */
  readonly numOfMonths = input(5, { transform: numberAttribute });
  readonly takesTaps = input(false, { transform: booleanAttribute });
  /** The highlighted month, "YYYY-MM". */
  readonly marked = model<string>();
  readonly monthControlClicked = output<string>();
  readonly TrendsDataLoadStatus = output<LoadStatus>();

  readonly formatTime = formatTime;
  private readonly weeks = loadable(() => this.readWeeks());
  readonly chart = computed(() => {
    // Undefined until the weeks have loaded. An empty list is truthy and still goes to areaChart.
    const weeks = this.weeks.value();
    return weeks && areaChart(weeks);
  });
  readonly description = computed(() =>
    this.chart()
      ?.months.map(({ month, amount }) => `${formatTime(month, 'MMMM YYYY')} ${currencyText(amount)}`)
      .join('; '),
  );

  constructor() {
    effect(() => this.TrendsDataLoadStatus.emit(loadStatusOf(this.weeks)));
  }

  ngOnInit(): void {
    // The number of months is an input and is read as soon as the load starts, which is too early
    // in the constructor.
    void this.weeks.load();
  }

  tap(month: string): void {
    // The month is emitted on the tap that removes the highlight as well, so a listener that
    // toggles stays in step. Two taps on "2024-03" emit it twice and leave nothing marked.
    this.monthControlClicked.emit(month);
    this.marked.update((former) => (former === month ? undefined : month));
  }

  private async readWeeks(): Promise<WeekAmount[]> {
    // The same number sets the period asked for and the weeks built from it; the two must not
    // drift apart.
    const rows = await this.TrendsService.get({ grouping: 'daily', ...lastMonths(this.numOfMonths()) });
    return getDataGroupByWeek(getRawData(rows), this.numOfMonths());
  }
}
