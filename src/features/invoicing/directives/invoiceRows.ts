import { Component, ElementRef, computed, effect, inject, input, linkedSignal, output, viewChild } from '@angular/core';
import { InvoiceListEntry } from '../services/records';
import { InvoicePage, PAGE_LENGTH } from './invoicePage';

/** A business may have thousands of invoices, so they are drawn a page at a time, ahead of the member's scrolling. */
const AHEAD = '0px 0px 200% 0px';

/** Invoices, the newest first. It stands in a screen's `.content`. */
@Component({
  selector: 'nuv-invoice-rows',
  templateUrl: './html/invoice-rows.html',
  imports: [InvoicePage],
})
export class InvoiceRows {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly end = viewChild<ElementRef<HTMLElement>>('end');

  readonly invoices = input.required<readonly InvoiceListEntry[]>();
  /** How the divider of each day writes its date. Without it there are no dividers. */
  readonly dayPattern = input<string>();
  readonly chosen = output<InvoiceListEntry>();

  private readonly pagesDrawn = linkedSignal({ source: this.invoices, computation: () => 1 });
  readonly newestFirst = computed(() => [...this.invoices()].sort(laterFirst));
  readonly pageStarts = computed(() => Array.from({ length: this.pagesDrawn() }, (_, page) => page * PAGE_LENGTH));

  constructor() {
    effect((onCleanup) => {
      const end = this.end()?.nativeElement;
      const hasMore = this.pagesDrawn() * PAGE_LENGTH < this.invoices().length;
      if (end && hasMore) onCleanup(this.drawMoreNear(end));
    });
  }

  private drawMoreNear(end: HTMLElement): () => void {
    const drawMore = (seen: IntersectionObserverEntry[]): void => {
      if (seen.some(({ isIntersecting }) => isIntersecting)) this.pagesDrawn.update((count) => count + 1);
    };
    const watch = new IntersectionObserver(drawMore, { root: this.element.closest('.content'), rootMargin: AHEAD });
    watch.observe(end);
    return () => watch.disconnect();
  }
}

/** One without a date comes last. */
function laterFirst(one: InvoiceListEntry, other: InvoiceListEntry): number {
  return Number(other.invoiceDate ?? 0) - Number(one.invoiceDate ?? 0) || other.invoiceId - one.invoiceId;
}
