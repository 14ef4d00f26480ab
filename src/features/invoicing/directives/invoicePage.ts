import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { dateText } from '@common/dateText';
import { sectionsOf } from '@common/sections';
import { InvoiceListEntry } from '../services/records';
import { InvoiceRow } from './invoiceRow';

export const PAGE_LENGTH = 10;

/** A few rows of a list. It is drawn once, and costs nothing when the list grows. */
@Component({
  selector: 'nuv-invoice-page',
  templateUrl: './html/invoice-page.html',
  styleUrl: './html/invoice-page.css',
  imports: [InvoiceRow],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InvoicePage {
  /** The whole list, and where in it this page begins. */
  readonly invoices = input.required<readonly InvoiceListEntry[]>();
  readonly start = input.required<number>();
  readonly dayPattern = input<string>();
  readonly chosen = output<InvoiceListEntry>();

  /** A day may have begun on the page before, or go on on the next: its card is then joined to theirs. */
  readonly days = computed(() => {
    const [start, end] = [this.start(), this.start() + PAGE_LENGTH];
    const [before, after] = [this.headingAt(start - 1), this.headingAt(end)];
    const days = sectionsOf(this.invoices().slice(start, end), (invoice) => this.headingOf(invoice));
    return days.map((day) => ({ ...day, hasBegun: day.heading === before, goesOn: day.heading === after }));
  });

  private headingAt(index: number): string | undefined {
    return index in this.invoices() ? this.headingOf(this.invoices()[index]) : undefined;
  }

  private headingOf({ invoiceDate }: InvoiceListEntry): string {
    const pattern = this.dayPattern();
    return pattern && invoiceDate ? dateText(invoiceDate, pattern) : '';
  }
}
