/*
 * Works out the sums of a line and of an invoice. Tax is taken on each line in full, before the
 * discount, and inCents is applied to the results and not to the lines. Two deliveries at 15 with
 * 5 per cent tax and 10 per cent off give 30 + 1.5 - 3 = 28.5.
 */
import { inCents, sum } from '../../money';
import { Invoice, Line } from './records';

export function withSums(line: Line) {
  const lineItemTotal = line.priceRate * line.quantityOrHours;
  const rate = sum(line.businessTaxList.map(({ amount }) => amount));
  return { ...line, lineItemTotal, lineItemTax: (lineItemTotal * rate) / 100 };
}

export function summaryOf({ lineItemList, discount }: Invoice) {
  const lines = lineItemList.map(withSums);
  const subTotal = sum(lines.map(({ lineItemTotal }) => lineItemTotal));
  const tax = sum(lines.map(({ lineItemTax }) => lineItemTax));
  const { amount = 0, isPercentage = false } = discount ?? {};
  const off = isPercentage ? Math.abs((subTotal * amount) / 100) : amount;
  return { invoiceSubTotal: inCents(subTotal), invoiceTotal: inCents(subTotal + tax - off) };
}
