/*
 * Loads the whole invoice list, keeps the drafts and opens the chosen one in the editor. Entering
 * the screen resets the working invoice and reloads the list. A chosen draft is looked up again
 * before its id is passed on.
 */
import { Component, computed } from '@angular/core';
import { loadable } from '@common/loadable';
import { asItIsNow } from '@core/asItIsNow';
import { NuvBar } from '@core/directives/nuvBar';
import { NuvListState } from '@core/directives/nuvListState';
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
  readonly invoices = loadable(() => this.$serviceInvoicing.getInvoiceList());
  /**
   * An empty list stands in while there is no loaded value.
   */
  readonly drafts = computed(() => draftsOf(this.invoices.value() ?? []));
  private readonly asItIsNow = asItIsNow(
    () => this.invoices.load(),
    ({ invoiceId }) => invoiceId,
  );

  constructor() {
    super('ViewDraftInvoiceListController - View Draft Invoice List', 'ViewDraftInvoiceListController');
  }

  override onEnter(): void {
    super.onEnter();
    // Reset on entry, so nothing of an invoice worked on earlier carries over into the next.
    this.$serviceInvoicing.resetInvoiceData();
    void this.invoices.load();
  }

  async selectInvoice(listed: InvoiceListEntry): Promise<void> {
    const invoice = await this.asItIsNow(listed);
    // Only the id goes along. If the lookup yields no invoice, the member stays here.
    if (invoice) this.moves.open('app.invoicing-create', { invoiceId: invoice.invoiceId });
  }
}
