/*
 * Tests the working invoice without a host: proposals against what is already settled, and stored
 * drafts, which storedInvoice reads before they are opened. Every test begins with a new working
 * invoice.
 */
import { storedInvoice } from './records';
import { WorkingInvoice } from './workingInvoice';

const DRAFT = { invoiceId: 57, invoiceStatus: 'DRAFT', invoiceTermDays: 30 };

describe('the working invoice', () => {
  let working: WorkingInvoice;
  beforeEach(() => (working = new WorkingInvoice()));

  it('takes the default memo once', () => {
    working.proposeMemo('Thank you');
    working.proposeMemo('Merci');
    expect(working.invoice().invoiceMemo).toBe('Thank you');
  });

  it('keeps a number that was typed before the host proposed one, and a memo that was emptied', () => {
    working.change({ invoiceNumber: 'INV-100' });
    // Settling records that the memo was touched, though its text is still empty. The number has
    // no such flag: it is kept because it is not empty.
    working.settleMemo();
    working.proposeNumber('7');
    working.proposeMemo('Thank you');
    expect(working.invoice()).toMatchObject({ invoiceNumber: 'INV-100', invoiceMemo: '' });
  });

  it('leaves the memo of a stored draft alone, be it empty', () => {
    working.open(storedInvoice({ ...DRAFT, lineItemList: [] }));
    working.proposeMemo('Thank you');
    expect(working.invoice().invoiceMemo).toBe('');
  });

  it('opens a draft that has nothing yet as one without lines and without a customer', () => {
    // The lone line without content is gone after reading, and the null name becomes empty text.
    // The 30 days are worked out again from the dates.
    working.open(storedInvoice({ ...DRAFT, customerName: null, lineItemList: [{ lineItemId: 0, description: null }] }));
    expect(working.constructInvoice()).toMatchObject({ lineItemList: [], customerName: '', invoiceTermDays: 30 });
    expect(working.hasCustomer()).toBe(false);
  });

  it('sums a line anew once it has changed, whatever the host had made of it', () => {
    const line = { description: 'Cake', quantityOrHours: 2, priceRate: 100, businessTaxList: [] };
    const stored = { ...line, lineItemId: 3, lineItemTotal: 200, lineItemTax: 0 };
    working.open(storedInvoice({ ...DRAFT, lineItemList: [stored] }));
    // The new sums are spread last, so 2 × 150 = 300 replaces the stored 200, while the id 3
    // stays.
    working.updateLineItem(0, { ...line, priceRate: 150 });
    expect(working.invoice().lineItemList).toMatchObject([{ lineItemId: 3, lineItemTotal: 300 }]);
    expect(working.invoiceSummary().total).toBe(300);
  });
});
