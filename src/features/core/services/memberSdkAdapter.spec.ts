/*
 * Pins what becomes of a member's requests when the sign-in is reported, ends or is being signed
 * out while they are under way. Each test scripts the fake host, sends through the adapter, then
 * pushes `true` or `false` into `signedIn` and watches whether the promises settle. The timers are
 * faked, so waits and new attempts pass at once.
 */
import { TestBed } from '@angular/core/testing';
import { endSignIn } from '@common/signInPeriod';
import { oneAtATime } from '@common/oneAtATime';
import { FakeHost } from '@testing/fakeHost';
import { FakeShell } from '@testing/fakeShell';
import { MemberSdkAdapter } from './memberSdkAdapter';
import { SdkLoginStatusService } from './sdkLoginStatusService';

describe('a request for the member', () => {
  let host: FakeHost;
  let $sdkAdapter: MemberSdkAdapter;

  beforeEach(() => {
    vi.useFakeTimers();
    new FakeShell();
    host = new FakeHost();
    TestBed.configureTestingModule({ providers: [host.provider] });
    TestBed.inject(SdkLoginStatusService);
    $sdkAdapter = TestBed.inject(MemberSdkAdapter);
    // Ends the sign-in that the test before has left.
    endSignIn();
  });
  afterEach(() => vi.useRealTimers());

  // The read goes out before anything is known of a sign-in. A first report of `false` must not
  // count as an end, or the read would never settle.
  it.each([true, false])('is answered though the first report of the sign-in, %s, came after it', async (signedIn) => {
    const answer = host.answersLater('bill.get');
    const read = $sdkAdapter.callSDKGet('bill');
    host.signedIn.next(signedIn);
    answer('mine');
    expect(await read).toBe('mine');
  });

  it('neither succeeds, fails nor goes out again once the sign-in has ended', async () => {
    host.signedIn.next(true);
    const answer = host.neverAnswers('bill.get').refuses('inbox.get', 503).answersLater('bill.add');
    const settles = vi.fn();
    // The race settles as soon as one of the three does, so a single spy watches them all.
    Promise.race([
      $sdkAdapter.repeatable.callSDKPost('bill'),
      $sdkAdapter.callSDKGet('bill'),
      $sdkAdapter.callSDKWithRetry(() => $sdkAdapter.request('inbox', 'get')),
    ]).then(settles, settles);

    host.signedIn.next(false);
    // The next sign-in begins before the answer comes: "paid" belongs to the first one and must
    // not surface under the second.
    host.signedIn.next(true);
    answer('paid');
    await vi.runAllTimersAsync();
    expect(settles).not.toHaveBeenCalled();
    // The 503 would bring a new attempt, but after the end `callSDKWithRetry` puts `NEVER` in its
    // place.
    expect(host.requests().filter((request) => request === 'inbox.get')).toHaveLength(1);
  });

  it('is refused while the host has yet to hear of the sign-out', async () => {
    host.answers('bill.get', 'mine').neverAnswers('logout.add').signedIn.next(true);
    void TestBed.inject(SdkLoginStatusService).logout(true);
    await expect($sdkAdapter.callSDKGet('bill')).rejects.toMatchObject({ __status: 401 });
    await vi.runAllTimersAsync();
  });

  it('does not block its button for the next member', () => {
    host.neverAnswers('bill.add').signedIn.next(true);
    const pay = oneAtATime(() => $sdkAdapter.repeatable.callSDKPost('bill'));
    void pay();
    expect(pay.running()).toBe(true);
    host.signedIn.next(false);
    expect(pay.running()).toBe(false);
  });
});
