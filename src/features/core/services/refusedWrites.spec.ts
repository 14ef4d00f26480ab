import { TestBed } from '@angular/core/testing';
import { nuvEvents } from '@common/nuvEvents';
import { endSignIn } from '@common/signInPeriod';
import { FakeHost } from '@testing/fakeHost';
import { MemberSdkAdapter } from './memberSdkAdapter';
import { pendingSignOut } from './pendingSignOut';

let host: FakeHost;
let $sdkAdapter: MemberSdkAdapter;

beforeEach(() => {
  vi.useFakeTimers();
  host = new FakeHost().refuses('card.update', 401).answers('contact.add', {});
  TestBed.configureTestingModule({ providers: [host.provider] });
  $sdkAdapter = TestBed.inject(MemberSdkAdapter);
});
afterEach(() => {
  nuvEvents.broadcast('NUV:loginBegun');
  vi.useRealTimers();
});

const passing = (ms = 0) => vi.advanceTimersByTimeAsync(ms);
const notices = () => [...document.querySelectorAll('dialog p')].map(({ textContent }) => textContent);
const lockCard = () => $sdkAdapter.repeatable.callSDKUpdate('card').catch(() => undefined);

const NOTHING_DONE = /^Your session has ended, and your request was not carried out/;
const PART_DONE = /^Your session has ended. Part of your request may have gone through/;

it.each([
  ['a write', () => [lockCard(), lockCard()], NOTHING_DONE],
  ['a chain at its first call', () => [$sdkAdapter.binding('payment', lockCard)], NOTHING_DONE],
  [
    'a chain that has begun',
    () => [$sdkAdapter.binding('payment', (sdk) => sdk.callSDKPost('contact').then(lockCard))],
    PART_DONE,
  ],
])('tells once that the session has ended under %s, until somebody signs in', async (_, send, notice) => {
  void send();
  await passing();
  expect(notices()).toEqual([]);
  endSignIn();
  await passing();
  expect(notices()).toEqual([expect.stringMatching(notice)]);
  nuvEvents.broadcast('NUV:loginBegun');
  expect(notices()).toEqual([]);
});

it('tells it of a refusal that comes after the end, too', async () => {
  const answer = host.answersLater('card.update');
  void lockCard();
  endSignIn();
  answer(Promise.reject({ __status: 401, body: {}, error: '401' }));
  await passing();
  expect(notices()).toHaveLength(1);
});

it.each([
  ['the member is signed in all the same', () => passing(20_000)],
  ['the member signs out', async () => pendingSignOut.mark()],
  ['somebody else has come', async () => nuvEvents.broadcast('NUV:loginBegun')],
])('says nothing when %s', async (_, happens) => {
  void lockCard();
  await passing();
  await happens();
  endSignIn();
  await passing();
  expect(notices()).toEqual([]);
});
