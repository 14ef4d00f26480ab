import { byName } from '@common/byCharacterCode';
import { sum } from '@common/sum';
import { LineItem, StoredInvoice } from '../services/records';
import { Invoice, InvoiceDiscount } from '../services/requests';

// Nothing is rounded until it is shown. The order of multiplying and dividing is the host's.

export type LineEntry = Omit<LineItem, 'lineItemTotal' | 'lineItemTax'>;
type CountedLine = LineItem & { lineItemTotal: number };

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

export function withSums(entry: LineEntry): LineItem {
  const lineItemTotal = entry.priceRate * entry.quantityOrHours;
  const lineItemTax = sum(entry.businessTaxList.map(({ amount }) => (lineItemTotal * amount) / 100));
  return { ...entry, lineItemTotal, lineItemTax };
}

/** The discount comes after tax. What the host has billed holds over the sums of the lines. */
export function invoiceTotals(
  { lineItemList, restInvoiceDiscount }: Pick<Invoice, 'lineItemList' | 'restInvoiceDiscount'>,
  billed: StoredInvoice['invoiceSummary'] = {},
): InvoiceSummary {
  const lines = lineItemList.filter((line): line is CountedLine => Number.isFinite(line.lineItemTotal));
  const subTotal = billed.invoiceSubTotal ?? sum(lines.map(({ lineItemTotal }) => lineItemTotal));
  const withTax = sum(lines.map(({ lineItemTotal, lineItemTax }) => lineItemTotal + lineItemTax));
  const discountTotal = discountOn(subTotal, restInvoiceDiscount);
  const total = billed.invoiceTotal ?? withTax - discountTotal;
  return { subTotal, taxList: calculateTaxesSubtotal(lines), discountTotal, total };
}

function discountOn(subTotal: number, { amount, percentage }: InvoiceDiscount): number {
  return percentage ? Math.abs((amount * subTotal) / 100) : amount;
}

/** Taxes of the same name are one. */
function calculateTaxesSubtotal(lines: readonly CountedLine[]): TaxSubtotal[] {
  const subtotals = new Map<string, number>();
  for (const { lineItemTotal, businessTaxList } of lines) {
    for (const { name, amount } of businessTaxList) {
      subtotals.set(name, (subtotals.get(name) ?? 0) + lineItemTotal * (amount / 100));
    }
  }
  return [...subtotals].map(([name, amount]) => ({ name, amount })).sort(byName);
}

/** Halves go away from zero. `Intl` rounds the decimal text, where `toFixed` would make 1.00 of 1.005. */
export function toTwoDecimals(value: number): number {
  return Number(value.toLocaleString('en-US', { maximumFractionDigits: 2, useGrouping: false }));
}
