import { Component } from '@angular/core';
import { FORM } from '@core/forms';
import { NuvBar } from '@core/services/appBar';
import { InvoiceEmail } from '../services/invoiceEmail';
import { InvoicingScreen } from './InvoicingScreen';

/** The member sends the invoice by e-mail. */
@Component({ selector: 'nuv-send-invoice', templateUrl: '../html/sendInvoice.html', imports: [FORM, NuvBar] })
export class SendInvoiceController extends InvoicingScreen {
  private readonly working = this.$serviceInvoicing.getInvoiceData();

  readonly email = new InvoiceEmail(this.working);

  constructor() {
    super('SendInvoiceController - Sending Invoice', 'SendInvoice');
  }

  sendInvoice(): Promise<void> {
    return this.working.exclusively(async () => {
      if (!(await this.email.isConfirmed())) return;
      if ((await this.email.send()) === 'sent') await this.moves.backToDashboard();
    });
  }

  protected override setUp(): void {
    if (this.working.isBlank()) void this.moves.backToDashboard();
    else this.email.fill();
  }
}
