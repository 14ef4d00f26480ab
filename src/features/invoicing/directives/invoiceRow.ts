import { Component, computed, input, output } from '@angular/core';
import { ZqCurrency } from '@core/filters/zqcurrency';
import { statusText } from '../rules/invoiceFilters';
import { InvoiceListEntry } from '../services/records';
import { invoicingTexts } from '../services/texts';

/** One invoice of a list. */
@Component({
  selector: 'nuv-invoice-row',
  templateUrl: './html/invoice-row.html',
  styleUrl: './html/invoice-row.css',
  imports: [ZqCurrency],
})
export class InvoiceRow {
  private readonly texts = invoicingTexts();

  readonly invoice = input.required<InvoiceListEntry>();
  readonly chosen = output();

  readonly status = computed(() => statusText(this.invoice().invoiceStatus, this.texts));
}
