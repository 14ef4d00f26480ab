import { Component } from '@angular/core';
import { loadable } from '@common/loadable';
import { NuvListState } from '@core/directives/nuvListState';
import { NuvBar } from '@core/services/appBar';
import { InvoiceRows } from '../directives/invoiceRows';
import { draftsOf } from '../rules/invoiceFilters';
import { InvoiceListEntry } from '../services/records';
import { InvoicingScreen } from './InvoicingScreen';

/** The invoices that have not gone out yet. */
@Component({
  selector: 'nuv-view-draft-invoice-list',
  templateUrl: '../html/viewDraftInvoiceList.html',
  imports: [NuvBar, NuvListState, InvoiceRows],
})
export class ViewDraftInvoiceListController extends InvoicingScreen {
  readonly drafts = loadable(() => this.$serviceInvoicing.getInvoiceList().then(draftsOf));

  constructor() {
    super('ViewDraftInvoiceListController - View Draft Invoice List', 'ViewDraftInvoiceListController');
  }

  override onEnter(): void {
    super.onEnter();
    this.$serviceInvoicing.resetInvoiceData();
    void this.drafts.load();
  }

  selectInvoice({ invoiceId }: InvoiceListEntry): void {
    this.moves.open('app.invoicing-create', { invoiceId });
  }
}
