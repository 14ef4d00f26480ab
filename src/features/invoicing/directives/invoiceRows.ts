import { Component, ElementRef, computed, effect, inject, input, linkedSignal, output, viewChild } from '@angular/core';
import { dateText } from '@common/dateText';
import { sectionsOf } from '../rules/sections';
import { InvoiceListEntry } from '../services/records';
import { InvoiceRow } from './invoiceRow';

/** A business may have thousands of invoices, so they are drawn a few at a time, ahead of the member's scrolling. */
const ROWS_AT_A_TIME = 25;
const AHEAD = '0px 0px 200% 0px';

/** Invoices, the newest first. It stands in a screen's `.content`. */
@Component({
  selector: 'nuv-invoice-rows',
  templateUrl: './html/invoice-rows.html',
  styleUrl: './html/invoice-rows.css',
  imports: [InvoiceRow],
})
export class InvoiceRows {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly end = viewChild<ElementRef<HTMLElement>>('end');

  readonly invoices = input.required<readonly InvoiceListEntry[]>();
  /** How the divider of each day writes its date. Without it there are no dividers. */
  readonly dayPattern = input<string>();
  readonly chosen = output<InvoiceListEntry>();

  private readonly newestFirst = computed(() => [...this.invoices()].sort(laterFirst));
  readonly drawn = linkedSignal({ source: this.invoices, computation: () => ROWS_AT_A_TIME });
  readonly days = computed(() => {
    const pattern = this.dayPattern();
    const drawn = this.newestFirst().slice(0, this.drawn());
    if (!pattern) return [{ heading: '', items: drawn }];
    // Writing a date is slow, so it is done once a day and not once an invoice.
    const days = sectionsOf(drawn, ({ invoiceDate }) => invoiceDate.toDateString());
    return days.map(({ items }) => ({ heading: dateText(items[0].invoiceDate, pattern), items }));
  });

  constructor() {
    effect((onCleanup) => {
      const end = this.end()?.nativeElement;
      if (end && this.drawn() < this.invoices().length) onCleanup(this.drawMoreNear(end));
    });
  }

  private drawMoreNear(end: HTMLElement): () => void {
    const drawMore = (seen: IntersectionObserverEntry[]): void => {
      if (seen.some(({ isIntersecting }) => isIntersecting)) this.drawn.update((count) => count + ROWS_AT_A_TIME);
    };
    const watch = new IntersectionObserver(drawMore, { root: this.element.closest('.content'), rootMargin: AHEAD });
    watch.observe(end);
    return () => watch.disconnect();
  }
}

function laterFirst(one: InvoiceListEntry, other: InvoiceListEntry): number {
  return other.invoiceDate.getTime() - one.invoiceDate.getTime() || other.invoiceId - one.invoiceId;
}
