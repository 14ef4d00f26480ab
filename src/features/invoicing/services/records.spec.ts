/*
 * Checks how incomplete an answer for an invoice may be and still be read. One full example is the
 * base: `pathsIn` names its fields at every depth, `without` puts null in place of one of them in
 * a copy, and `storedInvoice` reads that copy or throws. The paths that make it throw are compared
 * with a fixed list. The other tests cover sums and taxes missing from a line.
 */
import { storedInvoice } from './records';

const INVOICE = {
  invoiceId: 57,
  invoiceNumber: 'INV-0057',
  invoiceDate: 1_700_000_000_000,
  invoiceTermDays: 30,
  invoiceStatus: 'DRAFT',
  invoiceMemo: 'Thanks',
  customerId: 3,
  customerName: 'Acme',
  lineItemList: [
    {
      lineItemId: 1,
      description: 'Bread',
      quantityOrHours: 1,
      priceRate: 100,
      businessTaxList: [{ taxId: 1, name: 'GST', amount: 5 }],
      lineItemTotal: 100,
      lineItemTax: 5,
    },
  ],
  restInvoiceDiscount: { discountId: 1, invoiceId: 57, amount: 10, isPercentage: true },
  restCustomerUser: { customerId: 3, name: 'Acme', restInvoiceContact: { email: 'pay@acme.example.com' } },
  businessUser: { businessId: 1, name: 'Bakery', restInvoiceContact: { city: 'Vancouver' } },
  invoiceSummary: { invoiceSubTotal: 100, invoiceTotal: 95 },
};

type Path = readonly string[];

/**
 * A parent comes before its own fields, and an index counts as a name: `lineItemList`,
 * `lineItemList.0`, `lineItemList.0.lineItemId`.
 */
function pathsIn(value: object, way: Path = []): Path[] {
  return Object.entries(value).flatMap(([name, field]: [string, unknown]) => {
    const path = [...way, name];
    return typeof field === 'object' && field !== null ? [path, ...pathsIn(field, path)] : [path];
  });
}

/**
 * Copies each level on the way down and shares the rest, so INVOICE stays whole for the next path.
 */
function without<T extends object>(record: T, [name, ...further]: Path): T {
  const copy = Array.isArray(record) ? [...record] : { ...record };
  const field: unknown = Reflect.get(record, name);
  Reflect.set(copy, name, further.length ? without(Object(field) as object, further) : null);
  return copy as T;
}

describe('an invoice of the host', () => {
  // `void` keeps the mock from being returned, as Vitest would run a returned function as cleanup.
  beforeEach(() => void vi.spyOn(console, 'warn').mockImplementation(() => undefined));

  it('cannot be opened without what it is, or what its sums need, and without anything else it can', () => {
    const needed = pathsIn(INVOICE).filter((path) => {
      try {
        return !storedInvoice(without(INVOICE, path));
      } catch {
        return true;
      }
    });
    const LINE = 'lineItemList.0';
    // The order is that of the fields in INVOICE. `businessTaxList` is needed here because the
    // line has a tax of 5, not 0.
    expect(needed.map((path) => path.join('.'))).toEqual([
      'invoiceId',
      'invoiceStatus',
      'lineItemList',
      LINE,
      `${LINE}.quantityOrHours`,
      `${LINE}.priceRate`,
      `${LINE}.businessTaxList`,
      `${LINE}.businessTaxList.0`,
      `${LINE}.businessTaxList.0.amount`,
      'restInvoiceDiscount.amount',
      'restInvoiceDiscount.isPercentage',
    ]);
  });

  // 1 × 100 gives the total of 100, and 5 per cent of that the tax of 5.
  it.each(['lineItemTotal', 'lineItemTax'])('has its %s worked out from the line', (sum) => {
    const { lineItemList } = storedInvoice(without(INVOICE, ['lineItemList', '0', sum]));
    expect(lineItemList).toMatchObject([{ lineItemTotal: 100, lineItemTax: 5 }]);
  });

  it('may leave out the taxes of a line that has none', () => {
    const untaxed = { lineItemId: 1, priceRate: 5, quantityOrHours: 2, lineItemTax: 0, businessTaxList: null };
    const { lineItemList } = storedInvoice({ ...INVOICE, lineItemList: [untaxed] });
    expect(lineItemList).toMatchObject([{ lineItemTotal: 10, businessTaxList: [] }]);
  });
});
