/*
 * Shows a growing part of one holder's transactions, divided into days. The count of shown
 * transactions drives both the days and whether more can be loaded, and its start and step come
 * from the settings.
 */
import { Component, computed, input, signal } from '@angular/core';
import { Properties } from '@common/properties';
import { resolved } from '@navigation/resolved';
import { Capitalize } from '../filters/capitalize';
import { Transaction, TransactionType } from '../services/answers';
import { amountText, rateText } from '../services/figures';
import { Group, daysOf } from '../services/groups';

/** Where the credit union's settings give no number. */
const USUAL_COUNT = 5;

/** One card holder's transactions by day: the first few, and more at each tap. */
@Component({
  selector: 'nuv-tsys-group',
  templateUrl: '../html/tsys-group.html',
  styleUrl: '../html/tsys-group.css',
  host: { class: 'rows' },
  imports: [Capitalize],
})
export class TsysGroup {
  readonly texts = resolved<Properties>('_TextProperties');
  private readonly settings = resolved<Properties>('_ControlProperties');
  readonly group = input.required<Group>();
  readonly type = input.required<TransactionType>();

  /**
   * Calls count while the fields are being set up, so settings must be declared above it.
   */
  private readonly shownCount = signal(this.count('defaultDisplay'));
  /**
   * The count is of transactions, not days, so the last day may be cut short. With 12 transactions
   * and both settings at 5, the shown count goes 5, 10, 15; slice stops at 12, and hasMore turns
   * false.
   */
  readonly days = computed(() => daysOf(this.group().transactions.slice(0, this.shownCount())));
  readonly hasMore = computed(() => this.shownCount() < this.group().transactions.length);

  readonly amountText = amountText;
  readonly rateText = rateText;

  /** The rate is settled only once a transaction is posted. */
  isForeign({ originalCurrency = 'CAD' }: Transaction): boolean {
    // A transaction without a currency counts as Canadian.
    return this.type() === 'Posted' && originalCurrency !== 'CAD';
  }

  loadMore(): void {
    this.shownCount.update((count) => count + this.count('displayIncrementBy'));
  }

  private count(setting: string): number {
    const count = this.settings.getNumber(`tsys.transactions.${setting}`);
    return Number.isNaN(count) ? USUAL_COUNT : count;
  }
}
