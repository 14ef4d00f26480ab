/*
 * Mails the working invoice without asking for money. The member's confirmation comes first, then
 * the check that the invoice is still open, then the sending itself.
 */
import { Component } from '@angular/core';
import { oneAtATime } from '@common/oneAtATime';
import { NuvBar } from '@core/directives/nuvBar';
import { NuvUnanswered } from '@core/directives/nuvUnanswered';
import { FORM } from '@core/forms';
import { InvoiceEmail } from '../services/invoiceEmail';
import { InvoicingScreen } from './InvoicingScreen';

/** The member sends the invoice by e-mail. */
@Component({
  selector: 'nuv-send-invoice',
  templateUrl: '../html/sendInvoice.html',
  imports: [FORM, NuvBar, NuvUnanswered],
})
export class SendInvoiceController extends InvoicingScreen {
  private readonly working = this.$serviceInvoicing.getInvoiceData();

  readonly email = new InvoiceEmail(this.working, this.questions);

  readonly sendInvoice = oneAtATime(async () => {
    // The confirmation may take a while, so the check that this invoice is still open follows it,
    // right before the sending.
    if (!(await this.email.isConfirmed()) || !(await this.isStillOpen(this.working))) return;
    // Any outcome other than 'sent' keeps the member on this screen.
    if ((await this.email.send()) === 'sent') await this.moves.backToDashboard();
  });

  constructor() {
    super('SendInvoiceController - Sending Invoice', 'SendInvoice');
  }

  protected override setUp(): void {
    if (this.working.isBlank()) void this.moves.backToDashboard();
  }
}
