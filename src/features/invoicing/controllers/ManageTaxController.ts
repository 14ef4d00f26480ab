/*
 * Lists the business's taxes and hands one of them, or a blank one, to the screen that edits it.
 * The list is loaded on set-up, and a tax picked from it goes through asItIsNow before it is
 * opened. The choice travels in the working invoice's selectedTax signal, which is set before the
 * move.
 */
import { Component, signal } from '@angular/core';
import { loadable } from '@common/loadable';
import { asItIsNow } from '@core/asItIsNow';
import { NuvBar } from '@core/directives/nuvBar';
import { NuvIcon } from '@core/directives/nuvIcon';
import { NuvListState } from '@core/directives/nuvListState';
import { TABS } from '@core/directives/nuvTabs';
import { taxText } from '../rules/taxRules';
import { BusinessTax } from '../services/records';
import { NEW_TAX } from '../services/workingInvoice';
import { InvoicingScreen } from './InvoicingScreen';

/** The business's taxes. They open only while the member manages them. */
@Component({
  selector: 'nuv-manage-tax',
  templateUrl: '../html/manageTax.html',
  imports: [NuvBar, TABS, NuvListState, NuvIcon],
})
export class ManageTaxController extends InvoicingScreen {
  readonly taxText = taxText;
  readonly taxListData = loadable(() => this.$serviceInvoicing.getTaxList());
  readonly manageTax = signal(false);

  private readonly asItIsNow = asItIsNow(
    () => this.taxListData.load(),
    ({ taxId }) => taxId,
  );

  constructor() {
    super('ManageTaxController - Manage Tax', 'manageTax');
  }

  manage(): void {
    this.manageTax.update((isOn) => !isOn);
  }

  async editTax(listed: BusinessTax): Promise<void> {
    const tax = await this.asItIsNow(listed);
    // Without a tax from the lookup nothing opens, and the member stays on the list.
    if (tax) this.goToAddEditTax(tax);
  }

  /**
   * Called without a tax it falls back on NEW_TAX, so adding and editing share this step.
   */
  goToAddEditTax(tax = NEW_TAX): void {
    this.$serviceInvoicing.getInvoiceData().selectedTax.set(tax);
    this.moves.open('app.invoicing-addEditTax');
  }

  protected override setUp(): void {
    this.manageTax.set(false);
    void this.taxListData.load();
  }
}
