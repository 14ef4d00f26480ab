import { Component, computed, inject } from '@angular/core';
import { oneAtATime } from '@common/oneAtATime';
import { Properties } from '@common/properties';
import { NuvBar } from '@core/directives/nuvBar';
import { resolved } from '@navigation/resolved';
import { InvoiceSheet } from '../directives/invoiceSheet';
import { InvoiceSending } from '../services/invoiceSending';
import { Question } from '../services/questions';
import { RequestToPay } from '../services/requestToPay';
import { words } from '../services/words';
import { InvoicingScreen } from './InvoicingScreen';

const LEAST_TO_REQUEST = 1;
const FINALIZE: Question = {
  title: 'alertHeaderFinalized',
  message: 'alertTextFinalized',
  buttons: ['alertTextCancelBtn', 'alertTextConfirmBtn'],
};

/** The invoice as its customer gets it and, until it has gone out, the ways to send it. */
@Component({
  selector: 'nuv-preview-invoice',
  templateUrl: '../html/previewInvoice.html',
  styles:
    '.footer > p { flex-basis: 100%; } .main { flex-basis: 5rem; padding-inline: var(--s2); } .wide { flex-grow: 20; }',
  imports: [NuvBar, InvoiceSheet],
})
export class PreviewInvoiceController extends InvoicingScreen {
  private readonly requestToPay = inject(RequestToPay);
  private readonly invoiceSending = inject(InvoiceSending);

  readonly working = this.$serviceInvoicing.getInvoiceData();
  /** "true" offers the request to pay, "false" the way back to the editor, anything else neither. */
  readonly eufEnabled = String(resolved<Properties>('ControlProperties').get('InvoiceEuf.Enabled'));
  /** Why the invoice cannot go out with a request for its money. */
  readonly obstacle = computed((): string | undefined => {
    const { customerEmail, businessEmail, invoiceSummary } = this.working;
    if (!customerEmail()) return words('To request money, add an email address to the customer.');
    if (!businessEmail()) return words('To request money, add an email address to your business.');
    if (invoiceSummary().total < LEAST_TO_REQUEST) return words('The total is too small to request money.');
    if (this.requestToPay.mayRequest(this.working)) return undefined;
    return words(
      'Money has already been requested for this invoice, with another total or email address. You can still send it without a request.',
    );
  });

  readonly canSend = computed(() => this.working.isDraft() || this.invoiceSending.isUnmailed(this.working.invoice()));

  readonly sendRequestMoney = oneAtATime(async () => {
    if (await this.questions.confirm(FINALIZE)) this.moves.open('app.invoicing-sendRequestMoney');
  });

  constructor() {
    // The shell reports the form of a line under the same name.
    super('AddLineItemController - Add Line Item', 'AddLineItem');
  }

  editInvoice(): void {
    void this.moves.backToEditor();
  }

  sendInvoice(): void {
    this.moves.open('app.invoicing-sendInvoice');
  }

  protected override setUp(): void {
    if (this.working.isBlank()) void this.moves.backToDashboard();
  }
}
