/*
 * Sends invoices through a fake host and checks which calls are made, in which order and with what
 * content: contact, money request, saving, e-mail. Many cases let one step fail and send again, to
 * show that finished steps are not repeated and that money is not asked for twice. What was asked
 * for has to outlive a single working invoice, so some cases build a second one with the same id.
 * Reading the calls through requests() also empties the host's record, so a look at host.asked
 * must come before it.
 */
import { TestBed } from '@angular/core/testing';
import { FakeHost } from '@testing/fakeHost';
import { line } from '../testing/fixtures';
import { InvoiceSending } from './invoiceSending';
import { storedInvoice } from './records';
import { RequestToPay } from './requestToPay';
import { WorkingInvoice } from './workingInvoice';

/**
 * In the order in which a sending makes them. SAVE is for a draft that is already stored; an
 * invoice with id 0 goes through invoice.add instead.
 */
const [CONTACT, REQUEST, SAVE, MAIL] = [
  'interacContactAdd.add',
  'initiateMoneyRequestSend.update',
  'invoice.update',
  'invoiceEmail.add',
];
/**
 * Saving answers with 99 although the draft has 57, which shows whether the e-mail takes its id
 * from the answer.
 */
const ANSWERS: Record<string, object> = {
  [CONTACT]: { interacResponseCode: '0', contactId: 'c1' },
  [REQUEST]: { requestReferenceNumber: 'R1' },
  [SAVE]: { invoiceId: 99 },
  [MAIL]: {},
};
const ACCOUNT = { accountId: 'a2', description: 'Savings' };
/**
 * This address differs from the recipient in EMAIL, so a mix-up of the two would show in the
 * contact.
 */
const ACME = { customerId: 3, name: 'Acme', restInvoiceContact: { email: 'pay@acme.example.com' } };
const BETA = { customerId: 4, name: 'Beta', restInvoiceContact: { email: 'beta@example.com' } };
const EMAIL = {
  from: 'me@example.com',
  invoiceSubject: 'Your bread',
  ccList: ['copy@example.com'],
  invoiceId: 57,
  invoiceMsgBody: 'Hello',
  toList: ['office@acme.example.com'],
};

function draft(invoiceId = 57): WorkingInvoice {
  const working = new WorkingInvoice();
  working.change({ invoiceId, invoiceNumber: 'INV-12', invoiceMemo: 'Thanks' });
  working.chooseCustomer(ACME);
  working.addLineItems(line(39.9, 1, { GST: 5 }));
  working.setDiscount(10, true);
  return working;
}

describe('sending an invoice', () => {
  let host: FakeHost;
  const send = (working: WorkingInvoice) => TestBed.inject(InvoiceSending).send(working, EMAIL, ACCOUNT);
  /** What the host was asked since the last time. */
  const requests = () => host.asked.splice(0).map(([request]) => request);
  /** Of the invoice as the host lists it, which may have given it another id. */
  const isUnmailed = (invoiceStatus = 'SENT') =>
    TestBed.inject(InvoiceSending).isUnmailed({ invoiceNumber: 'INV-12', invoiceStatus });

  // A new host and a new injector for each test, so that no request for money is remembered from
  // the test before.
  beforeEach(() => {
    host = new FakeHost();
    for (const [request, answer] of Object.entries(ANSWERS)) host.answers(request, answer);
    TestBed.configureTestingModule({ providers: [host.provider] });
  });
  // Runs after a failed test as well, so a faked clock does not leak into the next one.
  afterEach(() => vi.useRealTimers());

  it('asks for its money, stores it and mails it, all as it stood when the member confirmed', async () => {
    // Only Date is faked; timers keep running, so nothing that waits on them hangs.
    vi.useFakeTimers({ now: new Date('2024-10-20T14:05'), toFake: ['Date'] });
    const working = draft();
    // Changes the draft while the first call is being answered. None of this may turn up in the
    // later calls.
    host.answers(CONTACT, () => {
      working.addLineItems(line(500, 1));
      working.change({ invoiceMemo: 'Late', invoiceNumber: 'INV-13' });
      working.chooseCustomer(BETA);
      return ANSWERS[CONTACT];
    });
    expect(await send(working)).toBe('sent');

    const contact = {
      emailAddress: 'pay@acme.example.com',
      contactName: 'Acme',
      isOneTimeContact: true,
      languagePreference: 'ENGLISH',
    };
    // 39.9 with 5% tax is 41.895; less 10% of 39.9, which is 3.99, that leaves 37.905, asked for
    // as 37.91. The due date is 30 days after the sending.
    const moneyRequest = {
      amount: 37.91,
      message: 'Thanks',
      contactId: 'c1',
      dueDate: new Date('2024-11-19T14:05').toISOString(),
      invoiceNumber: 'INV-12',
      accountId: 'a2',
    };
    // The tax is stored unrounded, 5% of 39.9 being 1.995, and the reference from the money
    // request goes along.
    const invoice = {
      invoiceId: 57,
      customerId: 3,
      customerName: 'Acme',
      invoiceNumber: 'INV-12',
      invoiceMemo: 'Thanks',
      invoiceDate: new Date('2024-10-20T14:05'),
      invoiceTermDays: 0,
      invoiceStatus: 'SENT',
      lineItemList: [{ ...line(39.9, 1, { GST: 5 }), lineItemTotal: 39.9, lineItemTax: 1.995 }],
      restInvoiceDiscount: { discountId: 0, invoiceId: 0, amount: 10, percentage: true },
      moneyRequestRef: 'R1',
    };
    expect(host.asked).toEqual([
      [CONTACT, { query: contact }],
      [REQUEST, { query: moneyRequest }],
      [SAVE, { query: invoice }],
      [MAIL, { query: { ...EMAIL, invoiceId: 99 } }],
    ]);
  });

  // A refused request begins again with the contact, although that had succeeded; from the saving
  // on, the request for money is kept.
  it.each([
    { step: CONTACT, outcome: 'notRequested', again: [CONTACT, REQUEST, SAVE, MAIL] },
    { step: REQUEST, outcome: 'notRequested', again: [CONTACT, REQUEST, SAVE, MAIL] },
    { step: SAVE, outcome: 'notSaved', again: [SAVE, MAIL] },
    { step: MAIL, outcome: 'notMailed', again: [MAIL] },
  ])('does only what is missing after a refusal of $step', async ({ step, outcome, again }) => {
    const working = draft();
    host.refuses(step, 500);
    expect(await send(working)).toBe(outcome);
    // The refused step is the last call: nothing after it is tried.
    expect(requests().at(-1)).toBe(step);
    // Only a refused e-mail leaves an invoice that is stored as sent but was not mailed.
    expect(isUnmailed()).toBe(outcome === 'notMailed');
    host.answers(step, ANSWERS[step]);
    expect(await send(working)).toBe('sent');
    expect(requests()).toEqual(again);
    expect(isUnmailed()).toBe(false);
  });

  it('asks for the money once, also when the draft that could not be saved is opened anew', async () => {
    host.refuses(SAVE, 500);
    await send(draft());
    // An answer without an id is enough here, as the draft already has one; a new invoice needs
    // it.
    host.answers(SAVE, {});
    requests();
    expect(await send(draft())).toBe('sent');
    // The second draft is another object with the same id, so the reference cannot have come from
    // the working invoice itself.
    expect(host.asked[0]).toMatchObject([SAVE, { query: { moneyRequestRef: 'R1' } }]);
    expect(requests()).toEqual([SAVE, MAIL]);
  });

  it.each<[string, (working: WorkingInvoice) => void]>([
    ['another customer', (working) => working.chooseCustomer(BETA)],
    ['another total', (working) => working.setDiscount(20)],
  ])('gives an invoice for %s no reference to the money that was asked for before', async (_, change) => {
    const working = draft(0);
    host.refuses('invoice.add', 500);
    // The money request succeeds and the saving fails, which leaves a reference without a stored
    // invoice.
    await send(working);
    const asked = working.constructInvoice();
    change(working);
    expect([asked, working.constructInvoice()]).toMatchObject([
      { moneyRequestRef: 'R1' },
      { moneyRequestRef: undefined },
    ]);

    host.answers('invoice.add', { invoiceId: 99 });
    requests();
    // Sent without an account, so no new money is asked for and the saving comes first.
    expect(await TestBed.inject(InvoiceSending).send(working, EMAIL)).toBe('sent');
    expect(host.asked[0]).toMatchObject(['invoice.add', { query: { moneyRequestRef: undefined } }]);
  });

  it('keeps in mind what it has asked for while the invoice is meant for somebody else', async () => {
    const working = draft(0);
    host.refuses('invoice.add', 500);
    await send(working);
    working.chooseCustomer(BETA);
    // Fails at the saving again, and must not wipe out the request made for the first customer.
    await TestBed.inject(InvoiceSending).send(working, EMAIL);
    working.chooseCustomer(ACME);
    host.answers('invoice.add', { invoiceId: 99 });
    requests();
    expect(await send(working)).toBe('sent');
    expect(requests()).toEqual(['invoice.add', MAIL]);
  });

  it('asks for no other money when the changed invoice was stored as a draft and is opened anew', async () => {
    const working = draft(0);
    host.refuses('invoice.add', 500);
    await send(working);
    // Ties the request to the id under which the draft was stored; the reopened draft finds it by
    // that id.
    TestBed.inject(RequestToPay).remember(58, working.requested());
    const reopened = draft(58);
    reopened.setDiscount(20);
    requests();
    // The earlier request was for another total, so the sending stops before its first call rather
    // than ask a second time.
    expect(await send(reopened)).toBe('notRequested');
    expect(requests()).toEqual([]);
  });

  it.each([
    ['a contact without a code', CONTACT, {}],
    ['a contact without an id', CONTACT, { interacResponseCode: '0' }],
    ['a request without its reference', REQUEST, {}],
    ['a new invoice without its id', 'invoice.add', {}],
  ])('counts %s as a lost answer, and stops there', async (_, step, answer) => {
    vi.spyOn(console, 'warn').mockImplementation(() => undefined);
    host.answers(step, answer);
    // A lost answer rejects, while a refusal resolves to an outcome: after a lost answer nobody
    // knows whether the step was done.
    await expect(send(draft(0))).rejects.toMatchObject({ __status: 0 });
    expect(requests().at(-1)).toBe(step);
  });

  it.each([
    ['a draft', 57, SAVE],
    ['a new invoice', 0, 'invoice.add'],
  ])('knows that %s is not mailed which the host stores as sent without an answer', async (_, invoiceId, save) => {
    host.neverAnswers(save);
    // Not awaited, since this sending never settles.
    void send(draft(invoiceId));
    await vi.waitFor(() => expect(requests()).toContain(save));
    // The status in the host's list decides: listed as sent, the invoice lacks its e-mail; listed
    // as a draft, it was not stored as sent at all.
    expect([isUnmailed(), isUnmailed('DRAFT')]).toEqual([true, false]);
  });

  // A code other than '0' is a clear answer and gives an outcome, unlike a missing code, which
  // counts as lost.
  it('takes another code for a refusal of the contact', async () => {
    host.answers(CONTACT, { interacResponseCode: '1' });
    expect(await send(draft())).toBe('notRequested');
    expect(requests()).toEqual([CONTACT]);
  });

  it.each<[string, (working: WorkingInvoice) => void, string, string[]]>([
    ['counts while the draft says the same', () => undefined, 'sent', [SAVE, MAIL]],
    ['neither counts nor is repeated for another total', (one) => one.setDiscount(20), 'notRequested', []],
    ['neither counts nor is repeated for another customer', (one) => one.chooseCustomer(BETA), 'notRequested', []],
  ])('a request that the draft was loaded with %s', async (_, change, outcome, asked) => {
    const working = new WorkingInvoice();
    // Worth 80 before any change; the reference R7 counts only for that total and for this
    // customer.
    const lineItemList = [{ lineItemId: 1, ...line(40, 2) }];
    const stored = { invoiceId: 57, invoiceStatus: 'DRAFT', moneyRequestRef: 'R7', lineItemList };
    working.open(storedInvoice({ ...stored, restCustomerUser: ACME }));
    change(working);
    expect(await send(working)).toBe(outcome);
    // An account is passed in each case, yet neither a contact nor a money request is made.
    expect(requests()).toEqual(asked);
  });
});
