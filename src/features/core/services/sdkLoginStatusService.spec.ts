/*
 * Plays the host and the shell to `SdkLoginStatusService` and checks what the app and both of them
 * get to hear when a member signs in or out. `beforeEach` makes new fakes and starts the service;
 * `reports` then feeds the host's stream of sign-in values, one at a time. Results are read from
 * `events`, which collects the broadcast `NUV:login` and `NUV:logout`, from the requests the host
 * received and from the operations the shell received. Tests that need the shell's own report of a
 * sign-in go through `SignInState`, the instance that the service itself uses.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { nuvEvents } from '@common/nuvEvents';
import { signInTest } from '@common/signInPeriod';
import { Navigation } from '@navigation/navigation';
import { FakeHost } from '@testing/fakeHost';
import { FakeShell, settled } from '@testing/fakeShell';
import { shipFiles } from '@testing/shippedFiles';
import { Subscription } from 'rxjs';
import { LaunchItem } from '../launchItem';
import { pendingSignOut } from './pendingSignOut';
import { SdkAdapter } from './sdkAdapter';
import { SdkLoginStatusService } from './sdkLoginStatusService';
import { SignInState } from './signInState';

describe('the sign-in state', () => {
  // Made once for all tests and not in `beforeEach`, so a value set by one test stays for the
  // next. While it is `app.home`, a sign-out does not call `openAnew`.
  const currentState = signal('app.home');
  let host: FakeHost;
  let shell: FakeShell;
  let events: string[];
  let listening: Subscription;
  let status: SdkLoginStatusService;

  beforeEach(async () => {
    events = [];
    listening = nuvEvents.on('NUV:login').subscribe(() => events.push('in'));
    listening.add(nuvEvents.on('NUV:logout').subscribe(() => events.push('out')));
    // On Android `biometricLogin` goes straight to the host's sign-in page, and the tests of
    // `login` below count on that.
    shell = new FakeShell({ platform: 'Android' }).offers('webvjump');
    host = new FakeHost().answers('profileType.get', { kvrtuser: true }).answers('logout.add', {});
    TestBed.configureTestingModule({
      providers: [host.provider, { provide: Navigation, useValue: { openAnew: vi.fn(), currentState } }],
    });
    // The listeners are subscribed before this, so an event sent while the service starts is
    // recorded too.
    status = TestBed.inject(SdkLoginStatusService);
    await settled();
  });
  afterEach(() => listening.unsubscribe());

  // Lets everything settle after each value, so `reports(true, false)` is a sign-in followed by a
  // sign-out and not two values in one go.
  async function reports(...values: boolean[]) {
    for (const signedIn of values) {
      host.signedIn.next(signedIn);
      await settled();
    }
  }

  // Reads `isKvrtUser` inside the event handler: asked only after `reports`, it could be true
  // although the listeners had been told too early.
  it('knows a small-business member before anybody hears of the sign-in, and forgets at sign-out', async () => {
    let known: boolean | undefined;
    listening.add(nuvEvents.on('NUV:login').subscribe(() => (known = status.isKvrtUser())));
    await reports(true);
    expect(known).toBe(true);
    await reports(false);
    expect(status.isKvrtUser()).toBe(false);
  });

  it('is told although the profile cannot be read', async () => {
    host.refuses('profileType.get', 500);
    await reports(true);
    expect(events).toEqual(['in']);
    expect(status.isKvrtUser()).toBe(false);
  });

  // The profile is held back until the sign-in is over. `events` has no `in`, since `NUV:login`
  // waits for the profile, and the late `kvrtuser: true` must not stick to whoever comes next.
  it('takes no profile that arrives after its sign-in has ended', async () => {
    let answer!: (profile: object) => void;
    host.answers('profileType.get', new Promise((arrives) => (answer = arrives)));
    await reports(true, false);
    answer({ kvrtuser: true });
    await settled();
    expect(events).toEqual(['out']);
    expect(status.isKvrtUser()).toBe(false);
  });

  // The host's first "no" ends no sign-in, so work begun before it stays valid. Only the true and
  // false that follow make the test function answer false.
  it('takes what was asked for before the host first said that nobody is signed in', async () => {
    const stillSameSignIn = signInTest();
    await reports(false);
    expect(stillSameSignIn()).toBe(true);
    await reports(true, false);
    expect(stillSameSignIn()).toBe(false);
  });

  it('is what the shell says, where it says anything', async () => {
    let waited = false;
    await reports(true);
    expect(status.isLoggedIn()).toBe(true);
    shell.offers('AppConfig', { getIsAuthenticated: () => 'false' });
    expect(status.isLoggedIn()).toBe(false);
    void status.waitForLogin().then(() => (waited = true));
    await settled();
    expect(waited).toBe(false);
    // The shell still answers 'false' here, yet the wait ends: `waitForLogin` settles on the
    // `NUV:login` event and does not ask `isLoggedIn` again.
    await reports(false, true);
    expect(waited).toBe(true);
  });

  describe('when a launch asks', () => {
    const wanted: LaunchItem = { authenticate: true };

    it('allows at once what needs no sign-in, and everything to a member signed in', async () => {
      await status.checkAuthorization({ path: 'help' });
      await reports(true);
      await status.checkAuthorization(wanted);
      // The one request comes from `reports(true)`. Neither check reached the host or the
      // biometric sign-in.
      expect(host.requests()).toEqual(['profileType.get']);
    });

    // Whatever the biometric sign-in fails with, the caller gets this one shape.
    it('refuses a member who is not signed in', async () => {
      await expect(status.checkAuthorization(wanted)).rejects.toEqual({ authenticated: false });
    });
  });

  describe('at sign-out', () => {
    // A device dialog that answers at once with the given button: 2 agrees, 1 declines.
    const confirm = (answer: number) =>
      shell.offers('navigator.notification', {
        confirm: (_: string, answered: (button: number) => void) => answered(answer),
      });
    const signedOut = ['logout.add', 'webvjump.executeLogout'];

    beforeEach(() => host.answers('appProperties.get', { keyValue: { 'Dialog.ConfirmLogout.V13': 'Continue?' } }));

    // `given` is spread into `logout`, which goes by the number of arguments and not by their
    // value: `[false]` signs out without a question, even where the dialog would have answered 1.
    // With `null` no dialog is offered at all, and `logout` leaves without asking.
    it.each<[when: string, answer: number | null, given: [unknown?], outcome: string[]]>([
      ['the member agrees', 2, [], signedOut],
      ['the member declines', 1, [], []],
      ['nobody is to be asked', 1, [false], signedOut],
      ['the device cannot ask', null, [], signedOut],
    ])('when %s', async (_, answer, given, outcome) => {
      if (answer) confirm(answer);
      await status.logout(...given);
      // The host's requests are put before the shell's operations whatever their order in time, so
      // this tells which steps happened, not which came first. The filter drops the loading of the
      // texts and the dialog itself.
      expect([...host.requests(), ...shell.operations()].filter((step) => signedOut.includes(step))).toEqual(outcome);
    });

    // The texts are awaited before the question, so the second call arrives while the first is
    // still under way and must join it.
    it('asks once, however often the button is tapped', async () => {
      confirm(2);
      await Promise.all([status.logout(), status.logout()]);
      expect(shell.operations()).toEqual(['navigator.notification.confirm', 'webvjump.executeLogout']);
    });

    it('tells the shell and forgets the member although the host fails, until the shell lets somebody in', async () => {
      host.refuses('logout.add', 500);
      await reports(true);
      await status.logout(true);
      expect(shell.operations()).toEqual(['webvjump.executeLogout']);
      expect(events).toEqual(['in', 'out']);
      TestBed.inject(SignInState).shellSignedIn();
      await settled();
      expect(events).toEqual(['in', 'out', 'in']);
    });

    // A 401 counts as success, because a session the host does not know needs no ending. After a
    // 503 it may still be open, so the mark stays.
    it.each([
      ['confirms it', () => host.answers('logout.add', {}), false],
      ['knows no such session', () => host.refuses('logout.add', 401), false],
      ['fails', () => host.refuses('logout.add', 503), true],
    ])('is sent again at the next start unless it is over: the host %s', async (_, given, isSentAgain) => {
      given();
      await reports(true);
      await status.logout(true);
      expect(pendingSignOut.isMarked()).toBe(isSentAgain);
    });

    it('asks the host nothing out of the session that it has failed to end, but what anybody may ask', async () => {
      host.refuses('logout.add', 503).answers('memberAccounts.get', 'hers').answers('bannerSetup.get', 'for all');
      await reports(true);
      await status.logout(true);
      const $sdkAdapter = TestBed.inject(SdkAdapter);
      await expect($sdkAdapter.callSDKGet('memberAccounts')).rejects.toMatchObject({ __status: 401 });
      // The 401 above is the adapter's own: it throws `SIGNED_OUT` before the SDK is called.
      expect(host.requests()).not.toContain('memberAccounts.get');
      expect(await $sdkAdapter.callSDKGet('bannerSetup')).toBe('for all');
    });

    it('takes no word of the bridge until the shell reports a sign-in, also where nobody was signed in', async () => {
      host.refuses('logout.add', 503);
      await reports(false);
      await TestBed.inject(SignInState).endSession();
      shell.offers('AppConfig', { getIsAuthenticated: () => 'true' });
      expect(status.isLoggedIn()).toBe(false);
      TestBed.inject(SignInState).shellSignedIn();
      expect(status.isLoggedIn()).toBe(true);
    });

    it('neither tells the shell nor confirms a later sign-out when its answer comes after the next sign-in', async () => {
      let answer!: (nothing: object) => void;
      host.answers('logout.add', new Promise((arrives) => (answer = arrives)));
      await reports(true);
      const first = status.logout(true);
      await settled();
      TestBed.inject(SignInState).shellSignedIn();
      // Set only now, when the first `logout.add` already waits for its held answer. This refusal
      // meets the second sign-out alone, whose mark the late success of the first must leave
      // standing.
      host.refuses('logout.add', 503);
      await TestBed.inject(SignInState).endSession();
      answer({});
      await first;
      // `logoutInPlace` asks after its wait whether somebody has come since; an `executeLogout`
      // now would throw out the new member.
      expect(shell.operations()).toEqual([]);
      expect(pendingSignOut.isMarked()).toBe(true);
    });

    it('is heard of once, though the host reports it too', async () => {
      await reports(true);
      await status.logout(true);
      await reports(false);
      expect(events).toEqual(['in', 'out']);
    });

    // Both sources of the texts fail, so `askToSignOut` returns before the dialog, although that
    // would have agreed.
    it('does nothing when there are no words to ask with', async () => {
      confirm(2);
      host.refuses('appProperties.get', 500);
      shipFiles(() => undefined);
      await status.logout();
      expect(shell.heard).toEqual([]);
      expect(host.requests()).toEqual(['appProperties.get']);
    });
  });

  describe("on the host's page", () => {
    const home = {
      feature: 'home',
      icon: 'icon-sm-home',
      path: '/home',
      serverPath: '/',
      featurePathType: 0,
      authenticate: false,
    };

    // From home the item's own feature gives way to home's and a missing `loginKey` becomes empty;
    // from elsewhere the shell is told to return to `currentView`, with the key where there is
    // one.
    it.each([
      { state: 'app.home', item: undefined, shown: home },
      { state: 'app.home', item: { feature: 'Alerts' }, shown: { ...home, loginKey: '' } },
      { state: 'app.alerts', item: undefined, shown: { feature: 'currentView' } },
      { state: 'app.alerts', item: { loginKey: '7' }, shown: { feature: 'currentView', loginKey: '7' } },
    ])('leads back to $shown.feature from $state with $item', async ({ state, item, shown }) => {
      currentState.set(state);
      window.add_deviceprint = () => 'version=1';
      await status.login(item);
      expect(shell.heard).toEqual([
        ['webvjump.executeLogin', { ...shown, devicePrint: 'version=1', loginUrl: expect.any(String) as string }, null],
      ]);
      expect(host.asked).toEqual([]);
      delete window.add_deviceprint;
    });

    // Not awaited, since `otherLogin` settles only after the sign-in that `reports(true)` brings
    // further down.
    it('for another member leads home after the sign-in', async () => {
      void status.otherLogin();
      await settled();
      expect(shell.heard).toMatchObject([
        ['webvjump.changeToServer', { serverPath: '/OnlineBanking/Logon/?selectOtherLogin' }, null],
      ]);
      await reports(true);
      expect(shell.operations()).toEqual(['webvjump.changeToServer', 'webvjump.changeToHome']);
    });
  });
});
