/*
 * Checks the sums of single lines, the totals of a whole invoice and their text in dollars. Lines
 * pass through withSums before invoiceTotals, which adds up line sums that must already be there.
 * Expected numbers are compared to the last digit, so a residue of binary fractions fails a case.
 */
import { currencyText } from '@common/money';
import { line } from '../testing/fixtures';
import { withSums } from './lineSums';
import { LineEntry, invoiceTotals } from './sums';

function invoiceOf(entries: LineEntry[], amount = 0, percentage = true) {
  const restInvoiceDiscount = { discountId: 0, invoiceId: 0, amount, percentage };
  return { lineItemList: entries.map(withSums), restInvoiceDiscount };
}

describe('the sums of an invoice', () => {
  it.each([
    [12.5, 3, 37.5, 4.5],
    [100, -2, -200, -24],
  ])('%d times %d is %d, with %d of tax', (rate, quantity, lineItemTotal, lineItemTax) => {
    expect(withSums(line(rate, quantity, { GST: 5, PST: 7 }))).toMatchObject({ lineItemTotal, lineItemTax });
  });

  // For 200 with 5% tax, a 10% discount is 20, taken from the price before tax: 210 - 20 = 190. On
  // -200 it is still 20 and still subtracted, which gives -220.
  it.each([
    { lines: [], discount: 0, percentage: true, total: 0 },
    { lines: [line(200, 1, { GST: 5 })], discount: 10, percentage: true, total: 190 },
    { lines: [line(200, 1, { GST: 5 })], discount: 15, percentage: false, total: 195 },
    { lines: [line(200, -1)], discount: 10, percentage: true, total: -220 },
    { lines: [line(39.9, 1, { GST: 5 })], discount: 0, percentage: true, total: 41.895 },
    { lines: [line(39.9, 1), line(0.1, 3)], discount: 100, percentage: true, total: 0 },
  ])('takes the discount after tax and rounds nothing: $total', ({ lines, discount, percentage, total }) => {
    expect(invoiceTotals(invoiceOf(lines, discount, percentage)).total).toBe(total);
  });

  it('turns no half cent down', () => {
    expect(currencyText(invoiceTotals(invoiceOf([line(39.9, 1, { GST: 5 })])).total)).toBe('$41.90');
  });

  it('agrees with a calculation in whole numbers', () => {
    const wrong = [];
    for (let cents = 10; cents < 20_000; cents += 7) {
      // Quantities run from 1 to 9, and off from 0 to 10000 hundredths of a per cent, that is up
      // to a discount of 100%.
      const [units, off] = [1 + (cents % 9), cents % 10_001];
      const taxes = { GST: 5, QST: 9.97 };
      const lines = [line(cents / 100, units, taxes), line(0.1, -1, taxes)];
      const { subTotal, taxList, discountTotal, total } = invoiceTotals(invoiceOf(lines, off / 100));

      // In cents; the second line takes 10 of them off.
      const sum = cents * units - 10;
      // Hundredths of a per cent of a cent are millionths of a dollar.
      const [gst, qst, discount] = [sum * 500, sum * 997, sum * off].map((millionths) => millionths / 1_000_000);
      const exact = [sum / 100, gst, qst, discount, (sum * (10_000 + 500 + 997 - off)) / 1_000_000];
      const given = [subTotal, ...taxList.map(({ amount }) => amount), discountTotal, total];
      // Compared as text, because === on two arrays does not look at their contents.
      if (String(given) !== String(exact)) wrong.push({ cents, given, exact });
    }
    expect(wrong.slice(0, 3)).toEqual([]);
  });

  it('adds taxes of the same name, and lists capitals first', () => {
    const { taxList } = invoiceTotals(invoiceOf([line(100, 1, { gst: 1, PST: 8, GST: 5 }), line(100, 2, { GST: 5 })]));
    expect(taxList).toEqual([
      { name: 'GST', amount: 15 },
      { name: 'PST', amount: 8 },
      { name: 'gst', amount: 1 },
    ]);
  });

  // Ten per cent of the billed 200 is 20, where the line's own 1 would give 0.1.
  it('shows what the host has billed, and takes a percentage of that', () => {
    const summary = invoiceTotals(invoiceOf([line(1, 1)], 10), { invoiceSubTotal: 200, invoiceTotal: 181 });
    expect(summary).toMatchObject({ subTotal: 200, discountTotal: 20, total: 181 });
  });
});
