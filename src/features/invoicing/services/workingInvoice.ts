import { computed, linkedSignal, signal } from '@angular/core';
import { originOf } from '@common/asItCame';
import { toTwoDecimals } from '@common/money';
import { InvoiceDates, datesOf, termDays } from '../rules/invoiceDates';
import { withSums } from '../rules/lineSums';
import { LineEntry, invoiceTotals } from '../rules/sums';
import {
  BusinessTax,
  BusinessUser,
  CustomerUser,
  FeeAccount,
  InvoiceCustomer,
  InvoiceDiscount,
  LineTax,
  StoredInvoice,
} from './records';
import { BusinessRegistration, Invoice } from './requests';

export const NO_CUSTOMER: CustomerUser = { customerId: 0, name: '', restInvoiceContact: {} };
export const NEW_TAX: BusinessTax = { name: '', taxId: 0, amount: 0 };
const NO_DISCOUNT: InvoiceDiscount = { discountId: 0, invoiceId: 0, amount: 0, percentage: true };

/** A line while it is typed. A number is the empty text until its field is touched. */
export interface LineItemForm {
  readonly lineItemData: {
    readonly description: string;
    readonly quantityOrHours: number | string | null;
    readonly priceRate: number | string | null;
  };
  readonly lineItemTaxes: readonly LineTax[];
  /** The position of the line that is being changed; -1 for a new one. */
  readonly lineItemIndex: number;
}

/** How much is asked, to the cent as the member has read it, and of whom. */
export interface Demand {
  readonly amount: number;
  readonly contactName: string;
  readonly emailAddress: string;
}

export interface RequestedMoney {
  readonly reference: string;
  readonly demand: Demand;
}

/** The e-mail while it is typed. `to` and `cc` are addresses with commas between them. */
export type EmailForm = Readonly<Record<'from' | 'to' | 'cc' | 'invoiceSubject' | 'invoiceMsgBody', string>>;

const NEW_LINE: LineItemForm = {
  lineItemData: { description: '', quantityOrHours: '', priceRate: '' },
  lineItemTaxes: [],
  lineItemIndex: -1,
};

/**
 * The invoice that is being written or shown, with all that one screen hands to the next.
 * A screen keeps the one it was built with, so an answer that comes late never reaches the next invoice.
 */
export class WorkingInvoice {
  readonly invoice = signal<Omit<Invoice, 'invoiceDate' | 'invoiceTermDays' | 'moneyRequestRef'>>({
    invoiceId: 0,
    customerId: 0,
    customerName: '',
    invoiceNumber: '',
    invoiceMemo: '',
    invoiceStatus: 'DRAFT',
    lineItemList: [],
    restInvoiceDiscount: NO_DISCOUNT,
  });
  readonly invoiceDate = signal<InvoiceDates>(datesOf(new Date(), 0));
  /** The discount as it stands in its field: null if that is empty, and NaN if it is no number. */
  readonly discountValue = signal<number | null>(null);
  readonly selectedCustomer = signal<InvoiceCustomer>(NO_CUSTOMER);
  readonly businessInfo = signal<BusinessUser | undefined>(undefined);
  /** Base64 of a JPEG. */
  readonly logo = signal('');

  // What the forms work on. None of it is part of the invoice.
  readonly lineItem = signal(NEW_LINE);
  readonly selectedTax = signal(NEW_TAX);
  readonly customerInForm = signal(NO_CUSTOMER);
  /** It was written to this customer, and goes with them. */
  readonly keptEmail = linkedSignal({
    source: this.selectedCustomer,
    computation: (): Partial<EmailForm> => ({}),
  });
  editorScrollTop = 0;

  // The enrolment under way.
  readonly invoiceRegisterBusiness = signal<BusinessRegistration>({});
  readonly accountList = signal<readonly FeeAccount[]>([]);
  readonly selectedAccount = signal<FeeAccount | undefined>(undefined);

  /** As the host gave it, when it is no draft. */
  readonly asSent = signal<StoredInvoice | undefined>(undefined);
  /** The request for its money. What it was loaded with counts as what was asked for. */
  readonly requested = signal<RequestedMoney | undefined>(undefined);
  /** The customer has it. */
  readonly isMailed = signal(false);
  private isMemoSettled = false;
  /** What the host had of it then. */
  private opened?: string;

  readonly invoiceSummary = computed(() => invoiceTotals(this.invoice(), this.asSent()?.invoiceSummary));
  readonly invoiceTermDays = computed(() => termDays(this.invoiceDate()));
  readonly isDraft = computed(() => this.invoice().invoiceStatus === 'DRAFT');
  readonly hasCustomer = computed(() => {
    const { name, restInvoiceContact } = this.selectedCustomer();
    return [name, ...Object.values(restInvoiceContact)].some(Boolean);
  });
  readonly isBlank = computed(() => this.isDraft() && !this.invoice().lineItemList.length);
  readonly businessEmail = computed(() => this.businessInfo()?.restInvoiceContact.email ?? '');
  readonly customerEmail = computed(() => this.selectedCustomer().restInvoiceContact.email ?? '');
  readonly demand = computed<Demand>(() => ({
    amount: toTwoDecimals(this.invoiceSummary().total),
    contactName: this.selectedCustomer().name,
    emailAddress: this.customerEmail(),
  }));

  change(changes: Partial<Invoice>): void {
    this.invoice.update((invoice) => ({ ...invoice, ...changes }));
  }

  constructInvoice(): Invoice {
    // A date of its own, since the host answers with milliseconds and is sent a date.
    const invoiceDate = new Date(this.invoiceDate().issuedDate);
    const requested = this.requested();
    const moneyRequestRef = requested && this.stillDemands(requested.demand) ? requested.reference : undefined;
    return { ...this.invoice(), invoiceDate, invoiceTermDays: this.invoiceTermDays(), moneyRequestRef };
  }

  /** A request for other money, or to somebody else, is none for this invoice. */
  stillDemands(asked: Demand): boolean {
    return textOf(asked) === textOf(this.demand());
  }

  /** Whether the host still has it as it was opened here. */
  isAsOpened(stored: StoredInvoice): boolean {
    return !this.opened || contentOf(stored) === this.opened;
  }

  /** Goes on with an invoice of the host. */
  open(stored: StoredInvoice): void {
    this.opened = contentOf(stored);
    const { invoiceId, customerId, customerName, invoiceNumber, invoiceMemo, invoiceStatus, moneyRequestRef } = stored;
    const head = { invoiceId, customerId, customerName, invoiceNumber, invoiceMemo, invoiceStatus };
    const { lineItemList, restInvoiceDiscount = NO_DISCOUNT } = stored;
    this.change({ ...originOf(stored), ...head, lineItemList, restInvoiceDiscount });
    this.invoiceDate.set(datesOf(stored.invoiceDate ?? new Date(), stored.invoiceTermDays ?? 0));
    this.discountValue.set(stored.restInvoiceDiscount?.amount ?? null);
    this.selectedCustomer.set(stored.restCustomerUser ?? stored.customerUser ?? NO_CUSTOMER);
    this.requested.set(moneyRequestRef ? { reference: moneyRequestRef, demand: this.demand() } : undefined);
    this.settleMemo();
  }

  /** Shows an invoice as it went out: with the business of that time, and the host's own sums. */
  openAsSent(stored: StoredInvoice): void {
    this.open(stored);
    this.businessInfo.set(stored.businessUser);
    this.logo.set(stored.businessUser?.invoiceLogo?.imageData ?? '');
    this.asSent.set(stored);
  }

  chooseCustomer(customer: CustomerUser): void {
    this.selectedCustomer.set(customer);
    this.change({ customerId: customer.customerId, customerName: customer.name });
  }

  /** A number that the member has typed stays. */
  proposeNumber(invoiceNumber: string): void {
    if (!this.invoice().invoiceNumber) this.change({ invoiceNumber });
  }

  /** It is taken once, and only until the member has touched the memo. */
  proposeMemo(invoiceMemo: string): void {
    if (this.isMemoSettled || !invoiceMemo) return;
    this.change({ invoiceMemo });
    this.settleMemo();
  }

  settleMemo(): void {
    this.isMemoSettled = true;
  }

  setDiscount(value: number | null, percentage = this.invoice().restInvoiceDiscount.percentage): void {
    this.discountValue.set(value);
    this.change({ restInvoiceDiscount: { ...this.invoice().restInvoiceDiscount, amount: value || 0, percentage } });
  }

  resetLineItemInfo(): void {
    this.lineItem.set(NEW_LINE);
  }

  editLineItem(lineItemIndex: number): void {
    const { description, quantityOrHours, priceRate, businessTaxList } = this.invoice().lineItemList[lineItemIndex];
    const lineItemData = { description, quantityOrHours, priceRate };
    this.lineItem.set({ lineItemData, lineItemTaxes: businessTaxList, lineItemIndex });
  }

  addLineItems(entry: LineEntry): void {
    this.change({ lineItemList: [...this.invoice().lineItemList, withSums(entry)] });
  }

  updateLineItem(index: number, entry: LineEntry): void {
    const lines = this.invoice().lineItemList;
    this.change({ lineItemList: lines.map((line, at) => (at === index ? { ...line, ...withSums(entry) } : line)) });
  }

  removeLineItem(index: number): void {
    this.change({ lineItemList: this.invoice().lineItemList.filter((_, at) => at !== index) });
  }
}

/** What saving it would write over. */
function contentOf(stored: StoredInvoice): string {
  const { lineItemList, restInvoiceDiscount, invoiceMemo, invoiceNumber, invoiceDate, invoiceTermDays } = stored;
  const { customerId } = stored;
  return JSON.stringify([
    lineItemList,
    restInvoiceDiscount,
    invoiceMemo,
    invoiceNumber,
    invoiceDate,
    invoiceTermDays,
    customerId,
  ]);
}

function textOf({ amount, emailAddress }: Demand): string {
  return `${amount} of ${emailAddress}`;
}
