/*
 * Drives the service against a fake host and a fake clock to pin down when its cached messages,
 * lists and counts change and when they must stay. Each test starts with a new service and ready
 * answers for both loads; a test replaces an answer with answers, or holds it back with
 * answersLater and gives it at a chosen moment. Attempts at the transactions wait on a timer, so
 * the clock has to be advanced before their result is awaited.
 */
import { TestBed } from '@angular/core/testing';
import { endSignIn } from '@common/signInPeriod';
import { FakeHost } from '@testing/fakeHost';
import { ServiceMessages } from './serviceMessages';

const QUERY = { retrievetext: 1, shortDescriptionMaxLength: 100 };
const numbered = (pendingTransactionNumber: string, memo = '') => ({ pendingTransactionNumber, memo });

let host: FakeHost;
let service: ServiceMessages;

beforeEach(() => {
  vi.useFakeTimers();
  host = new FakeHost()
    .answers('mobileMessages.get', { messages: [{ id: '42', read: false }, { id: 43 }, { id: 44, read: true }] })
    .answers('allTransactions.get', {
      transactionsForMe: [numbered('1', 'mine'), numbered('2')],
      transactionsForOthers: [numbered('1', 'theirs')],
    });
  service = TestBed.configureTestingModule({ providers: [host.provider] }).inject(ServiceMessages);
});
afterEach(() => vi.useRealTimers());

/**
 * The load starts before the clock moves, since awaiting it first would never end. One second
 * covers the wait of a single attempt.
 */
async function loadTransactions() {
  const loading = service.getAllTransactions();
  await vi.advanceTimersByTimeAsync(1000);
  return loading;
}

it('counts as unread only what the host calls so, and marks a message read only when the host agrees', async () => {
  await service.getPersonalMessages(QUERY);
  // Message 42 says false, 44 says true and 43 says nothing, so the count is 1.
  expect(service.getMessageCount().personalCount).toBe(1);

  await service.markMessageAsRead('42');
  // No answer is set up for the update yet: the call still resolves, but the message stays unread.
  expect(service.getMessageById(42)?.read).toBe(false);
  host.answers('markMessageRead.update', {});
  await service.markMessageAsRead('42');
  expect(service.getMessageById(42)?.read).toBe(true);
  expect(host.asked.at(-1)).toEqual(['markMessageRead.update', { query: { messageId: 42 } }]);
});

it('waits a second before each of four attempts at the transactions, and then keeps the former lists', async () => {
  const store = await loadTransactions();
  const begun = Date.now();
  const askedAfter: number[] = [];
  // push returns the new length, so each rejection carries the number of its attempt while the
  // time is noted.
  host.answers('allTransactions.get', () => Promise.reject({ attempt: askedAfter.push(Date.now() - begun) }));

  const failure = service.getAllTransactions().catch((error: unknown) => error);
  // Nine seconds leave room for more attempts than four, so the four times below also show that
  // the retries stop.
  await vi.advanceTimersByTimeAsync(9000);
  expect(await failure).toEqual({ attempt: 4 });
  expect(askedAfter).toEqual([1000, 2000, 3000, 4000]);
  expect(store.myTransactions()).toHaveLength(2);
  expect(service.getMessageCount().myTxApprovalCount).toBe(0);
});

it('offers nothing again that an earlier answer still holds', async () => {
  await Promise.all([service.getPersonalMessages(QUERY), loadTransactions()]);
  const [giveMessages, giveLists] = [host.answersLater('mobileMessages.get'), host.answersLater('allTransactions.get')];
  // Both loads are asked before the deletion and the approval but answered after them, so their
  // answers still hold the entries that have gone.
  const late = [service.getPersonalMessages(QUERY), loadTransactions()];
  await vi.advanceTimersByTimeAsync(1000);

  host.answers('deleteMessage.remove', {}).answers('pendingTransactions.approveTransaction', {});
  await service.deleteMessage(service.getMessageList()[0]);
  await service.approveTransaction(await service.getTransactionForNumber(2));
  giveMessages({ messages: [{ id: '42' }, { id: 43 }] });
  giveLists({ transactionsForMe: [numbered('1'), numbered('2')] });
  await Promise.all(late);
  // Had the late answers been stored, message 42 and transaction 2 would be back.
  expect(service.getMessageById(42)).toBeNull();
  await expect(service.getTransactionForNumber(2)).rejects.toEqual({});
});

it('finds the member’s own transaction first, and takes only that one away once it is approved', async () => {
  await loadTransactions();
  const mine = await service.getTransactionForNumber(1);
  expect(mine.memo).toBe('mine');

  host.answers('pendingTransactions.approveTransaction', numbered('1'));
  await service.approveTransaction(mine);
  // Number 1 stands in two lists. Once the member's own is gone, the lookup reaches the one that
  // waits for others.
  expect((await service.getTransactionForNumber(1)).memo).toBe('theirs');
  await expect(service.getTransactionForNumber(2)).resolves.toBeDefined();
});

it('keeps nothing of a member who has signed out, not even an answer that comes later', async () => {
  await service.getPersonalMessages(QUERY);
  const store = await loadTransactions();
  const answerLate = host.answersLater('mobileMessages.get');
  void service.getPersonalMessages(QUERY);

  // The order matters: the sign-out comes while the request is still open, and the answer follows
  // it.
  endSignIn();
  answerLate({ messages: [{ id: 42 }] });
  await vi.advanceTimersByTimeAsync(0);

  expect(service.getMessageById(42)).toBeNull();
  expect(service.getMessageCount()).toEqual({ personalCount: 0 });
  expect([store.myTransactions(), store.othersTransactions()]).toEqual([[], []]);
});
