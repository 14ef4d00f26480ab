/*
 * Checks the host's answers field by field and turns them into the records that the app works
 * with. The types are derived from the shapes, so a changed check changes its type too. Small
 * shapes are built into larger ones, up to `storedInvoice`, and since they are constants, one that
 * is used directly must stand above its user. Lines and discounts get a second step after the
 * check: lines have their sums worked out, and discounts get a single flag for per cent.
 */
import { originOf, returned } from '@common/asItCame';
import {
  Shape,
  anything,
  boolean,
  date,
  id,
  lenient,
  list,
  nullable,
  number,
  onlyFirst,
  optional,
  record,
  rows,
  shownText,
  text,
} from '@common/shape';
import { withSums } from '../rules/lineSums';

// What the host answers, under its own field names. A record with the id 0 is not stored yet.

const entry = lenient(text);
/**
 * For numbers that a record can do without. Those that sums are worked out from, such as a price
 * or a rate, use the strict `number` instead.
 */
const figure = lenient(number);
const flag = lenient(boolean);

const storedContact = returned(
  record({
    address1: entry,
    address2: entry,
    city: entry,
    province: entry,
    postalCode: entry,
    phone1: entry,
    email: entry,
  }),
);
export type InvoiceContact = ReturnType<typeof storedContact>;
/**
 * A missing contact becomes an empty one, so a reader can take a field of it without asking first
 * whether there is a contact.
 */
const contact: Shape<InvoiceContact> = (value, at) => lenient(storedContact)(value, at) ?? {};

export const invoiceLogo = record({ imageData: shownText });

export const businessUser = returned(
  record({
    businessId: figure,
    name: entry,
    craNumber: entry,
    defaultMemo: entry,
    fiscalYearEndDay: figure,
    fiscalYearEndMonth: figure,
    /** Each is there once it has happened, and hardly anything reads more of it. */
    registerDate: anything,
    deregisterDate: anything,
    billingCycleRemainingDays: figure,
    inTrial: flag,
    isCanRegister: flag,
    canRegister: anything,
    isCanDeregister: flag,
    canDeregister: anything,
    isCurrentUser: flag,
    restInvoiceContact: contact,
    /** Only within an invoice. */
    invoiceLogo: lenient(invoiceLogo),
  }),
);
export type BusinessUser = ReturnType<typeof businessUser>;

/**
 * Plain fields rather than a shape, so that they can be spread into both customer records. Only
 * `customerUser` insists on an id.
 */
const named = { name: shownText, restInvoiceContact: contact };
const invoiceCustomer = record(named);
export type InvoiceCustomer = ReturnType<typeof invoiceCustomer>;
export const customerUser = returned(record({ ...named, customerId: number }));
export type CustomerUser = ReturnType<typeof customerUser>;

/** `amount` is the rate in per cent. */
const rate = { name: shownText, amount: number };
export const businessTax = returned(record({ ...rate, taxId: number }));
export type BusinessTax = ReturnType<typeof businessTax>;
/**
 * Within a line the rate is enough for the sums, so the id of the tax may be missing, unlike in
 * `businessTax`.
 */
const lineTax = returned(record({ ...rate, taxId: figure }));
export type LineTax = ReturnType<typeof lineTax>;

const storedLine = returned(
  record({
    lineItemId: figure,
    description: shownText,
    quantityOrHours: number,
    priceRate: number,
    businessTaxList: nullable(list(lineTax)),
    lineItemTotal: figure,
    lineItemTax: figure,
  }),
);

/** The list of its taxes may be missing only where the host says that they come to nothing. */
function lineItem(value: unknown, at = '') {
  const { businessTaxList, ...line } = storedLine(value, at);
  const isUntaxed = !businessTaxList && line.lineItemTax === 0;
  // A null list with a tax of 0 becomes an empty list. With a tax of 5, or an unknown one, the
  // null goes through the strict check on purpose, which fails and names the path of the list.
  const taxes = isUntaxed ? [] : (businessTaxList ?? list(lineTax)(businessTaxList, `${at}.businessTaxList`));
  // The sums come last because they need the settled taxes: 2 at a price of 5 without tax give a
  // total of 10.
  return withSums({ ...line, businessTaxList: taxes });
}
export type LineItem = ReturnType<typeof lineItem>;

/** A draft without lines may come with one line of the id 0. */
const lineItemList: Shape<LineItem[]> = (value, at) => {
  // This first pass reads nothing but the ids, because a placeholder may lack the quantity and
  // price that `lineItem` insists on. Other lists are then read again in full from the same value.
  const lines = list(record({ lineItemId: figure }))(value, at);
  const isPlaceholder = lines.length === 1 && lines[0].lineItemId === 0;
  return isPlaceholder ? [] : list(lineItem)(value, at);
};

const storedDiscount = returned(
  record({
    discountId: figure,
    invoiceId: figure,
    amount: number,
    isPercentage: nullable(boolean),
    percentage: nullable(boolean),
  }),
);

export interface InvoiceDiscount {
  readonly discountId?: number;
  readonly invoiceId?: number;
  /** Per cent of the subtotal, or dollars. */
  readonly amount: number;
  /**
   * True if `amount` is per cent, false if it is dollars.
   */
  readonly percentage: boolean;
}

/** The host answers as `isPercentage` what it is sent as `percentage`. */
const invoiceDiscount: Shape<InvoiceDiscount> = (value, at = '') => {
  const discount = storedDiscount(value, at);
  const { discountId, invoiceId, amount } = discount;
  // `??` and not `||`, so that a false `isPercentage` counts as an answer. If both names are
  // missing the check fails, since 10 could be per cent or dollars.
  const percentage = boolean(discount.isPercentage ?? discount.percentage, `${at}.isPercentage`);
  return { ...originOf(discount), discountId, invoiceId, amount, percentage };
};

/**
 * Shared by the list and the full invoice. Without an id or a status the record is refused, while
 * a missing number, name or date is let through.
 */
const invoiceHead = {
  invoiceId: number,
  invoiceNumber: shownText,
  customerName: shownText,
  invoiceDate: lenient(date),
  invoiceStatus: text,
};

/**
 * The summary, or the total in it, may be missing, so a reader needs a value to fall back on.
 */
export const invoiceListEntry = record({
  ...invoiceHead,
  invoiceSummary: lenient(record({ invoiceTotal: figure })),
});
export type InvoiceListEntry = ReturnType<typeof invoiceListEntry>;

export const storedInvoice = returned(
  record({
    ...invoiceHead,
    customerId: figure,
    invoiceMemo: shownText,
    invoiceTermDays: figure,
    lineItemList,
    moneyRequestRef: optional(text),
    restInvoiceDiscount: optional(invoiceDiscount),
    /** A draft names its customer so, any other invoice `customerUser`. */
    restCustomerUser: lenient(invoiceCustomer),
    customerUser: lenient(invoiceCustomer),
    businessUser: lenient(businessUser),
    invoiceSummary: lenient(record({ invoiceSubTotal: figure, invoiceTotal: figure })),
  }),
);
export type StoredInvoice = ReturnType<typeof storedInvoice>;

export const invoiceHeaderSummary = record({
  invoicePaid: figure,
  invoicePending: figure,
  invoiceTotal: figure,
  numberOfPaidInvoices: figure,
  numberOfPendingInvoices: figure,
});

/**
 * The permissions may be missing as a whole, and `payBill` within them.
 */
const feeAccount = record({
  accountId: id,
  name: shownText,
  balance: figure,
  permissions: lenient(record({ payBill: flag })),
});
export type FeeAccount = ReturnType<typeof feeAccount>;
export const memberAccounts = record({ memberships: onlyFirst(record({ accounts: rows(feeAccount) })) });

/**
 * The id goes back to the host as the `accountId` of a request to pay.
 */
const depositAccount = record({ accountId: id, description: shownText });
export type DepositAccount = ReturnType<typeof depositAccount>;
export const chequingAccounts = onlyFirst(record({ accountList: rows(depositAccount) }));
