/*
 * Turns a working invoice, sent or still a draft, into the texts that the sheet's template shows.
 * Dates, term and discount are computed from the input, so the sheet follows each change of the
 * working invoice's signals.
 */
import { Component, computed, input } from '@angular/core';
import { dateText } from '@common/dateText';
import { withSign } from '@common/money';
import { NuvRow } from '@core/directives/nuvReview';
import { ZqCurrency } from '@core/filters/zqcurrency';
import { FORMATS } from '@core/forms/numberFormats';
import { discountText } from '../rules/discount';
import { product } from '../rules/exactly';
import { taxText } from '../rules/taxRules';
import { invoicingTexts } from '../services/texts';
import { words } from '../services/words';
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
  /**
   * A template reaches only the members of its class, so imported functions are held as fields.
   */
  readonly taxText = taxText;
  readonly product = product;
  readonly asTyped = (value: number) => FORMATS.quantity.show(value);

  /** An invoice that has gone out may lack its date or its term, and is not given one here. */
  readonly dates = computed(() => {
    const { issuedDate, dueDate } = this.working().invoiceDate();
    // An invoice that was sent is read as it was stored; a draft is read as it would be built now.
    // These raw fields decide whether the two dates above may be shown.
    const { invoiceDate, invoiceTermDays: days } = this.working().asSent() ?? this.working().constructInvoice();
    // Compared with undefined, so that a term of 0 days still counts and is written out.
    const hasTerm = days !== undefined;
    return {
      issued: invoiceDate ? this.day(issuedDate) : '',
      due: invoiceDate && hasTerm ? this.day(dueDate) : '',
      term: hasTerm ? `${days} ${words('Days')}` : '',
    };
  });
  readonly discount = computed(() => {
    const { amount, percentage } = this.working().invoice().restInvoiceDiscount;
    // Only a percentage above zero is written before the label: in French, 7.5 gives "7,5 % "
    // there. A fixed amount leaves the label alone.
    const rate = percentage && amount > 0 ? `${withSign(this.asTyped(amount), '%')} ` : '';
    return {
      label: rate + this.texts.get('addLineItemDiscount'),
      total: discountText(this.working().invoiceSummary().discountTotal),
    };
  });

  private day(date: Date): string {
    return dateText(date, 'MMM dd, yyyy');
  }
}
