import { Component, input } from '@angular/core';
import { escapeMarkup } from '@common/escapeMarkup';
import { NuvRow } from '@core/directives/nuvReview';
import { ZqCurrency } from '@core/filters/zqcurrency';
import { InvoiceSummary } from '../rules/sums';
import { invoicingTexts } from '../services/texts';

/** The sums of an invoice, the same in the editor and in the preview. Its content is the row of the discount. */
@Component({
  selector: 'nuv-invoice-totals',
  templateUrl: './html/invoice-totals.html',
  styleUrl: './html/invoice-totals.css',
  imports: [NuvRow, ZqCurrency],
})
export class InvoiceTotals {
  readonly summary = input.required<InvoiceSummary>();

  readonly texts = invoicingTexts();
  readonly escapeMarkup = escapeMarkup;
}
