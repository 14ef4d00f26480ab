/*
 * Adds up the finished lines of an invoice: subtotal, taxes by name, discount and total. The
 * subtotal is settled first, as a percentage discount is taken from it, and a billed subtotal
 * therefore changes the discount too. The total comes from the lines and their tax less that
 * discount, unless a billed total replaces it.
 */
import { byName } from '@common/byCharacterCode';
import { InvoiceDiscount, LineItem, StoredInvoice } from '../services/records';
import { Invoice } from '../services/requests';
import { percentOf, total } from './exactly';
import { LineSums } from './lineSums';

// Nothing is rounded until it is shown.

export type LineEntry = Omit<LineItem, keyof LineSums>;

export interface TaxSubtotal {
  readonly name: string;
  /** Dollars. */
  readonly amount: number;
}

export interface InvoiceSummary {
  readonly subTotal: number;
  readonly taxList: readonly TaxSubtotal[];
  readonly discountTotal: number;
  readonly total: number;
}

/** The discount comes after tax. What the host has billed holds over the sums of the lines. */
export function invoiceTotals(
  { lineItemList: lines, restInvoiceDiscount }: Pick<Invoice, 'lineItemList' | 'restInvoiceDiscount'>,
  billed: StoredInvoice['invoiceSummary'] = {},
): InvoiceSummary {
  const subTotal = billed.invoiceSubTotal ?? total(lines.map(({ lineItemTotal }) => lineItemTotal));
  const withTax = total(lines.flatMap(({ lineItemTotal, lineItemTax }) => [lineItemTotal, lineItemTax]));
  const discountTotal = discountOn(subTotal, restInvoiceDiscount);
  return {
    subTotal,
    taxList: calculateTaxesSubtotal(lines),
    discountTotal,
    total: billed.invoiceTotal ?? total([withTax, -discountTotal]),
  };
}

function discountOn(subTotal: number, { amount, percentage }: InvoiceDiscount): number {
  // A percentage of a negative subtotal still gives a positive discount: 10% of -200 is 20. A
  // fixed amount passes through as it is.
  return percentage ? Math.abs(percentOf(subTotal, amount)) : amount;
}

/** Taxes of the same name are one. */
function calculateTaxesSubtotal(lines: readonly LineItem[]): TaxSubtotal[] {
  const subtotals = new Map<string, number>();
  for (const { lineItemTotal, businessTaxList } of lines) {
    for (const { name, amount } of businessTaxList) {
      // Added with total, since + on binary fractions would turn 0.1 and 0.2 into
      // 0.30000000000000004.
      subtotals.set(name, total([subtotals.get(name) ?? 0, percentOf(lineItemTotal, amount)]));
    }
  }
  return [...subtotals].map(([name, amount]) => ({ name, amount })).sort(byName);
}
