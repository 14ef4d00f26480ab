import { Component, computed, input } from '@angular/core';
import { dateText } from '@common/dateText';
import { NuvRow } from '@core/directives/nuvReview';
import { ZqCurrency } from '@core/filters/zqcurrency';
import { discountText } from '../rules/discount';
import { taxText } from '../rules/taxRules';
import { invoicingTexts } from '../services/texts';
import { WorkingInvoice } from '../services/workingInvoice';
import { InvoiceParty } from './invoiceParty';
import { InvoiceTotals } from './invoiceTotals';

/** An invoice as a sheet of paper. */
@Component({
  selector: 'nuv-invoice-sheet',
  templateUrl: './html/invoice-sheet.html',
  styleUrl: './html/invoice-sheet.css',
  imports: [InvoiceParty, InvoiceTotals, NuvRow, ZqCurrency],
})
export class InvoiceSheet {
  readonly working = input.required<WorkingInvoice>();

  readonly texts = invoicingTexts();
  readonly taxText = taxText;

  readonly discount = computed(() => {
    const { amount, percentage } = this.working().invoice().restInvoiceDiscount;
    const rate = percentage && amount > 0 ? `${amount}% ` : '';
    return {
      label: rate + this.texts.get('addLineItemDiscount'),
      total: discountText(this.working().invoiceSummary().discountTotal, amount > 0),
    };
  });

  day(date: Date): string {
    return dateText(date, 'MMM dd, yyyy');
  }
}
