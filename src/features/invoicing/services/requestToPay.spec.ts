/*
 * Tests when a customer is asked for money, and above all when not again. A fake host answers the
 * two steps, adding a contact and then sending the request, and single tests replace one of these
 * answers. `draft` makes a new working invoice with the same id on each call, which stands for a
 * draft opened anew. Most of the checks count how many requests to pay have reached the host.
 */
import { TestBed } from '@angular/core/testing';
import { FakeHost } from '@testing/fakeHost';
import { line } from '../testing/fixtures';
import { RequestToPay } from './requestToPay';
import { WorkingInvoice } from './workingInvoice';

const ACCOUNT = { accountId: 'a1', description: 'Chequing' };
const BETA = { customerId: 2, name: 'Beta', restInvoiceContact: { email: 'b@example.com' } };
const SEND = 'initiateMoneyRequestSend.update';

function draft(): WorkingInvoice {
  const working = new WorkingInvoice();
  working.change({ invoiceId: 57, invoiceNumber: 'A1', invoiceMemo: 'Thanks' });
  // Half a cent in the total would show any rounding to whole cents.
  working.addLineItems(line(10.125, 1));
  return working;
}

describe('a request to pay', () => {
  let host: FakeHost;
  let requestToPay: RequestToPay;
  // Leaves out the adding of the contact, so that the length is the number of requests to pay.
  const sent = () => host.asked.filter(([request]) => request === SEND);

  beforeEach(() => {
    host = new FakeHost()
      .answers('interacContactAdd.add', { interacResponseCode: '0', contactId: 'c1' })
      .answers(SEND, { requestReferenceNumber: 'R1' });
    TestBed.configureTestingModule({ providers: [host.provider] });
    requestToPay = TestBed.inject(RequestToPay);
  });
  // Here and not at the end of the test, so that the real clock comes back even if an expectation
  // fails.
  afterEach(() => vi.useRealTimers());

  it('asks for the unrounded total, due in 30 days', async () => {
    // Only `Date` stands still; timers and promises go on as usual.
    vi.useFakeTimers({ now: new Date('2024-10-20T14:05'), toFake: ['Date'] });
    expect(await requestToPay.request(draft(), ACCOUNT)).toBe(true);
    // Both times are local. Where the clocks change in between, 30 calendar days keep the hour of
    // 14:05, while 720 hours would not.
    const dueDate = new Date('2024-11-19T14:05').toISOString();
    const query = { amount: 10.125, message: 'Thanks', contactId: 'c1', dueDate, invoiceNumber: 'A1', accountId: 'a1' };
    expect(sent()).toEqual([[SEND, { query }]]);
  });

  it('is not sent again for a draft that was opened anew', async () => {
    await requestToPay.request(draft(), ACCOUNT);
    // A different object with the same id 57, so only something kept by id can link it to the
    // first request.
    const reopened = draft();
    expect(await requestToPay.request(reopened, ACCOUNT)).toBe(true);
    expect(reopened.invoice().moneyRequestRef).toBe('R1');
    expect(sent()).toHaveLength(1);
  });

  // A 400 is a clear no, so the second try sends again. After 0 or 504 the request may have gone
  // through, so the count stays at 1.
  it.each([
    { status: 400, tries: 2 },
    { status: 0, tries: 1 },
    { status: 504, tries: 1 },
  ])('is repeated only when the host has said no: $status', async ({ status, tries }) => {
    host.refuses(SEND, status);
    const working = draft();
    expect(await requestToPay.request(working, ACCOUNT)).toBe(false);
    expect(await requestToPay.request(working, ACCOUNT)).toBe(false);
    expect(sent()).toHaveLength(tries);
  });

  it.each([
    ['is still out', () => host.neverAnswers(SEND)],
    ['got no answer', () => host.refuses(SEND, 0)],
  ])('is not repeated for the draft, saved and opened anew, if it %s', async (_, misbehave) => {
    misbehave();
    const unsaved = draft();
    unsaved.change({ invoiceId: 0 });
    // Not awaited, because in the first case the answer never comes.
    void requestToPay.request(unsaved, ACCOUNT);
    // The contact is added first, so the request to pay goes out a little later. The id may change
    // only after that, as the test is about a draft that had none when it was sent.
    await vi.waitFor(() => expect(sent()).toHaveLength(1));
    unsaved.change({ invoiceId: 57 });

    expect(await requestToPay.request(draft(), ACCOUNT)).toBe(false);
    expect(sent()).toHaveLength(1);
  });

  // The first change raises the total from 10.125 to 15.125, the second brings another name and
  // address. Either way the customer already has a request for something else.
  it.each<[string, (working: WorkingInvoice) => void]>([
    ['total', (working) => working.addLineItems(line(5, 1))],
    ['customer', (working) => working.chooseCustomer(BETA)],
  ])('neither counts for an invoice whose %s has changed since, nor is repeated', async (_, change) => {
    const working = draft();
    await requestToPay.request(working, ACCOUNT);
    change(working);
    expect(await requestToPay.request(working, ACCOUNT)).toBe(false);
    expect(sent()).toHaveLength(1);
  });

  it('is not sent to a contact that was not added', async () => {
    host.answers('interacContactAdd.add', { interacResponseCode: '1' });
    expect(await requestToPay.request(draft(), ACCOUNT)).toBe(false);
    expect(sent()).toEqual([]);
  });

  // '301' is among the codes but comes second, so the failure is passed on and no further request
  // follows.
  it('makes no profile unless the first error code says that there is none', async () => {
    host.refuses('interacCustomerProfile.get', 400, { errorCodes: ['500', '301'] });
    await expect(requestToPay.ensureProfile()).rejects.toMatchObject({ __status: 400 });
    expect(host.requests()).toEqual(['interacCustomerProfile.get']);
  });
});
