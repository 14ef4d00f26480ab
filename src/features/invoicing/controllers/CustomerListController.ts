/*
 * Shows the customers sorted and grouped by first letter, and leads either to the customer form or
 * back to the editor. A row's data may be out of date, so editing and choosing both look the
 * customer up again first. What was found is put into the working invoice before the move, where
 * the next screen can use it.
 */
import { Component, computed, signal } from '@angular/core';
import { byName } from '@common/byCharacterCode';
import { loadable } from '@common/loadable';
import { sectionsOf } from '@common/sections';
import { asItIsNow } from '@core/asItIsNow';
import { NuvBar } from '@core/directives/nuvBar';
import { NuvIcon } from '@core/directives/nuvIcon';
import { NuvListState } from '@core/directives/nuvListState';
import { TABS } from '@core/directives/nuvTabs';
import { CustomerUser } from '../services/records';
import { NO_CUSTOMER } from '../services/workingInvoice';
import { InvoicingScreen } from './InvoicingScreen';

/** The business's customers: to be managed, and, coming from the editor, to be chosen for the invoice. */
@Component({
  selector: 'nuv-customer-list',
  templateUrl: '../html/customerList.html',
  styles: '[nuvTab]:disabled { opacity: 0.45; }',
  imports: [NuvBar, TABS, NuvListState, NuvIcon],
})
export class CustomerListController extends InvoicingScreen {
  private readonly working = this.$serviceInvoicing.getInvoiceData();

  /**
   * The editor opens the list with the flag false and the dashboard with true, so only the first
   * may choose.
   */
  readonly mayChoose = !this.$serviceInvoicing.landingPageNav();
  readonly isManaging = signal(false);
  readonly customers = loadable(() => this.$serviceInvoicing.getCustomerList());
  readonly sections = computed(() => {
    // Sorting works in place, so a copy is sorted and the loaded list keeps its order. Before
    // loading, the list is empty.
    const sorted = [...(this.customers.value() ?? [])].sort(byName);
    return sectionsOf(sorted, ({ name }) => name.charAt(0));
  });

  private readonly asItIsNow = asItIsNow(
    () => this.customers.load(),
    ({ customerId }) => customerId,
  );

  constructor() {
    super('CustomerListController - Invoicing', 'Invoicing');
  }

  toggleManageCustomer(): void {
    this.isManaging.update((isOn) => !isOn);
  }

  addCustomer(): void {
    this.openForm(NO_CUSTOMER);
  }

  async editCustomer(listed: CustomerUser): Promise<void> {
    const customer = await this.asItIsNow(listed);
    // Without a current customer nothing opens, and the member stays on the list.
    if (customer) this.openForm(customer);
  }

  async selectCustomer(listed: CustomerUser): Promise<void> {
    const customer = await this.asItIsNow(listed);
    if (!customer) return;
    this.working.chooseCustomer(customer);
    await this.moves.backToEditor();
  }

  protected override setUp(): void {
    void this.customers.load();
  }

  private openForm(customer: CustomerUser): void {
    // Set before the move; NO_CUSTOMER stands for one yet to be added.
    this.working.customerInForm.set(customer);
    this.moves.open('app.invoicing-updateCustomer');
  }
}
