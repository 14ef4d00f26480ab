/*
 * Tests writes that must not go out twice, reached through the adapter's binding as services reach
 * them. A fake host decides what becomes of each call, and the dialogs in the document show what
 * the member is asked. Time moves only when a test advances the fake clock, so a promise that is
 * to fail gets its expectation before the step that makes it fail.
 */
import { TestBed } from '@angular/core/testing';
import { onBackKey } from '@common/backKey';
import { popup } from '@common/popup';
import { endSignIn } from '@common/signInPeriod';
import { FakeHost } from '@testing/fakeHost';
import { onTestFinished } from 'vitest';
import { MemberSdkAdapter } from './memberSdkAdapter';

/**
 * At least READ_LIMIT_MS, the pause after which givenUp offers to stop waiting; with less, choose
 * would find no such button.
 */
const PATIENCE_MS = 20_000;
const SEEN_MS = 700;

let host: FakeHost;
let $sdkAdapter: MemberSdkAdapter;

beforeEach(() => {
  vi.useFakeTimers();
  host = new FakeHost();
  TestBed.configureTestingModule({ providers: [host.provider] });
  $sdkAdapter = TestBed.inject(MemberSdkAdapter);
});
afterEach(() => {
  endSignIn();
  vi.advanceTimersByTime(SEEN_MS);
  vi.useRealTimers();
});

const pay = () => $sdkAdapter.binding('payment', (sdk) => sdk.callSDKPost('bill'));
const dialogs = () => [...document.querySelectorAll('dialog')];
const settled = () => vi.advanceTimersByTimeAsync(0);

async function choose(label: string): Promise<void> {
  await settled();
  const buttons = [...document.querySelectorAll<HTMLButtonElement>('dialog button')];
  const chosen = buttons.find(({ textContent }) => textContent === label);
  // A label that is not on view is passed over in silence, so a wrong one shows up only in what
  // the test expects next.
  chosen?.closest('dialog')?.close(chosen.value);
  await settled();
}

async function pressBackKey(afterMs = SEEN_MS): Promise<void> {
  await vi.advanceTimersByTimeAsync(afterMs);
  document.dispatchEvent(new Event('backbutton'));
  await settled();
}

it.each([0, 502, 504])('after the status %i, asks before the next of its kind, and of no other', async (status) => {
  host.refuses('bill.add', status);
  await expect(pay()).rejects.toMatchObject({ __status: status });
  await $sdkAdapter.binding('payee', () => Promise.resolve());

  host.answers('bill.add', 'paid');
  for (const decline of [() => choose('Cancel'), pressBackKey]) {
    // Declining throws outside the try block of attempt and before the mark is taken away, so the
    // kind stays lost and the second round is asked again.
    const declined = expect(pay()).rejects.toMatchObject({ __status: 0 });
    await decline();
    await declined;
  }
  expect(host.requests()).toEqual(['bill.add']);

  const sent = pay();
  await choose('Go On');
  expect([await sent, host.requests(), dialogs()]).toEqual(['paid', ['bill.add', 'bill.add'], []]);
  // The member has been told.
  expect(await pay()).toBe('paid');
});

it('does not ask after a refusal, nor for the next member', async () => {
  host.refuses('bill.add', 500);
  await expect(pay()).rejects.toMatchObject({ __status: 500 });
  // Had the 500 marked the kind as lost, this call would wait at a dialog instead of reaching the
  // host. The 0 does mark it, and endSignIn drops the mark.
  host.refuses('bill.add', 0);
  await expect(pay()).rejects.toMatchObject({ __status: 0 });
  endSignIn();
  host.answers('bill.add', 'paid');
  expect(await pay()).toBe('paid');
});

it('sends nothing more of a chain for which the member has stopped waiting', async () => {
  const answer = host.answersLater('contact.add');
  const chain = $sdkAdapter.binding('request', async () => {
    await $sdkAdapter.repeatable.callSDKPost('contact');
    return pay();
  });
  const lost = expect(chain).rejects.toMatchObject({ __status: 0 });
  await vi.advanceTimersByTimeAsync(PATIENCE_MS);
  await choose('Keep Waiting');
  expect(dialogs()).toHaveLength(1);
  await vi.advanceTimersByTimeAsync(PATIENCE_MS);
  await choose('Stop Waiting');
  await lost;
  // The late answer meets isGivenUp in handOver and never settles, so the chain stays at its first
  // call and no bill.add follows.
  answer({});
  await settled();
  expect([host.requests(), dialogs()]).toEqual([['contact.add'], []]);
});

it('leaves its outcome on view while somebody goes on pressing the back key', async () => {
  const goBack = vi.fn();
  onTestFinished(onBackKey(100, goBack));
  host.answers('bill.add', 'paid');
  await pay();
  void popup({ message: 'Paid', buttons: ['OK'] });
  // Ten presses 600 ms apart make 6 s, yet none counts: the 700 ms start again with each press.
  for (let presses = 0; presses < 10; presses++) await pressBackKey(SEEN_MS - 100);
  expect([dialogs().length, goBack.mock.calls.length]).toEqual([1, 0]);

  await pressBackKey();
  await pressBackKey();
  expect([dialogs().length, goBack.mock.calls.length]).toEqual([0, 1]);
});

it('ends with the sign-in, and lets the next member act', async () => {
  const settles = vi.fn();
  host.neverAnswers('bill.add');
  pay().then(settles, settles);
  // No await is needed: with no answer lost, attempt shows the busy dialog before it first waits.
  expect(dialogs()).toHaveLength(1);
  endSignIn();
  expect(dialogs()).toEqual([]);
  host.answers('bill.add', 'paid');
  expect(await pay()).toBe('paid');
  expect(settles).not.toHaveBeenCalled();
});
