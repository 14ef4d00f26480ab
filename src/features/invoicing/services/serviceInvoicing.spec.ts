import { TestBed } from '@angular/core/testing';
import { nuvEvents } from '@common/nuvEvents';
import { FakeHost } from '@testing/fakeHost';
import { ServiceInvoicing } from './serviceInvoicing';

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
    await service.updateUserBusinessInfo({ businessId: 0, inTrial: true, canRegister: false, restInvoiceContact });
    const query = { businessId: 0, restInvoiceContact: { postalCode: 'V6B1A1' } };
    expect(host.asked).toEqual([['invoiceBusinessUser.add', { query }]]);
  });

  it('adds a tax by itself, and updates one together with the confirmation', async () => {
    host.answers('invoiceBusinessTax.add', {}).answers('invoiceBusinessTax.update', {});
    const tax = { taxId: 0, name: 'GST', amount: '5.00' };
    const change = { restBusinessTax: { ...tax, taxId: 4 }, updateForDraftsConfirmed: false };
    await service.updateTaxInfo({ ...change, restBusinessTax: tax });
    await service.updateTaxInfo(change);
    expect(host.asked).toEqual([
      ['invoiceBusinessTax.add', { query: tax }],
      ['invoiceBusinessTax.update', { query: change }],
    ]);
  });

  it('keeps nothing of a member who has signed out', () => {
    service.getInvoiceData().change({ invoiceMemo: 'PO 4711' });
    service.setFilters({ customerName: 'Acme', active: true });
    service.setNotificationMessage({ show: true, status: 'success', message: 'Sent' });
    service.updateInvoiceEufData({ accountId: '1', description: 'Chequing' });

    nuvEvents.broadcast('NUV:logout');

    expect(service.getInvoiceData().invoice().invoiceMemo).toBe('');
    expect(service.getFilters()).toEqual({});
    expect(service.getNotificationMessage()).toEqual({ show: false });
    expect(service.getInvoiceEufData()).toBeUndefined();
  });
});
