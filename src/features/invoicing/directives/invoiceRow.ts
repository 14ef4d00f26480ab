/*
 * Draws one entry of a list of invoices and puts its status into words, which are worked out anew
 * when the entry changes.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { ZqCurrency } from '@core/filters/zqcurrency';
import { statusText } from '../rules/invoiceFilters';
import { InvoiceSending } from '../services/invoiceSending';
import { InvoiceListEntry } from '../services/records';
import { invoicingTexts } from '../services/texts';
import { words } from '../services/words';

/** One invoice of a list. */
@Component({
  selector: 'nuv-invoice-row',
  templateUrl: './html/invoice-row.html',
  styleUrl: './html/invoice-row.css',
  imports: [ZqCurrency],
})
export class InvoiceRow {
  private readonly texts = invoicingTexts();
  private readonly invoiceSending = inject(InvoiceSending);

  readonly invoice = input.required<InvoiceListEntry>();
  readonly chosen = output();

  /** The host calls an invoice sent as soon as it is final. */
  readonly status = computed(() => {
    // This check has to come first: the host's status would already call such an invoice sent, and
    // the doubt about its e-mail would not be shown.
    if (this.invoiceSending.isUnmailed(this.invoice())) return words('EMAIL NOT CONFIRMED');
    return statusText(this.invoice().invoiceStatus, this.texts);
  });
}
