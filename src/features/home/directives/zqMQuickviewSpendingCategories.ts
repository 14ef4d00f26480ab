import { Component, computed, inject } from '@angular/core';
import { currencyText } from '@common/money';
import { Viewport } from '@core/services/viewport';
import { StateService } from '@uirouter/core';
import { QuickviewController } from './QuickviewController';

const MOST = 3;
const STROKE = 5;

/** On what the member spends most, and how much of each budget is used. */
@Component({
  selector: 'zq-m-quickview-spending-categories',
  templateUrl: './html/zq-m-quickview-spending-categories.html',
  styleUrl: './html/zq-m-quickview-spending-categories.css',
})
export class ZqMQuickviewSpendingCategories {
  private readonly viewport = inject(Viewport);
  private readonly $state = inject(StateService);
  readonly preview = inject(QuickviewController);

  readonly currencyText = currencyText;
  readonly stroke = STROKE;
  /** In pixels, as long as the text has its usual size. */
  readonly radius = this.viewport.isPortrait() ? 28 : 24;
  readonly categories = computed(() => this.preview.data().spending?.slice(0, MOST));

  /** There is room for the amounts too. */
  isWide(): boolean {
    return !this.viewport.isPortrait();
  }

  launchSpending(): void {
    this.$state.go('app.spending.home');
  }
}
