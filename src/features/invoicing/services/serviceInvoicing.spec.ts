/*
 * Runs the service against a host that gives prepared answers and records what it is asked, so
 * most tests compare the exact method and query sent. The draft test makes the whole round trip:
 * the answer is read, opened in a working invoice, changed there and sent back. Each test starts
 * with a host and a service of its own.
 */
import { TestBed } from '@angular/core/testing';
import { endSignIn } from '@common/signInPeriod';
import { FakeHost } from '@testing/fakeHost';
import { line } from '../testing/fixtures';
import { ServiceInvoicing } from './serviceInvoicing';
import { WorkingInvoice } from './workingInvoice';

describe('the invoicing service', () => {
  let host: FakeHost;
  let service: ServiceInvoicing;
  beforeEach(() => {
    host = new FakeHost();
    TestBed.configureTestingModule({ providers: [host.provider] });
    service = TestBed.inject(ServiceInvoicing);
  });

  it('saves a business without its standing, and its postal code without blanks', async () => {
    host.answers('invoiceBusinessUser.add', {});
    const restInvoiceContact = { postalCode: 'V6B 1A1' };
    // A businessId of 0 makes this an add; another id would make it an update. The contact is
    // replaced by a copy, so the object above keeps its blank.
    await service.updateUserBusinessInfo({ businessId: 0, inTrial: true, canRegister: false, restInvoiceContact });
    const query = { businessId: 0, restInvoiceContact: { postalCode: 'V6B1A1' } };
    expect(host.asked).toEqual([['invoiceBusinessUser.add', { query }]]);
  });

  it('adds a tax by itself, and updates one together with the confirmation', async () => {
    host.answers('invoiceBusinessTax.add', {}).answers('invoiceBusinessTax.update', {});
    const tax = { taxId: 0, name: 'GST', amount: '5.00' };
    // With taxId 0 the tax goes alone; with 4 the whole change goes, confirmation included.
    const change = { restBusinessTax: { ...tax, taxId: 4 }, updateForDraftsConfirmed: false };
    await service.updateTaxInfo({ ...change, restBusinessTax: tax });
    await service.updateTaxInfo(change);
    expect(host.asked).toEqual([
      ['invoiceBusinessTax.add', { query: tax }],
      ['invoiceBusinessTax.update', { query: change }],
    ]);
  });

  it('sends a draft back as it came, but for the line that was changed', async () => {
    const [gst, pst] = [
      { taxId: 1, name: 'GST', amount: '5.00' },
      { taxId: '2', name: 'PST', amount: 7 },
    ];
    // No sums are given here, so they are worked out on the way: 2 × 6.50 is 13, and 5% plus 7% of
    // it is 0.65 + 0.91 = 1.56. The mix of texts and numbers must return unchanged.
    const kept = {
      lineItemId: 8,
      description: 12,
      quantityOrHours: '2',
      priceRate: '6.50',
      businessTaxList: [gst, pst],
    };
    const changed = { ...kept, lineItemId: 9, note: 'of the host', lineItemTotal: 13, lineItemTax: 1.56 };
    const head = { invoiceId: 57, customerId: '3', customerName: null, invoiceNumber: 4711, invoiceMemo: 'Thanks' };
    const more = { invoiceStatus: 'DRAFT', invoiceTermDays: 30, moneyRequestRef: 815 };
    const restInvoiceDiscount = { discountId: '4', invoiceId: 57, amount: '12.50' };
    host.answers('invoice.update', {}).answers('invoice.get', {
      ...head,
      ...more,
      invoiceDate: Date.UTC(2024, 4, 1),
      lineItemList: [kept, changed],
      restInvoiceDiscount: { ...restInvoiceDiscount, isPercentage: true },
      createdBy: 'the host',
    });

    // Opening comes first, as position 1 below refers to the lines it loads. The new values are
    // spread over the old line, so its id 9 and its note survive.
    const working = new WorkingInvoice();
    working.open(await service.getInvoiceFromServer(57));
    // The total stays, and with it the request for that money.
    working.updateLineItem(1, { ...line(13, 1, { HST: 12 }), description: 'Cake' });
    await service.updateInvoice(working.constructInvoice());

    const hst = { taxId: 1, name: 'HST', amount: 12 };
    const cake = { description: 'Cake', quantityOrHours: 1, priceRate: 13, businessTaxList: [hst] };
    const query = {
      ...head,
      ...more,
      invoiceDate: new Date(Date.UTC(2024, 4, 1)),
      lineItemList: [
        { ...kept, lineItemTotal: 13, lineItemTax: 1.56 },
        { ...cake, lineItemId: 9, note: 'of the host', lineItemTotal: 13, lineItemTax: 1.56 },
      ],
      restInvoiceDiscount: { ...restInvoiceDiscount, percentage: true },
    };
    // The last entry is taken because reading the invoice was asked before it. A surplus field
    // fails toEqual, so createdBy must not go back.
    expect(host.asked.at(-1)).toEqual(['invoice.update', { query }]);
  });

  it('keeps nothing of a member who has signed out', () => {
    // The first call creates the working invoice and stores it, so this change lands in the one
    // that later calls return.
    service.getInvoiceData().change({ invoiceMemo: 'PO 4711' });
    service.setFilters({ customerName: 'Acme', active: true });
    service.setNotificationMessage({ show: true, status: 'success', message: 'Sent' });
    service.updateInvoiceEufData({ accountId: '1', description: 'Chequing' });

    endSignIn();

    expect(service.getInvoiceData().invoice().invoiceMemo).toBe('');
    expect(service.getFilters()).toEqual({});
    expect(service.getNotificationMessage()).toEqual({ show: false });
    expect(service.getInvoiceEufData()).toBeUndefined();
  });
});
