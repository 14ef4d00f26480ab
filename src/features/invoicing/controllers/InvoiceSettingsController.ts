import { Component } from '@angular/core';
import { oneAtATime } from '@common/oneAtATime';
import { answerOf } from '@common/settled';
import { NuvBar } from '@core/directives/nuvBar';
import { NuvIcon } from '@core/directives/nuvIcon';
import { InvoicingScreen } from './InvoicingScreen';

/** The way to the business profile, the enrolment and the taxes. */
@Component({
  selector: 'nuv-invoice-settings',
  templateUrl: '../html/invoiceSettings.html',
  imports: [NuvBar, NuvIcon],
})
export class InvoiceSettingsController extends InvoicingScreen {
  /** A business without taxes starts with the form for its first. */
  readonly goToManageTax = oneAtATime(async () => {
    const taxes = await answerOf(this.$serviceInvoicing.getTaxList());
    if (!taxes || !this.isOnView()) return;
    this.$serviceInvoicing.resetInvoiceData();
    this.moves.open(taxes.length ? 'app.invoicing-manageTax' : 'app.invoicing-addEditTax');
  });

  constructor() {
    super('InvoiceSettingsController - Invoice Settings', 'invoiceSettings');
  }
}
