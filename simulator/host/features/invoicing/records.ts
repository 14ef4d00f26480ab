import { Query } from '../../method';

const CONTACT_FIELDS = ['address1', 'address2', 'city', 'province', 'postalCode', 'phone1', 'email'] as const;
export type Contact = Readonly<Record<(typeof CONTACT_FIELDS)[number], string>>;

export interface Business {
  /** 0 until the member has confirmed what the credit union knows. */
  readonly businessId: number;
  readonly name: string;
  readonly craNumber: string;
  readonly defaultMemo: string;
  readonly fiscalYearEndDay: number;
  readonly fiscalYearEndMonth: number;
  readonly restInvoiceContact: Contact;
}

export interface Enrolment {
  readonly inTrial?: boolean;
  readonly registerDate?: number;
  readonly deregisterDate?: number;
  /** After a deregistration: the end of the month that was paid for. */
  readonly paidUntil?: number;
}

export interface Customer {
  readonly customerId: number;
  readonly name: string;
  readonly restInvoiceContact: Contact;
}

export interface Tax {
  readonly taxId: number;
  readonly name: string;
  /** Per cent. */
  readonly amount: number;
}

export interface Line {
  readonly lineItemId: number;
  readonly description: string;
  readonly quantityOrHours: number;
  readonly priceRate: number;
  businessTaxList: readonly Tax[];
}

export type Status = 'DRAFT' | 'SENT' | 'PAID' | 'OVERDUE' | 'CANCELLED' | 'PARTIALLY_PAID';

export interface Invoice {
  readonly invoiceId: number;
  readonly customerId: number;
  readonly invoiceNumber: string;
  readonly invoiceMemo: string;
  readonly invoiceDate: number;
  readonly invoiceTermDays: number;
  readonly invoiceStatus: Status;
  readonly lineItemList: readonly Line[];
  readonly discount?: { readonly amount: number; readonly isPercentage: boolean };
  readonly moneyRequestRef?: string;
}

/** All that the host keeps of one business. */
export interface Books {
  business: Business;
  enrolment: Enrolment;
  /** Base64 of a JPEG; empty without a logo. */
  readonly logo: string;
  readonly customers: Map<number, Customer>;
  readonly taxes: Map<number, Tax>;
  readonly invoices: Map<number, Invoice>;
}

export function fieldsOf(given: unknown): Query {
  return typeof given === 'object' && given !== null ? { ...given } : {};
}

export function listOf(given: unknown): unknown[] {
  return Array.isArray(given) ? given : [];
}

export function textOf(given: unknown): string {
  return String(given ?? '');
}

/** A stored contact has every field, be it empty. */
export function contactOf(given: unknown): Contact {
  const fields = fieldsOf(given);
  return Object.fromEntries(CONTACT_FIELDS.map((name) => [name, textOf(fields[name])])) as Contact;
}
