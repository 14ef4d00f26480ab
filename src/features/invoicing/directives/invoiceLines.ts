import { Component, input, output } from '@angular/core';
import { spoken } from '@common/spoken';
import { NuvIcon } from '@core/directives/nuvIcon';
import { ZqCurrency } from '@core/filters/zqcurrency';
import { LineItem } from '../services/records';
import { invoicingTexts } from '../services/texts';

/** The lines of the invoice in the editor. It tells which of them the member means by its position. */
@Component({
  selector: 'nuv-invoice-lines',
  templateUrl: './html/invoice-lines.html',
  styleUrl: './html/invoice-lines.css',
  host: { class: 'rows' },
  imports: [NuvIcon, ZqCurrency],
})
export class InvoiceLines {
  readonly lines = input.required<readonly LineItem[]>();

  readonly add = output();
  readonly edit = output<number>();
  readonly remove = output<number>();

  readonly texts = invoicingTexts();
  readonly spoken = spoken;
}
