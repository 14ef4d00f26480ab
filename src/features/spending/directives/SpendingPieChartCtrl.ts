/*
 * Loads the spending rows as soon as it is built and derives the slices and a spoken-style
 * description from them. Both start from the same filtered points, so they cover the same
 * categories in the same order. The state of the load is passed on to the parent, which can then
 * react to a failure or a late answer.
 */
import { Component, computed, effect, inject, input, numberAttribute, output } from '@angular/core';
import { loadable } from '@common/loadable';
import { currencyText } from '@common/money';
import { CategoryService } from '../services/CategoryService';
import { getColorbyIndex } from '../services/chartColors';
import { pieSlices } from '../services/chartShapes';
import { LoadStatus, loadStatusOf } from '../services/loadStatus';
import { SpendingByCategory } from '../services/SpendingByCategory';

/** The spending by category as a pie. A category in which more came back than went out has no slice. */
@Component({
  selector: 'zq-m-spending-pie-chart',
  templateUrl: './html/zq-m-spending-pie-chart.html',
  styleUrl: './html/zq-m-spending-pie-chart.css',
  host: { '[style.max-width.px]': 'height()' },
})
export class SpendingPieChartCtrl {
  private readonly spendingByCategory = inject(SpendingByCategory);
  private readonly CategoryService = inject(CategoryService);

  /** In pixels; less where the screen is too narrow. */
  readonly height = input(130, { transform: numberAttribute });
  /** The category whose slice is pulled out. */
  readonly marked = input<number>();
  readonly SAWDataLoadStatus = output<LoadStatus>();

  private readonly rows = loadable(async () => (await this.spendingByCategory.read()).rows);
  /**
   * Net spending of 30, 10 and -5 leaves two points. Until the rows arrive this is an empty list,
   * so the pie has no slices then.
   */
  private readonly points = computed(() => this.rows.value()?.filter(({ netSpending }) => netSpending > 0) ?? []);

  readonly slices = computed(() => {
    const shapes = pieSlices(this.points().map(({ netSpending }) => netSpending));
    // Shapes and points are matched by index, so pieSlices has to return one shape for each
    // amount, in order.
    return this.points().map(({ categoryId }, i) => ({ categoryId, color: getColorbyIndex(i), ...shapes[i] }));
  });
  readonly description = computed(() => {
    const nameOf = (categoryId: number) => this.CategoryService.getCateNameById(categoryId) ?? '';
    const parts = this.points().map(
      ({ categoryId, netSpending }) => `${nameOf(categoryId)} ${currencyText(netSpending)}`,
    );
    return parts.join('; ');
  });

  constructor() {
    // An effect first runs after the constructor, when the parent is already listening, and again
    // whenever the status changes.
    effect(() => this.SAWDataLoadStatus.emit(loadStatusOf(this.rows)));
    void this.rows.load();
  }
}
