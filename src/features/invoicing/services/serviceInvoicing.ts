import { Injectable, inject } from '@angular/core';
import { asItCame } from '@common/asItCame';
import { id, lenient, number, record, rows, text } from '@common/shape';
import { memberValue } from '@common/signInPeriod';
import { BindingKind } from '@core/services/lostAnswers';
import { MemberSdkAdapter } from '@core/services/memberSdkAdapter';
import { InvoiceFilters } from '../rules/invoiceFilters';
import {
  BusinessUser,
  CustomerUser,
  DepositAccount,
  businessTax,
  businessUser,
  chequingAccounts,
  customerUser,
  invoiceHeaderSummary,
  invoiceListEntry,
  invoiceLogo,
  memberAccounts,
  storedInvoice,
} from './records';
import {
  BusinessRegistration,
  Invoice,
  InvoiceEmailRequest,
  MoneyRequest,
  NewProfile,
  OneTimeContact,
  TaxChange,
  TaxRemoval,
} from './requests';
import { WorkingInvoice } from './workingInvoice';

/** The one message of success that the dashboard shows. */
export type InvoicingNotification = { show: false } | { show: true; status: string; message: string };

/** The host reports them with the business, and refuses to take them back. */
const STANDING = [
  'isCurrentUser',
  'isCanRegister',
  'canRegister',
  'isCanDeregister',
  'canDeregister',
  'inTrial',
] as const;

const invoiceNumber = record({ invoiceNumber: text });
const accountDetails = rows(record({ key: text, value: lenient(id) }));
const memberProfile = record({ fullName: text, email: rows(text) });
const savedInvoice = lenient(record({ invoiceId: lenient(number) }));
const contactOutcome = record({ interacResponseCode: text });
const addedContact = record({ contactId: id });
const sentRequest = record({ requestReferenceNumber: text });

const CONTACT_ADDED = '0';

/** What the invoicing screens leave for each other, and all that they ask of the host. It catches no failure. */
@Injectable({ providedIn: 'root' })
export class ServiceInvoicing {
  private readonly $sdkAdapter = inject(MemberSdkAdapter);
  private readonly working = memberValue<WorkingInvoice | undefined>(undefined);
  private readonly notification = memberValue<InvoicingNotification>({ show: false });
  private readonly eufData = memberValue<DepositAccount | undefined>(undefined);
  private readonly filters = memberValue<InvoiceFilters>({});

  /** The screen on view was reached from the dashboard, not from the editor: saving leads back there. */
  readonly landingPageNav = memberValue(false);
  readonly getNotificationMessage = this.notification.asReadonly();
  readonly setNotificationMessage = this.notification.set;
  /** The account into which requested money goes. It is offered again for the next invoice. */
  readonly getInvoiceEufData = this.eufData.asReadonly();
  readonly updateInvoiceEufData = this.eufData.set;
  readonly getFilters = this.filters.asReadonly();
  readonly setFilters = this.filters.set;

  clearFilters(): void {
    this.filters.set({});
  }

  getInvoiceData(): WorkingInvoice {
    return this.working() ?? this.resetInvoiceData();
  }

  resetInvoiceData(): WorkingInvoice {
    const fresh = new WorkingInvoice();
    this.working.set(fresh);
    return fresh;
  }

  // The business and its enrolment

  getBusinessInfo() {
    return this.get('invoiceBusinessUser').then(businessUser);
  }

  /** Cleans the very record that it is given. */
  updateUserBusinessInfo(business: BusinessUser) {
    const contact = business.restInvoiceContact;
    for (const field of STANDING) delete business[field];
    const postalCode = contact.postalCode?.replace(/\s/g, '');
    if (postalCode) business.restInvoiceContact = { ...contact, postalCode };
    return this.addOrUpdate('business', 'invoiceBusinessUser', business.businessId, business);
  }

  getInvoiceLogo() {
    return this.get('invoiceLogo').then(invoiceLogo);
  }

  registerBusiness(query: BusinessRegistration) {
    return this.$sdkAdapter.binding('enrolment', (sdk) => sdk.callSDKUpdate('registerBusiness', { query }));
  }

  deregisterBusiness() {
    return this.$sdkAdapter.binding('enrolment', (sdk) => sdk.callSDKUpdate('deregisterBusiness'));
  }

  getMemberAccounts() {
    return this.get('memberAccounts').then(memberAccounts);
  }

  getMemberAccountDetail(accountId: string | number) {
    return this.get('membershipAccountDetails', { accountId }).then(accountDetails);
  }

  // Customers and taxes

  getCustomerList() {
    return this.get('invoiceCustomerUserList').then(rows(customerUser));
  }

  updateCustomerInfo(customer: CustomerUser) {
    return this.addOrUpdate('customer', 'invoiceCustomerUser', customer.customerId, customer);
  }

  getTaxList() {
    return this.get('invoiceBusinessTaxList').then(rows(businessTax));
  }

  updateTaxInfo(change: TaxChange) {
    const { taxId } = change.restBusinessTax;
    return this.addOrUpdate('tax', 'invoiceBusinessTax', taxId, taxId === 0 ? change.restBusinessTax : change);
  }

  deleteTax(query: TaxRemoval) {
    return this.$sdkAdapter.binding('tax', (sdk) => sdk.callSDKDelete('invoiceBusinessTax', { query }));
  }

  // Invoices

  getInvoiceList() {
    return this.get('invoiceList').then(rows(invoiceListEntry));
  }

  /** The host has no count of its own: the dashboard counts the list. */
  getInvoiceTypeCount() {
    return this.getInvoiceList();
  }

  getInvoiceFromServer(invoiceId: number) {
    return this.get('invoice', { invoiceId }).then(storedInvoice);
  }

  getInvoiceTotalsMonthly() {
    return this.get('invoiceHeaderSummary', { summaryType: 'INVOICE_SUMMARY_MONTH' }).then(invoiceHeaderSummary);
  }

  getInvoiceTotalsYtd() {
    return this.get('invoiceHeaderSummary', { summaryType: 'INVOICE_SUMMARY_YEAR' }).then(invoiceHeaderSummary);
  }

  /** Null asks for the next number. Any other is confirmed, or answered with the one to use instead. */
  updateInvoiceNumber(wanted: string | null) {
    return this.get('invoiceNumberProcessor', { invoiceNumber: wanted }).then(invoiceNumber);
  }

  /** Gives the id under which the host holds the invoice from now on: 0 for a new one, if it has not said. */
  async updateInvoice(invoice: Invoice): Promise<number> {
    const answer = await this.addOrUpdate('invoice', 'invoice', invoice.invoiceId, invoice);
    return savedInvoice(answer)?.invoiceId ?? invoice.invoiceId;
  }

  sendInvoiceEmail(query: InvoiceEmailRequest) {
    return this.$sdkAdapter.repeatable.callSDKPost('invoiceEmail', { query });
  }

  // Requests to pay

  getEufProfile() {
    return this.get('interacCustomerProfile');
  }

  getMemberProfile() {
    return this.get('memberProfile').then(memberProfile);
  }

  setInteracProfile({ legalName, emailAddress }: NewProfile) {
    const query = { contactName: legalName, emailAddress, mobilePhoneNumber: '', notificationIndicator: '0' };
    return this.$sdkAdapter.binding('profile', (sdk) => sdk.callSDKUpdate('interacCustomerRegister', { query }));
  }

  getAllChequingAccounts() {
    return this.get('chequingAccounts').then(chequingAccounts);
  }

  async createContact(query: OneTimeContact) {
    const answer = await this.$sdkAdapter.binding('request', (sdk) => sdk.callSDKPost('interacContactAdd', { query }));
    if (contactOutcome(answer).interacResponseCode !== CONTACT_ADDED) throw { __status: 200, body: answer };
    return addedContact(answer);
  }

  createRequestToPay(query: MoneyRequest) {
    return this.$sdkAdapter.binding('request', (sdk) =>
      sdk.callSDKUpdate('initiateMoneyRequestSend', { query }).then(sentRequest),
    );
  }

  private get(method: string, query?: object): Promise<unknown> {
    return this.$sdkAdapter.callSDKGet(method, query && { query });
  }

  private addOrUpdate(kind: BindingKind, method: string, id: number | undefined, given: object): Promise<unknown> {
    const query = asItCame(given);
    return this.$sdkAdapter.binding(kind, (sdk) =>
      id === 0 ? sdk.callSDKPost(method, { query }) : sdk.callSDKUpdate(method, { query }),
    );
  }
}
