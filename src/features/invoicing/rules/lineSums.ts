/*
 * Completes an invoice line with its total first and then its tax, since each tax is a percentage
 * of that total.
 */
import { percentOf, product, total } from './exactly';

export interface LineSums {
  readonly lineItemTotal: number;
  readonly lineItemTax: number;
}
interface Factors extends Partial<LineSums> {
  readonly priceRate: number;
  readonly quantityOrHours: number;
  readonly businessTaxList: readonly { readonly amount: number }[];
}

/** A sum that the host has given stays. */
export function withSums<T extends Factors>(line: T): T & LineSums {
  // A given 0 stays too; only null or undefined is worked out.
  const lineItemTotal = line.lineItemTotal ?? product(line.priceRate, line.quantityOrHours);
  const taxes = line.businessTaxList.map(({ amount }) => percentOf(lineItemTotal, amount));
  return { ...line, lineItemTotal, lineItemTax: line.lineItemTax ?? total(taxes) };
}
