import { BusinessTax, InvoiceDiscount, LineItem } from './records';

// What the app sends to the host, under the host's field names.

export interface Invoice {
  readonly invoiceId: number;
  readonly customerId?: number;
  readonly customerName: string;
  readonly invoiceNumber: string;
  readonly invoiceMemo: string;
  readonly invoiceDate: Date;
  readonly invoiceTermDays: number;
  /** The app sets "DRAFT" and "SENT", the host all others. */
  readonly invoiceStatus: string;
  readonly lineItemList: readonly LineItem[];
  readonly restInvoiceDiscount: InvoiceDiscount;
  /** Present once the customer has been asked for the money. */
  readonly moneyRequestRef?: string;
}

export interface TaxChange {
  /** The rate goes as a text with two decimals. */
  readonly restBusinessTax: Omit<BusinessTax, 'amount'> & { readonly amount: string };
  readonly updateForDraftsConfirmed: boolean;
}

export interface TaxRemoval {
  readonly businessTaxId: number;
  readonly deleteForDraftsConfirmed?: true;
}

export interface InvoiceEmailRequest {
  readonly from: string;
  readonly invoiceSubject: string;
  readonly ccList: readonly string[];
  readonly invoiceId: number;
  readonly invoiceMsgBody: string;
  readonly toList: readonly string[];
}

export interface BusinessRegistration {
  readonly restBusinessInsights?: {
    readonly industry: string;
    readonly primaryCustomerBase: string;
    readonly numberOfEmployees: string;
  };
  readonly fiscalYearEndDay?: number;
  readonly fiscalYearEndMonth?: number;
  /** Of the account that pays the fee. */
  readonly micr?: string | number;
}

/** For a member without an Interac profile. */
export interface NewProfile {
  readonly legalName: string;
  readonly emailAddress: string;
}

export interface OneTimeContact {
  readonly emailAddress: string;
  readonly contactName: string;
  readonly isOneTimeContact: true;
  readonly languagePreference: 'ENGLISH';
}

export interface MoneyRequest {
  readonly amount: number;
  readonly message: string;
  readonly contactId: string | number;
  readonly dueDate: string;
  readonly invoiceNumber: string;
  readonly accountId: string | number;
}
