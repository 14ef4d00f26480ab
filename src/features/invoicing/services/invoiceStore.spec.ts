/*
 * Tests a second try at storing a new invoice after the first got status 0, which leaves open
 * whether the host holds it. The setup makes the first try fail, and each test then sets what the
 * host lists. The recorded requests show the choice: the list is read before anything is sent
 * again.
 */
import { TestBed } from '@angular/core/testing';
import { FakeHost } from '@testing/fakeHost';
import { line } from '../testing/fixtures';
import { InvoiceStore } from './invoiceStore';
import { WorkingInvoice } from './workingInvoice';

describe('storing an invoice again after the host gave no answer', () => {
  const entry = {
    invoiceId: 8,
    invoiceNumber: '1',
    customerName: 'Acme',
    invoiceStatus: 'DRAFT',
    invoiceDate: Date.now(),
    invoiceSummary: { invoiceTotal: 20 },
  };
  let host: FakeHost;
  let store: () => Promise<void>;

  beforeEach(async () => {
    host = new FakeHost().refuses('invoice.add', 0);
    TestBed.configureTestingModule({ providers: [host.provider] });
    const working = new WorkingInvoice();
    working.change({ invoiceNumber: '1', customerName: 'Acme' });
    working.invoiceDate.set({ issuedDate: new Date(entry.invoiceDate), dueDate: new Date(entry.invoiceDate) });
    working.addLineItems(line(10, 2));
    // Both tries must pass the same working invoice, since the store keeps what it sent under that
    // object.
    store = () => TestBed.inject(InvoiceStore).store(working, 'DRAFT');
    await expect(store()).rejects.toMatchObject({ __status: 0 });
    host.answers('invoice.add', { invoiceId: 9 }).answers('invoice.update', {});
  });

  // A total of 20 matches, so the id 8 is taken over and updated. A total of 5 is more than a cent
  // off, so the id stays 0 and the invoice is added.
  it.each([
    ['updates the copy that the host holds', entry, 'invoice.update'],
    ['leaves another draft of that number alone', { ...entry, invoiceSummary: { invoiceTotal: 5 } }, 'invoice.add'],
  ])('%s', async (_, listed, request) => {
    host.answers('invoiceList.get', [listed]);
    await store();
    expect(host.requests()).toEqual(['invoice.add', 'invoiceList.get', request]);
  });

  it('sends nothing while it cannot find out', async () => {
    host.refuses('invoiceList.get', 500);
    await expect(store()).rejects.toMatchObject({ __status: 500 });
    expect(host.requests()).toEqual(['invoice.add', 'invoiceList.get']);
  });
});
