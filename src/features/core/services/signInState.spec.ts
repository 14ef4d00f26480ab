/*
 * Tells `SignInState` short stories, made of words such as `SDK yes` or `bridge no`, and checks
 * which events it broadcasts and whether it holds the member to be signed in. `say` plays the
 * words in order on a fake clock, each with a little time to take effect. The words act on a fake
 * host, on the `bridge` variable that the fake shell answers from, or on the service itself. The
 * large table covers how these sources outvote each other; the tests after it count how often the
 * host and the SDK are asked, and follow answers that come late and a sign-out that has failed.
 */
import { TestBed } from '@angular/core/testing';
import { nuvEvents } from '@common/nuvEvents';
import { FakeHost } from '@testing/fakeHost';
import { FakeShell } from '@testing/fakeShell';
import { Subject, Subscription } from 'rxjs';
import { pendingSignOut } from './pendingSignOut';
import { SdkAdapter } from './sdkAdapter';
import { SignInState } from './signInState';

/** Longer than the app goes on asking a silent SDK. */
const A_WHILE_MS = 60_000;

describe('who is signed in', () => {
  let host: FakeHost;
  // The shell's getter reads this at each call, so a test can change the answer at any time.
  // Undefined stands for a bridge that says nothing.
  let bridge: 'true' | 'false' | undefined;
  let heard: string[];
  let listening: Subscription;

  beforeEach(() => {
    // Comes before the service is first created, so that its timers run on the fake clock.
    vi.useFakeTimers();
    heard = [];
    bridge = undefined;
    // `another` stands for `NUV:loginBegun`, the news that a sign-in is on its way; `in` and `out`
    // stand for its outcome.
    listening = nuvEvents.on('NUV:loginBegun').subscribe(() => heard.push('another'));
    listening.add(nuvEvents.on('NUV:login').subscribe(() => heard.push('in')));
    listening.add(nuvEvents.on('NUV:logout').subscribe(() => heard.push('out')));
    host = new FakeHost().answers('profileType.get', {}).answers('logout.add', {}).refuses('memberAccounts.get', 401);
    TestBed.configureTestingModule({ providers: [host.provider] });
    new FakeShell({ platform: 'Android' }).offers('AppConfig', { getIsAuthenticated: () => bridge });
  });
  afterEach(() => {
    listening.unsubscribe();
    // The mark does not live in the `TestBed`, so it would carry over into the next test.
    pendingSignOut.clear();
    vi.useRealTimers();
  });

  // Looked up at each use: the service starts only when first needed, after a test has prepared
  // the host, and after a reset of the `TestBed` this gives the new instance.
  const state = () => TestBed.inject(SignInState);
  // Changes the answer and also lets the service know that the shell has called. Setting `bridge`
  // alone leaves the service to find out by itself.
  const bridgeSays = (answer: 'true' | 'false') => () => {
    bridge = answer;
    state().shellHasCalled();
  };
  // `say` awaits what a word returns and moves the clock only afterwards. Words that start a
  // request therefore drop its promise with `void`, since waiting for it could block the clock it
  // needs; the two that pass time return theirs on purpose.
  const words = {
    'SDK yes': () => host.signedIn.next(true),
    'SDK no': () => host.signedIn.next(false),
    'SDK fails': () => {
      // The new stream is in place before the old one fails, so a subscriber that comes back at
      // once finds a live one.
      const failed = host.signedIn;
      host.signedIn = new Subject();
      failed.error(new Error('lost'));
    },
    'shell in': () => state().shellSignedIn(),
    'shell out': () => void state().endSession(),
    'bridge yes': bridgeSays('true'),
    'bridge no': bridgeSays('false'),
    refusal: () =>
      void TestBed.inject(SdkAdapter)
        .callSDKGet('memberAccounts')
        .catch(() => undefined),
    'host yes': () => void host.answers('loginStatus.get', { authenticated: true }),
    'host no': () => void host.answers('loginStatus.get', { authenticated: false }),
    'host away': () => void host.refuses('loginStatus.get', 0),
    // Cordova announces the return of the app with `resume`, a browser with `visibilitychange`.
    resume: () => document.dispatchEvent(new Event(window.cordova ? 'resume' : 'visibilitychange')),
    'host page': () => nuvEvents.broadcast('NUV:nativeViewAsked'),
    'app shown': () => state().viewLoaded(),
    online: () => window.dispatchEvent(new Event('online')),
    'half a minute': () => vi.advanceTimersByTimeAsync(30_000),
    silence: () => vi.advanceTimersByTimeAsync(A_WHILE_MS),
  };
  type Word = keyof typeof words;

  // Starts the service even when no word is given. The 50 ms after each word let promises and
  // short timers run, so `half a minute` takes 30,050 ms in all.
  async function say(...said: Word[]): Promise<void> {
    state();
    for (const word of said) {
      await words[word]();
      await vi.advanceTimersByTimeAsync(50);
    }
  }

  // Each row gives the words, the events they must cause and the final answer of `isLoggedIn`. In
  // the first, the second `SDK yes` adds nothing, so two of them and an `SDK no` give `another in
  // out`. A shell's report alone is only an announcement: after `SDK no` it adds `another`, an
  // `SDK yes` then completes it with `another in`, while a minute of silence ends it with `out`.
  // An `SDK no` against a bridge that said yes changes nothing at first; after a refused call, the
  // next `SDK no` does.
  it.each<[said: Word[], heard: string, isLoggedIn: boolean]>([
    // By the SDK alone
    [['SDK yes', 'SDK yes', 'SDK no'], 'another in out', false],
    [['SDK no', 'SDK yes'], 'out another in', true],
    [['SDK yes', 'SDK fails'], 'another in out', false],
    [['SDK yes', 'SDK fails', 'silence', 'SDK yes'], 'another in out another in', true],
    [['SDK yes', 'refusal'], 'another in', true],

    // The shell reports a sign-in
    [['SDK no', 'shell in'], 'out another', false],
    [['SDK no', 'shell in', 'SDK yes'], 'out another another in', true],
    [['SDK no', 'shell in', 'bridge yes'], 'out another another in', true],
    [['SDK no', 'shell in', 'silence'], 'out another out', false],
    [['SDK yes', 'shell in', 'SDK no'], 'another in out', false],
    // … late and several times
    [['SDK yes', 'shell in', 'half a minute', 'shell in', 'half a minute', 'shell in'], 'another in', true],
    [['SDK yes', 'half a minute', 'SDK yes', 'half a minute', 'shell in'], 'another in', true],
    [['bridge yes', 'shell in', 'shell in'], 'another in', true],
    [['SDK no', 'shell in', 'SDK yes', 'shell in'], 'out another another in', true],
    // … or of somebody else
    [['SDK yes', 'silence', 'shell in'], 'another in out another in', true],
    [['SDK yes', 'silence', 'host yes', 'resume', 'shell in'], 'another in out another in', true],
    [['SDK yes', 'host page', 'shell in'], 'another in out another in', true],
    [['SDK yes', 'host page', 'host yes', 'app shown', 'shell in'], 'another in out another in', true],

    // The bridge is slower than the SDK
    [['bridge no', 'SDK yes', 'bridge yes'], 'another in another in', true],
    [['bridge no', 'SDK yes', 'bridge yes', 'bridge yes', 'shell in'], 'another in another in', true],

    // The session has run out, and the bridge has not heard of it
    [['bridge yes', 'SDK yes', 'SDK no'], 'another in out', false],
    [['bridge yes', 'SDK yes', 'SDK no', 'bridge yes', 'shell in'], 'another in out another in', true],
    [['bridge yes', 'SDK no'], 'another in', true],
    [['bridge yes', 'SDK no', 'refusal', 'SDK no'], 'another in out', false],
    [['bridge yes', 'SDK no', 'host no', 'resume'], 'another in out', false],
    [['SDK yes', 'host no', 'resume'], 'another in out', false],
    [['SDK yes', 'host page', 'host no', 'app shown'], 'another in out', false],
    [['SDK yes', 'resume'], 'another in', true],
    [['SDK yes', 'host away', 'resume', 'silence'], 'another in', true],
    [['SDK yes', 'host away', 'resume', 'silence', 'host no', 'half a minute'], 'another in out', false],
    [['SDK yes', 'host away', 'resume', 'host no', 'online'], 'another in out', false],

    // The SDK cannot be heard, and the bridge can
    [['bridge yes', 'silence'], 'another in', true],
    [['bridge yes', 'refusal', 'silence'], 'another in', true],
    [['bridge yes', 'host no', 'refusal'], 'another in out', false],
    [['bridge yes', 'SDK yes', 'SDK fails', 'silence'], 'another in', true],
    [['bridge yes', 'SDK yes', 'SDK fails', 'silence', 'SDK no'], 'another in out', false],
    [['bridge yes', 'bridge no'], 'another in out', false],
    [['bridge yes', 'bridge no', 'shell out'], 'another in out', false],
    [['SDK no', 'bridge yes'], 'out another in', true],

    // Nobody has said who is there, until somebody signs out
    [['shell out'], 'out', false],
    [['shell out', 'bridge yes', 'shell in'], 'out another in', true],
  ])('%j', async (said, events, isLoggedIn) => {
    await say(...said);
    expect([heard.join(' '), state().isLoggedIn()]).toEqual([events, isLoggedIn]);
  });

  // `refreshed` counts over the whole test: three times in the first minute, once for the network,
  // and once for the last four words together.
  it('is asked of the SDK again a few times while it is silent, after a refused call, and when the network returns', async () => {
    await say('silence');
    expect(host.refreshed).toBe(3);
    await say('online');
    expect(host.refreshed).toBe(4);
    await say('host away', 'SDK yes', 'silence', 'refusal');
    expect(host.refreshed).toBe(5);
  });

  it.each([
    [404, 1],
    [500, 5],
  ])('is asked of the SDK where the host does not know the question, but fails with %d', async (status, times) => {
    host.refuses('loginStatus.get', status);
    await say('SDK yes', 'silence', 'resume');
    // A 404 sends the question to the SDK at once. After a 500 the host is tried again first, five
    // times in all, and the SDK is asked only during the three minutes that follow.
    expect(host.refreshed).toBe(status === 404 ? 1 : 0);
    await say('silence', 'silence', 'silence');
    const asked = host.requests().filter((request) => request === 'loginStatus.get');
    expect([host.refreshed, asked.length]).toEqual([1, times]);
  });

  // The host answers 404, which would pass the question on to the SDK, but while `onLine` is false
  // it has to wait.
  it('is not asked of the SDK without a connection, since that would take silence for the end', async () => {
    host.refuses('loginStatus.get', 404);
    const onLine = vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
    await say('SDK yes', 'silence', 'resume');
    expect(host.refreshed).toBe(0);
    // Must come before the word `online`: that only dispatches the event and leaves
    // `navigator.onLine` as it is.
    onLine.mockReturnValue(true);
    await say('online', 'half a minute');
    expect(host.refreshed).toBe(1);
    onLine.mockRestore();
  });

  it('is asked of the SDK when the app comes back, though nobody was signed in', async () => {
    await say('SDK no', 'silence', 'resume');
    expect(host.refreshed).toBe(1);
  });

  it('is noticed when the bridge learns of it without a call', async () => {
    await say('bridge no', 'SDK yes');
    bridge = 'true';
    // No time has passed since the bridge changed, so nothing may have been heard yet. The half
    // minute that follows is enough to notice it.
    expect(heard.join(' ')).toBe('another in');
    await say('half a minute');
    expect([heard.join(' '), state().isLoggedIn()]).toEqual(['another in another in', true]);
  });

  it('is asked of the host where the stream has ended for good', async () => {
    host.answers('loginStatus.get', { authenticated: true });
    state();
    // The failed stream is not replaced here, unlike in `SDK fails`. An RxJS `Subject` that has
    // failed gives its error to every later subscriber, so only the host can still answer.
    host.signedIn.error(new Error('lost'));
    await say('shell in');
    expect([heard.join(' '), state().isLoggedIn()]).toEqual(['out another another in', true]);
    // The host has confirmed this sign-in, so the silence that ends a mere announcement must not
    // end it.
    await say('silence');
    expect(state().isLoggedIn()).toBe(true);
    host.answers('loginStatus.get', { authenticated: false });
    await say('refusal');
    expect([heard.join(' '), state().isLoggedIn()]).toEqual(['out another another in out', false]);
  });

  // The host's yes is held back until the state has changed, and is then out of date. After a new
  // sign-in the promise fails, which the `catch` turns into 'none' to tell it from a plain false;
  // after a sign-out it gives false.
  it.each<[what: string, before: Word, then: Word, confirmed: unknown]>([
    ['is no answer once somebody has signed in', 'SDK no', 'SDK yes', 'none'],
    ['is "nobody" once the member has left', 'SDK yes', 'shell out', false],
  ])('to confirm it %s', async (_, before, then, confirmed) => {
    await say(before);
    const answer = host.answersLater('loginStatus.get');
    const asked = state().isConfirmed();
    await say(then);
    answer({ authenticated: true });
    expect(await asked.catch(() => 'none')).toBe(confirmed);
  });

  it.each<[Word, Word]>([
    ['shell out', 'host page'],
    ['host page', 'shell out'],
  ])(
    'is not told to be out when the app starts anew after %s and %s, before the shell tells of a sign-in',
    async (...said) => {
      host.refuses('logout.add', 0);
      await say('SDK yes', ...said);
      // Stands for a new start of the app: the services are made anew, while the host and the mark
      // of the failed sign-out remain.
      TestBed.resetTestingModule().configureTestingModule({ providers: [host.provider] });
      host.answers('logout.add', {});
      await say('half a minute', 'SDK yes', 'shell in', 'silence');
      // The one request is the failed sign-out from before the restart. A second would have ended
      // the session of the member who signed in on the host's page.
      expect(host.requests().filter((request) => request === 'logout.add')).toHaveLength(1);
      expect(state().isLoggedIn()).toBe(true);
    },
  );

  it('is told to the host again when the network returns after a sign-out', async () => {
    host.refuses('logout.add', 0);
    await say('SDK yes', 'shell out');
    host.answers('logout.add', {});
    // Sent on `document`, where Cordova reports the network, while the word `online` uses
    // `window`.
    document.dispatchEvent(new Event('online'));
    await say();
    await vi.advanceTimersByTimeAsync(0);
    // The failed request and its repetition. The success of the second takes the mark away.
    expect(host.requests().filter((request) => request === 'logout.add')).toHaveLength(2);
    expect(pendingSignOut.isMarked()).toBe(false);
  });
});
