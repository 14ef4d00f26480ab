/*
 * Shows the invoices that pass the filters kept in the invoicing service, and opens the chosen one
 * according to its status. A draft goes to the editor by its id. Any other invoice is fetched
 * whole, put into the working invoice and shown in the preview.
 */
import { Component, computed } from '@angular/core';
import { loadable } from '@common/loadable';
import { oneAtATime } from '@common/oneAtATime';
import { answerOf } from '@common/settled';
import { asItIsNow } from '@core/asItIsNow';
import { NuvBar } from '@core/directives/nuvBar';
import { NuvListState } from '@core/directives/nuvListState';
import { TABS } from '@core/directives/nuvTabs';
import { InvoiceRows } from '../directives/invoiceRows';
import { filterLine, filtered } from '../rules/invoiceFilters';
import { InvoiceListEntry } from '../services/records';
import { InvoicingScreen } from './InvoicingScreen';

/** All invoices, or those that the member has searched or filtered for. */
@Component({
  selector: 'nuv-view-invoice-list',
  templateUrl: '../html/viewInvoiceList.html',
  styles: '.showing { display: flex; justify-content: space-between; gap: var(--s4); } .link { flex: none; }',
  imports: [NuvBar, TABS, NuvListState, InvoiceRows],
})
export class ViewInvoiceListController extends InvoicingScreen {
  private readonly filters = this.$serviceInvoicing.getFilters;

  readonly invoices = loadable(() => this.$serviceInvoicing.getInvoiceList());
  /**
   * The date is taken anew at each computation, which a change of the invoices or the filters sets
   * off, not the passing of time.
   */
  readonly shown = computed(() => filtered(this.invoices.value() ?? [], this.filters(), new Date()));
  /**
   * A list that failed to load is not presented as a filtered one.
   */
  readonly isFiltered = computed(() => !!this.filters().active && !this.invoices.failed());
  readonly filterLine = computed(() => filterLine(this.filters(), new Date(), this.texts));

  private readonly asItIsNow = asItIsNow(
    () => this.invoices.load(),
    ({ invoiceId }) => invoiceId,
  );

  readonly goToInvoiceDetail = oneAtATime(async (listed: InvoiceListEntry) => {
    // The reset comes before the waits, and the object it returns is the one filled below.
    const working = this.$serviceInvoicing.resetInvoiceData();
    const entry = listed.invoiceStatus === 'DRAFT' ? await this.asItIsNow(listed) : listed;
    if (!entry) return;
    const { invoiceId, invoiceStatus } = entry;
    // Tested again on the fresh entry: a draft in the list may have gone out since, and is then
    // opened like any sent invoice.
    if (invoiceStatus === 'DRAFT') return this.moves.open('app.invoicing-create', { invoiceId });
    const invoice = await answerOf(this.$serviceInvoicing.getInvoiceFromServer(invoiceId));
    // Comes before the failure message, so a member who has left is neither told nor moved.
    if (!this.isOnView()) return;
    if (!invoice) return this.questions.tellFailure();
    // Must precede the move, because the preview returns to the dashboard when the working invoice
    // is blank.
    working.openAsSent(invoice);
    this.moves.open('app.invoicing-previewInvoice');
  });

  constructor() {
    super('ViewInvoiceListController - View Invoice', 'ViewInvoice');
  }

  clearFilters(): void {
    this.$serviceInvoicing.clearFilters();
  }

  protected override setUp(): void {
    this.$serviceInvoicing.resetInvoiceData();
    void this.invoices.load();
  }
}
