/*
 * Payments are sent through a fake host under fake timers, and the sign-in then ends at a chosen
 * moment, to check whether the member is told of an outcome that nobody may have seen. Notices are
 * read from the popup in the page, and what has to outlast a start lies in `localStorage`. Each
 * case first brings its payment into a state, then ends the sign-in, lets pending promises run and
 * compares the texts.
 */
import { inject } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { endSignIn } from '@common/signInPeriod';
import { FakeHost } from '@testing/fakeHost';
import { MemberSdkAdapter } from './memberSdkAdapter';
import { UnseenOutcomes } from './unseenOutcomes';

let host: FakeHost;

beforeEach(() => {
  vi.useFakeTimers();
  host = new FakeHost().answers('bill.add', 'paid');
  start();
});
afterEach(() => {
  TestBed.inject(UnseenOutcomes).forget();
  vi.useRealTimers();
});

/**
 * A new injector over the same host and storage stands for a new start of the app.
 */
function start(): void {
  TestBed.resetTestingModule().configureTestingModule({ providers: [host.provider] });
  TestBed.runInInjectionContext(() => inject(UnseenOutcomes).keepTelling());
}
/**
 * Even 0 ms lets settled promises run on, so a popup can appear.
 */
const passing = (ms = 0) => vi.advanceTimersByTimeAsync(ms);
const notices = () => [...document.querySelectorAll('dialog.popup p')].map(({ textContent }) => textContent);
function pay(): void {
  const sent = TestBed.inject(MemberSdkAdapter).binding('payment', (sdk) => sdk.callSDKPost('bill'));
  // Nobody awaits the payment, so its refusal has to be caught here or it would count as
  // unhandled.
  sent.catch(() => undefined);
}
async function press(button = 1): Promise<void> {
  // Without a popup nothing is closed, so cases that expect no notice can press too.
  document.querySelector<HTMLDialogElement>('dialog.popup')?.close(String(button));
  await passing();
}
/**
 * The first attempt gets no answer; the second goes out once its popup is answered with `GO_ON`.
 */
async function payAgain(answer: () => unknown): Promise<void> {
  host.refuses('bill.add', 0);
  pay();
  await passing();
  answer();
  pay();
  await passing();
  await press(GO_ON);
  await passing(1000);
}
/**
 * Hidden time does not count as seen: after 3900 ms hidden, 500 ms in view still leaves a notice,
 * 2000 ms none.
 */
async function payAndLookLater(ms: number): Promise<void> {
  pay();
  show(false);
  await passing(3900);
  show(true);
  await passing(ms);
}
function show(isInFront: boolean): void {
  vi.spyOn(document, 'hidden', 'get').mockReturnValue(!isInFront);
  document.dispatchEvent(new Event('visibilitychange'));
}

const GO_ON = 2;
/**
 * One element, so a second notice would fail the comparison.
 */
const UNKNOWN = [expect.stringMatching(/^No answer came to a payment/)];

it.each<[when: string, happens: () => unknown, told: unknown[]]>([
  ['on its way', () => (host.neverAnswers('bill.add'), pay()), UNKNOWN],
  ['unanswered', () => (host.refuses('bill.add', 0), pay(), passing(60_000)), UNKNOWN],
  ['answered a moment ago', () => (pay(), passing(500)), UNKNOWN],
  ['answered while nobody looked', () => (pay(), show(false), passing(60_000)), UNKNOWN],
  ['seen for a moment', () => payAndLookLater(500), UNKNOWN],
  ['seen later', () => payAndLookLater(2000), []],
  ['seen', () => (pay(), passing(1000)), []],
  ['made again after a lost answer', () => payAgain(() => host.answers('bill.add', 'paid')), []],
  ['unanswered, and then refused', () => payAgain(() => host.refuses('bill.add', 500)), UNKNOWN],
  [
    'unanswered, and then refused for want of a session',
    () => payAgain(() => host.refuses('bill.add', 401)).then(() => passing(21_000)),
    UNKNOWN,
  ],
  ['refused for want of a session', () => (host.refuses('bill.add', 401), pay(), passing(21_000)), []],
])('a payment that is %s when the sign-in ends is told of: %s', async (_, happens, told) => {
  await happens();
  endSignIn();
  await passing();
  expect(notices()).toEqual(told);
  await press();
  // A notice that was acknowledged must not return with the next end.
  endSignIn();
  expect(notices()).toEqual([]);
});

it('the word stays until its button is pressed, and comes again at the next start where the app was closed meanwhile', async () => {
  host.neverAnswers('bill.add');
  pay();
  // Taken before the button is pressed, so that putting it back later mimics an app closed with
  // the notice still open.
  const stored = { ...localStorage };
  endSignIn();
  document.dispatchEvent(new Event('backbutton'));
  await passing();
  expect(notices()).toEqual(UNKNOWN);
  await press();
  start();
  expect(notices()).toEqual([]);

  Object.assign(localStorage, stored);
  start();
  expect(notices()).toEqual(UNKNOWN);
  await press();
});
