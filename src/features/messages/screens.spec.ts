/*
 * Drives the message screens through their real states and templates, with a fake host in place of
 * the server. Each test sets the host's answers, opens the index with the clock turned by hand,
 * then taps its way on and checks texts, state and requests. The setup before each test gives a
 * personal member one unread message and two pending bills; tests for a business change the
 * profile before they load.
 */
import { TestBed } from '@angular/core/testing';
import { AppBar } from '@core/services/appBar';
import { Dialogs } from '@core/services/dialogs';
import { NavigationHistory } from '@navigation/history';
import { Navigation } from '@navigation/navigation';
import { FakeHost } from '@testing/fakeHost';
import { FakeShell } from '@testing/fakeShell';
import { FeatureVisit, featureVisit } from '@testing/featureVisit';
import { StateService } from '@uirouter/core';
import texts from './data/messages-text.json';
import { messagesStates } from './nuv-Messages';

/**
 * The heading and the text of the box run together, since the texts are read without a break
 * between elements.
 */
const UNAVAILABLE = `Error${texts['Common.Error1.Description']}`;
const PROBLEM = texts['StepReceiptApprove.failed'];
const MESSAGE = { id: '42', subject: '<b>Hello</b>', read: false, canReply: true };
/**
 * One number is text and the other below is numeric, so the tests cover hosts that send either
 * kind.
 */
const BILL = { pendingTransactionNumber: '7', transactionType: 'PayBill', transactionStatus: 'PENDING', amount: 5 };
const OTHER_BILL = { ...BILL, pendingTransactionNumber: 6 };
/**
 * Approve is the last main button of the footer, after Reject.
 */
const APPROVE = '.footer .main:last-child';

let host: FakeHost;
let app: FeatureVisit;
const confirm = vi.fn();

/**
 * The arguments of each call to one request, without its name: a single approval of 7 gives
 * [['7']], and no call gives [].
 */
const sent = (wanted: string) => host.asked.filter(([request]) => request === wanted).map(([, ...given]) => given);
/**
 * Reloads within the same TestBed, so the services and their lists stay. A start without any list
 * is tested by going straight to a step.
 */
const reload = () => TestBed.inject(Navigation).reload().then(app.rest);
const title = () => TestBed.inject(AppBar).title();

beforeEach(async () => {
  // Only the timers are faked. Promises and the date stay real, so waits are skipped while answers
  // still arrive by themselves.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval'] });
  new FakeShell().offers('webvjump');
  host = new FakeHost()
    .answers('appProperties.get', { keyValue: { ...texts, 'ReplyMessage.Enabled': 1 } })
    .answers('profileType.get', { kvrtuser: false })
    .answers('mobileMessages.get', { messages: [MESSAGE], myTxApprovalCount: 5 })
    .answers('allTransactions.get', { transactionsForMe: [OTHER_BILL, BILL] });
  app = await featureVisit(messagesStates, [host.provider, { provide: Dialogs, useValue: { confirm } }]);
});
// Fake timers would otherwise leak into whatever runs next.
afterEach(() => vi.useRealTimers());

/** Opens the index, and turns the clock through every wait and retry of its load. */
async function openIndex(): Promise<void> {
  await app.go('messages');
  // Seven seconds cover the pauses between the retries of a failing request. The rest afterwards
  // lets the screen settle before anything is read.
  await vi.advanceTimersByTimeAsync(7000);
  await app.rest();
}

// Covers loading: which lists are asked for, in what order, and what stands in place of one that
// is missing.
describe('the index', () => {
  it.each(['profileType.get', 'mobileMessages.get'])('says so when %s fails, and not that it is empty', async (ask) => {
    host.refuses(ask, 500);
    await openIndex();
    // The box is the sole child of the content, so neither a list nor a notice of an empty one
    // stands beside it.
    expect(app.texts('.content > *')).toEqual([UNAVAILABLE]);
  });

  it('keeps the list of an earlier load when a later one fails', async () => {
    await openIndex();
    // Leaves the index first, so that opening it again starts a second load.
    await app.tap('.row');
    host.refuses('mobileMessages.get', 500);
    await openIndex();
    expect(app.texts('.errors, .head > b')).toEqual(['Hello']);
  });

  it('asks for the messages after the transactions, also when those fail', async () => {
    host.answers('profileType.get', { kvrtuser: true }).refuses('allTransactions.get', 503);
    await openIndex();
    const lists = host.requests().filter((request) => /^(all|mobile)/.test(request));
    // The first request and three retries for the transactions, and then one for the messages. A
    // failed list must not hold up the other.
    expect(lists).toEqual([...Array<string>(4).fill('allTransactions.get'), 'mobileMessages.get']);
    expect(app.texts('.errors, .head > b')).toEqual([UNAVAILABLE, 'Hello']);
    // The one unread message counts for the first tab. The second shows the 5 that came with the
    // messages, as there are no transactions to count.
    expect(app.texts('.badge')).toEqual(['1', '5']);

    await app.tap('[value=business]');
    expect(app.texts('.content > *')).toEqual([UNAVAILABLE]);
  });

  // A bare status, or one with its standard phrase, says nothing to a member and gives way to the
  // general text. Any other wording from the host is shown as it came.
  it.each([
    ['503', UNAVAILABLE],
    ['500 Internal Server Error', UNAVAILABLE],
    ['500 The inbox opens again at 6 a.m.', 'Error500 The inbox opens again at 6 a.m.'],
    ['Your profile is locked.', 'ErrorYour profile is locked.'],
  ])('tells why there are no transactions in words for a member: "%s"', async (error, words) => {
    host.answers('profileType.get', { kvrtuser: true });
    host.answers('allTransactions.get', () => Promise.reject({ __status: 500, body: {}, error }));
    await openIndex();
    expect(app.texts('.errors')).toEqual([words]);
  });

  // An entry without an id or number cannot be looked up, so it gets no row. The section for
  // others must say that something is left out, while the one that is truly empty may say there is
  // nothing.
  it('leaves out what cannot be opened, says so, and never that there is nothing', async () => {
    const nameless = { ...BILL, pendingTransactionNumber: null };
    host.answers('profileType.get', { kvrtuser: true });
    host.answers('mobileMessages.get', { messages: [{ ...MESSAGE, id: null }, MESSAGE] });
    host.answers('allTransactions.get', { transactionsForMe: [BILL], transactionsForOthers: [nameless] });
    await openIndex();
    expect(app.texts('.head > b, [role=status]')).toEqual(['Hello', 'Some entries could not be shown.']);
    await app.tap('[value=business]');
    expect(app.texts('.head > b, [role=status], p.row')).toEqual([
      'Bill Payment',
      'Some entries could not be shown.',
      'No transactions rejected, recalled or expired.',
    ]);
  });

  // Urgent messages are asked for first. If there is one, the warning is already due and the
  // financial reminders are not asked for, hence 0 requests in the first case and 1 in the others.
  it.each([
    { urgent: [{ message: 'a' }], financial: [], warnings: 1, askedFinancial: 0 },
    { urgent: [], financial: [{ message: 'a' }], warnings: 1, askedFinancial: 1 },
    { urgent: [], financial: [], warnings: 0, askedFinancial: 1 },
  ])('warns of reminders: %j', async ({ urgent, financial, warnings, askedFinancial }) => {
    host.answers('urgentMessages.get', urgent).answers('financialReminders.get', financial);
    await openIndex();
    expect(app.texts('.warnings')).toHaveLength(warnings);
    expect(sent('financialReminders.get')).toHaveLength(askedFinancial);
  });
});

it.each(['detail', 'detail.reply', 'transactionDetails', 'transactionConfirmReject'])(
  'a reload on %s, which has lost its list, leads to the index and marks nothing as read',
  async (step) => {
    // No index has been opened, so the service holds no list. The lookup of a transaction then
    // turns to the index while the step is still resolving, which may reject this `go`; where the
    // member ends up is what counts.
    await TestBed.inject(StateService)
      .go(`app.messages.${step}`, { id: '42', transactionNumber: '7' })
      .catch(() => undefined);
    await app.rest();
    expect(app.state()).toBe('app.messages.index');
    // The index is the root here, so nothing lies behind it to go back to.
    expect(TestBed.inject(NavigationHistory).back()).toBeUndefined();
    expect(sent('markMessageRead.update')).toEqual([]);
  },
);

describe('a message', () => {
  // A reply needs both the setting and the message's own permission. The setting may come as 1 or
  // '1'.
  it.each([
    { setting: '1', canReply: true, buttons: ['Reply'] },
    { setting: 1, canReply: false, buttons: [] },
    { setting: 0, canReply: true, buttons: [] },
  ])('offers a reply or not: %j', async ({ setting, canReply, buttons }) => {
    host.answers('appProperties.get', { keyValue: { 'ReplyMessage.Enabled': setting } });
    host.answers('mobileMessages.get', { messages: [{ ...MESSAGE, canReply }] });
    await openIndex();
    await app.tap('.row');
    expect(app.texts('.footer button')).toEqual(buttons);
  });

  // The host refuses in both cases, but a member who cancels never gets that far: no request goes
  // out and no error shows. The id is text in the message and the number 42 in the request.
  it.each([
    { agrees: false, sends: [] },
    { agrees: true, sends: [[{ query: { messageId: 42 } }]] },
  ])('stays when its deletion is cancelled or refused: the member agrees: $agrees', async ({ agrees, sends }) => {
    confirm.mockResolvedValue(agrees);
    host.refuses('deleteMessage.remove', 500);
    await openIndex();
    await app.tap('.row');
    await app.tap('.round');
    expect(sent('deleteMessage.remove')).toEqual(sends);
    expect(app.state()).toBe('app.messages.detail');
    expect(app.texts('.errors')).toEqual(agrees ? [expect.stringContaining('The message has not been deleted.')] : []);
  });

  // Status 204 alone reads as sent. 200 and 500 read as failed, and an answer without a status
  // leaves open whether the reply went out.
  it.each([
    { answer: () => ({ __status: 204 }), shown: 'please call your branch.' },
    { answer: () => ({ __status: 200 }), shown: UNAVAILABLE },
    { answer: () => Promise.reject({ __status: 500 }), shown: UNAVAILABLE },
    { answer: () => ({}), shown: 'may have been sent' },
  ])('is answered once, however often Send is tapped, and "$shown" outlasts a reload', async ({ answer, shown }) => {
    host.answers('replyMessage.add', answer);
    // Another message stands first, so a mix-up between the two would show in the id that is sent.
    host.answers('mobileMessages.get', { messages: [{ id: '41', subject: 'Earlier', canReply: true }, MESSAGE] });
    await openIndex();
    await app.tap('.row:last-child');
    await app.tap('.footer button');
    await app.type('textarea', ' ');
    // This click is not awaited, so the tap after it comes while the first reply is still under
    // way. One request in all proves that the second was dropped.
    app.find('[type=submit]').click();
    await app.tap('[type=submit]');
    const query = { messageId: '42', messageSubject: '<b>Hello</b>', messageBody: ' ' };
    expect(sent('replyMessage.add')).toEqual([[{ query }]]);
    expect(app.texts('.content').join()).toContain(shown);
    await reload();
    expect(app.texts('.content').join()).toContain(shown);

    // Going to the detail is a real departure, unlike the reload, and clears the outcome: the form
    // is back for another reply.
    await app.go('messages.detail', { id: '42' });
    await app.tap('.footer button');
    expect(app.texts('.content').join()).not.toContain(shown);
  });
});

describe('a business transaction', () => {
  // Taps the last row that is a button. With the default lists that is 7 at first, and 6 once 7
  // has been decided.
  async function openTransaction(): Promise<void> {
    host.answers('profileType.get', { kvrtuser: true });
    await openIndex();
    await app.tap('[value=business]');
    await app.tap('button.row:last-of-type');
  }

  it('can be approved again after an approval has failed and the inbox could not be loaded anew', async () => {
    // The status comes as text here, and must still find the words for 534.
    host.answers('pendingTransactions.approveTransaction', () => Promise.reject({ __status: '534' }));
    await openTransaction();
    await app.tap(APPROVE);
    expect(app.texts('.errors, nuv-row:first-child')).toEqual([
      'Your account has insufficient funds',
      'Status: Invalid',
    ]);
    expect(title()).toBe('Transactions');
    // With the reload refused, the list kept from before has to serve. Both buttons show that the
    // failure has left its transaction pending there.
    host.refuses('allTransactions.get', 500);
    await openTransaction();
    expect(app.texts('.footer button')).toEqual(['Reject', 'Approve']);
  });

  // Status 500 has no wording of its own, so the general sentence for a failed approval steps in.
  it('that was refused without a reason of its own says so all the same', async () => {
    host.refuses('pendingTransactions.approveTransaction', 500);
    await openTransaction();
    await app.tap(APPROVE);
    expect(app.texts('.errors')).toEqual([PROBLEM]);
  });

  // The outcome must outlast the reload; otherwise the member would see a pending transaction with
  // no word of the refusal.
  it('still tells after a reload why it was not approved', async () => {
    host.refuses('pendingTransactions.approveTransaction', 534);
    await openTransaction();
    await app.tap(APPROVE);
    await reload();
    expect(app.texts('.errors, .footer')).toEqual(['Your account has insufficient funds', 'TRANSACTION MANAGER']);
  });

  it('may have been approved or rejected when no answer came, and neither reads as a failure', async () => {
    // Both 0 and 502 leave open whether the host has acted. Reject stays within reach after the
    // unanswered approval, and the box of the first decision does not follow to the next screen.
    host.refuses('pendingTransactions.approveTransaction', 0).refuses('pendingTransactions.rejectTransaction', 502);
    await openTransaction();
    await app.tap(APPROVE);
    expect(app.texts('.box')).toEqual([expect.stringContaining('an approval, and it may have gone through')]);
    await app.tap('.footer .second');
    expect(app.texts('.box')).toEqual([]);
    await app.tap('.danger');
    expect(app.texts('.box')).toEqual([expect.stringContaining('a rejection, and it may have gone through')]);
  });

  // Once the request has succeeded the decision stands, however little the answer holds. Missing
  // or null fields are filled from the transaction already known, so the amount still reads $5.00.
  it.each([undefined, {}, { pendingTransactionNumber: null, amount: null }])(
    'is decided, and its receipt whole, also when the host answers only %j',
    async (answer) => {
      host.answers('pendingTransactions.approveTransaction', answer);
      host.answers('pendingTransactions.rejectTransaction', answer);
      await openTransaction();
      await app.tap(APPROVE);
      expect(app.texts('.success, nuv-row:first-child')).toEqual(['Transaction Status: Approved', 'Amount: $5.00']);
      expect(app.texts('nuv-row').join()).not.toContain('approvals required');
      expect(sent('pendingTransactions.approveTransaction')).toEqual([['7']]);

      // The list is not loaded anew, yet 7 must be gone from it: the next transaction to open is
      // 6, and its number goes to the host as it came, not as text.
      host.refuses('allTransactions.get', 500);
      await openTransaction();
      await app.tap('.footer .second');
      await app.tap('.danger');
      expect(app.texts('.success, nuv-row:nth-child(2)')).toEqual(['Transaction Status: Rejected', 'Amount: $5.00']);
      expect(sent('pendingTransactions.rejectTransaction')).toEqual([[6, '']]);
    },
  );

  it('is not in the way back once it is decided, wherever the member goes from its receipt', async () => {
    host.answers('pendingTransactions.approveTransaction', { ...BILL, transactionStatus: 'APPROVED' });
    await openTransaction();
    await app.tap(APPROVE);
    await reload();
    expect(app.texts('.success')).toEqual(['Transaction Status: Approved']);
    // Leaves by another way than the receipt's own button. History must hold nothing to go back
    // to, since a decided transaction can no longer be looked up.
    await app.go('messages.detail', { id: '42' });
    expect(TestBed.inject(NavigationHistory).back()).toBeUndefined();
  });

  it('reads as approved when another signature is still to come, and counts the approvals below', async () => {
    // The host still says pending, with one of two approvals given. The member's own part is done,
    // so the screen turns to a receipt and leaves the count to the rows.
    const approvals = { neededApprovers: 2, pendingTransactionHistoryList: [{ action: 'Approved' }] };
    host.answers('pendingTransactions.approveTransaction', { ...BILL, ...approvals });
    await openTransaction();
    await app.tap(APPROVE);
    expect(app.texts('.success, .footer button')).toEqual(['Transaction Status: Approved', 'TRANSACTION MANAGER']);
    expect(app.texts('nuv-row')).toContain('Approvals: 1 of 2 approvals required');
    expect(title()).toBe('Transaction- Receipt');
  });

  // The tap opens 8, from the list of those waiting for others. It comes without the right to
  // approve, so the footer is missing altogether.
  it('that waits for others opens whatever its type, with nothing to decide', async () => {
    const stop = { ...BILL, transactionType: 'StopCheque' };
    const lists = { transactionsForMe: [stop], transactionsForOthers: [{ ...stop, pendingTransactionNumber: '8' }] };
    host.answers('allTransactions.get', lists);
    await openTransaction();
    expect(app.texts('nuv-row')).toContain('Pending Number: 8');
    expect(app.texts('.footer')).toEqual([]);
  });

  // The first attempt goes out with an empty reason and fails, leaving the form in place. The
  // second is tapped twice and sent once, which makes two requests in all.
  it('can be rejected again after a failure, once for two taps, and reads as rejected whatever the host calls it', async () => {
    host.refuses('pendingTransactions.rejectTransaction', 500);
    await openTransaction();
    await app.tap('.footer .second');
    await app.tap('.danger');
    expect(app.texts('.errors')).toEqual([`The transaction has not been rejected.${PROBLEM}`]);

    // The answer still calls the transaction pending, so the receipt has to set the rejected
    // status itself.
    host.answers('pendingTransactions.rejectTransaction', BILL);
    await app.type('input', 'Twice');
    app.find('.danger').click();
    await app.tap('.danger');
    expect(sent('pendingTransactions.rejectTransaction')).toEqual([
      ['7', ''],
      ['7', 'Twice'],
    ]);
    expect(app.texts('.success')).toEqual(['Transaction Status: Rejected']);
  });
});
