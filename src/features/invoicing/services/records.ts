import { boolean, date, id, lenient, list, nullable, number, optional, record, text } from '@common/shape';

// What the host answers, under its own field names. A record with the id 0 is not stored yet.

const entry = nullable(text);
const flag = optional(boolean);

const invoiceContact = record({
  address1: entry,
  address2: entry,
  city: entry,
  province: entry,
  postalCode: entry,
  phone1: entry,
  email: entry,
});
export type InvoiceContact = ReturnType<typeof invoiceContact>;

export const invoiceLogo = record({ imageData: optional(text, '') });

export const businessUser = record({
  businessId: number,
  name: entry,
  craNumber: entry,
  defaultMemo: entry,
  fiscalYearEndDay: nullable(number),
  fiscalYearEndMonth: nullable(number),
  registerDate: nullable(id),
  deregisterDate: nullable(id),
  billingCycleRemainingDays: nullable(number),
  inTrial: flag,
  isCanRegister: flag,
  canRegister: flag,
  isCanDeregister: flag,
  canDeregister: flag,
  isCurrentUser: flag,
  restInvoiceContact: optional(invoiceContact, {}),
  /** Only within an invoice. */
  invoiceLogo: lenient(invoiceLogo),
});
export type BusinessUser = ReturnType<typeof businessUser>;

export const customerUser = record({
  customerId: number,
  name: optional(text, ''),
  restInvoiceContact: optional(invoiceContact, {}),
});
export type CustomerUser = ReturnType<typeof customerUser>;

/** `amount` is the rate in per cent. */
export const businessTax = record({ taxId: number, name: text, amount: number });
export type BusinessTax = ReturnType<typeof businessTax>;

const lineItem = record({
  lineItemId: optional(number),
  description: optional(text, ''),
  quantityOrHours: optional(number, 0),
  priceRate: optional(number, 0),
  businessTaxList: optional(list(businessTax), []),
  lineItemTotal: lenient(number),
  lineItemTax: optional(number, 0),
});
export type LineItem = ReturnType<typeof lineItem>;

const invoiceHead = {
  invoiceId: number,
  invoiceNumber: optional(text, ''),
  customerName: optional(text, ''),
  invoiceDate: date,
  invoiceStatus: text,
};

export const invoiceListEntry = record({
  ...invoiceHead,
  invoiceSummary: optional(record({ invoiceTotal: optional(number) })),
});
export type InvoiceListEntry = ReturnType<typeof invoiceListEntry>;

export const storedInvoice = record({
  ...invoiceHead,
  customerId: optional(number, 0),
  invoiceMemo: optional(text, ''),
  invoiceTermDays: optional(number, 0),
  lineItemList: optional(list(lineItem), []),
  moneyRequestRef: optional(text),
  restInvoiceDiscount: optional(
    record({
      discountId: optional(number, 0),
      invoiceId: optional(number, 0),
      amount: optional(number, 0),
      isPercentage: flag,
      percentage: flag,
    }),
  ),
  /** A draft names its customer so, any other invoice `customerUser`. */
  restCustomerUser: optional(customerUser),
  customerUser: optional(customerUser),
  businessUser: optional(businessUser),
  invoiceSummary: optional(record({ invoiceSubTotal: optional(number), invoiceTotal: optional(number) })),
});
export type StoredInvoice = ReturnType<typeof storedInvoice>;

const figure = optional(number);
export const invoiceHeaderSummary = record({
  invoicePaid: figure,
  invoicePending: figure,
  invoiceTotal: figure,
  numberOfPaidInvoices: figure,
  numberOfPendingInvoices: figure,
});

const feeAccount = record({
  accountId: id,
  name: text,
  balance: optional(number),
  permissions: optional(record({ payBill: flag })),
});
export type FeeAccount = ReturnType<typeof feeAccount>;
export const memberAccounts = record({
  memberships: optional(list(record({ accounts: optional(list(feeAccount), []) })), []),
});

const depositAccount = record({ accountId: id, description: text });
export type DepositAccount = ReturnType<typeof depositAccount>;
export const chequingAccounts = list(record({ accountList: optional(list(depositAccount), []) }));
