/*
 * Edits a customer in a local signal and stores it through the invoicing service. One form covers
 * the customer and another its contact section, both on the same signal. After a successful save
 * the invoice takes over the record only if it is for that customer, and the member returns to the
 * customer list.
 */
import { Component, computed, signal } from '@angular/core';
import { oneAtATime } from '@common/oneAtATime';
import { NuvBar } from '@core/directives/nuvBar';
import { NuvUnanswered } from '@core/directives/nuvUnanswered';
import { Colon } from '@core/filters/colon';
import { FORM, editing, problems, sectionOf } from '@core/forms';
import { AddressFields } from '../directives/addressFields';
import { NonDigitRemove } from '../directives/nonDigitRemove';
import {
  CUSTOMER_CONTACT_MESSAGES,
  CUSTOMER_MESSAGES,
  customerContactRules,
  customerRules,
} from '../rules/contactRules';
import { InvoicingScreen } from './InvoicingScreen';

/** The member adds a customer or changes one. The invoice keeps its own customer meanwhile. */
@Component({
  selector: 'nuv-update-customer',
  templateUrl: '../html/updateCustomer.html',
  imports: [FORM, Colon, NuvBar, NuvUnanswered, AddressFields, NonDigitRemove],
})
export class UpdateCustomerController extends InvoicingScreen {
  private readonly working = this.$serviceInvoicing.getInvoiceData();
  /**
   * Read once, at creation. Edits stay in this signal until they are saved.
   */
  private readonly customer = signal(this.working.customerInForm());

  /**
   * A customerId of 0 marks a customer not yet stored. The value is fixed at creation, and later
   * steps rely on that.
   */
  readonly isNew = this.customer().customerId === 0;
  readonly form = editing(this.customer, customerRules(this.texts));
  readonly contact = editing(sectionOf(this.customer, 'restInvoiceContact'), customerContactRules(this.texts));
  private readonly nameProblems = problems(this.form, CUSTOMER_MESSAGES, { once: 'changed' });
  private readonly contactProblems = problems(this.contact, CUSTOMER_CONTACT_MESSAGES, { once: 'changed' });
  readonly problems = computed(() => [...this.nameProblems(), ...this.contactProblems()]);
  /** Of the contact, only what was changed on this visit can hold the record back. */
  readonly canSave = computed(() => this.form.isValid() && !this.contactProblems().length);

  readonly updateCustomerInfo = oneAtATime(async () => {
    const customer = this.customer();
    if (!(await this.questions.succeedsOrTells('customer', this.$serviceInvoicing.updateCustomerInfo(customer))))
      return;
    // With customer 7 in the form and 7 on the invoice, the invoice takes the corrected record;
    // with 8 on it, nothing changes there. A new customer is ruled out first, as its 0 says
    // nothing about whom the invoice is for.
    const isOnInvoice = !this.isNew && customer.customerId === this.working.invoice().customerId;
    if (isOnInvoice) this.working.chooseCustomer(customer);
    await this.moves.backFromForm(() => this.moves.backTo('app.invoicing-customerList'));
  });

  constructor() {
    super('AddCustomerController - Add Customer', 'AddCustomer');
    // Problems show once a field counts as changed, so this brings out those a stored customer
    // already has. The contact form is left unmarked, and its old entries do not block saving.
    if (!this.isNew) this.form.markAllAsDirty();
  }
}
