/*
 * Pins when a write refused with 401 leads to a notice, and which one. The refusal alone shows
 * nothing; the notice comes once the sign-in ends as well, in either order. The tests send
 * `card.update`, which is refused, sometimes after `contact.add`, which succeeds, and read the
 * text of the open dialogs.
 */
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
// Notices are kept outside the injector until they are answered, so one left open would reach into
// the next test. The broadcast comes first: it silences refusals that still wait for an end.
afterEach(async () => {
  nuvEvents.broadcast('NUV:loginBegun');
  await answer();
  vi.useRealTimers();
});

const passing = (ms = 0) => vi.advanceTimersByTimeAsync(ms);
const notices = () => [...document.querySelectorAll('dialog p')].map(({ textContent }) => textContent);
async function answer(): Promise<void> {
  // A falsy choice would make the notice open again, so the dialogs are closed with a value that
  // counts as an answer.
  document.querySelectorAll('dialog').forEach((dialog) => dialog.close('1'));
  await passing();
}
const lockCard = () => $sdkAdapter.repeatable.callSDKUpdate('card');

const NOTHING_DONE = /^Your session has ended, and your request was not carried out/;
const PART_DONE = /^Your session has ended. Part of your request may have gone through/;

it.each([
  ['a write', () => [lockCard(), lockCard()], NOTHING_DONE],
  ['a chain at its first call', () => [$sdkAdapter.binding('payment', lockCard)], NOTHING_DONE],
  [
    'a chain that has begun',
    () => [$sdkAdapter.binding('payment', (sdk) => sdk.callSDKPost('contact').then(() => lockCard()))],
    PART_DONE,
  ],
])('tells once that the session has ended under %s, until that has been answered', async (_, send, notice) => {
  send().forEach((sent) => void sent.catch(() => undefined));
  await passing();
  expect(notices()).toEqual([]);
  endSignIn();
  await passing();
  // A new sign-in must not take away a notice that is already open.
  nuvEvents.broadcast('NUV:loginBegun');
  expect(notices()).toEqual([expect.stringMatching(notice)]);
  await answer();
  expect(notices()).toEqual([]);
});

it('tells it of a refusal that comes after the end, too', async () => {
  const refuse = host.answersLater('card.update');
  lockCard().catch(() => undefined);
  // Here the end comes first, so the refusal is told at once instead of waiting for another end.
  endSignIn();
  refuse(Promise.reject({ __status: 401, body: {}, error: '401' }));
  await passing();
  expect(notices()).toHaveLength(1);
});

it.each([
  ['the member is signed in all the same', () => passing(20_000)],
  ['the member signs out', async () => pendingSignOut.mark()],
  ['somebody else has come', async () => nuvEvents.broadcast('NUV:loginBegun')],
])('says nothing when %s', async (_, happens) => {
  lockCard().catch(() => undefined);
  await passing();
  await happens();
  endSignIn();
  await passing();
  expect(notices()).toEqual([]);
});
