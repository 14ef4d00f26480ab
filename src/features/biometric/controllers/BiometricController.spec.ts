/*
 * Runs the biometric routes against a fake host and a fake shell, and checks the state reached,
 * the toggle, the requests sent and what the shell heard. The fake plugins read device at the
 * moment of each call, so a test can change their answers midway. open visits the screens as a
 * given member, openSetting goes past the agreement, typePac and switchOn lead through the PAC
 * screen, and done condenses the shell's log. Results come after promises and short delays, which
 * is why eventually repeats a check until it holds.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Rendered, rendered } from '@testing/rendered';
import { startNewSignInPeriod } from '@common/signInPeriod';
import { SdkLoginStatusService } from '@core/services/sdkLoginStatusService';
import { Navigation } from '@navigation/navigation';
import { NuvOutlet } from '@navigation/nuvOutlet';
import { provideNavigation } from '@navigation/provideNavigation';
import { NUV } from '@nuv';
import { FakeHost } from '@testing/fakeHost';
import { FakeShell, settled } from '@testing/fakeShell';
import { shipFiles } from '@testing/shippedFiles';
import { StateService } from '@uirouter/core';
import texts from '../data/biometric-text.json';
import { biometricStates } from '../nuv-Biometric';

/**
 * Serves twice, as the page that is rendered and as the component of the abstract app state.
 */
@Component({ selector: 'nuv-test-root', template: '<nuv-outlet />', imports: [NuvOutlet] })
class Root {}

/** The record for the member "abc". */
const ACCEPTED = '96354_brindle';
const HOST_SETTINGS = 'changeToServer /OnlineBanking/Settings';
/**
 * The 5000 is the longest wait in milliseconds; a check that stops throwing earlier ends it at
 * once.
 */
const eventually = <T>(check: () => T): Promise<T> => vi.waitFor(check, 5000);

/** The page's bus keeps the first listener for good. */
let shellShowsAgain: (() => void) | undefined;

describe('the biometric screens', () => {
  let host: FakeHost;
  let shell: FakeShell;
  let app: Rendered<Root>;
  /** How the device answers: whether it has fingerprints, whether its keychain takes a secret, and which button the member taps in a pop-up. */
  let device: { fingerprints: number; keychain: number; tapped: number };

  beforeEach(async () => {
    // An acceptance stored by an earlier test would let the next one skip the agreement.
    localStorage.clear();
    // The controller takes 0 as success from both the fingerprint check and the keychain. Buttons
    // count from 1, so 2 is the "yes" of a pop-up that offers no and yes.
    device = { fingerprints: 0, keychain: 0, tapped: 2 };
    shell = new FakeShell({ platform: 'iOS' })
      .offers('webvjump')
      .offers('navigator.notification', {
        confirm: (_message: string, answer: (button: number) => void) => answer(device.tapped),
      })
      .offers('BiometricsAuthentication', {
        checkTouchID: (answer: (code: number) => void) => answer(device.fingerprints),
        saveSecret: (_account: string, _secret: string, answer: (code: number) => void) => answer(device.keychain),
        deleteSecret: () => undefined,
      });
    // The variable is declared outside describe and set with ??=, so the callback registered first
    // stays available to later tests.
    NUV.addOnViewLoadedListener = (_name, _view, callback) => void (shellShowsAgain ??= callback);
    host = new FakeHost()
      .answers('appProperties.get', { keyValue: { ...texts, 'BiometricLoginAgreement.Text': 'Be careful' } })
      .answers('loginStatus.get', { authenticated: true })
      .answers('touchID.add', { loginKey: 'key', encryptedPac1: 'enciphered' })
      .answers('touchID.update', { loginKey: 'key' })
      .answers('logout.add', {});
    TestBed.configureTestingModule({
      providers: [
        host.provider,
        provideNavigation(() => [
          { name: 'app', url: '/app', abstract: true, loadComponent: () => Promise.resolve(Root) },
          { name: 'app.home', url: '/home' },
          ...biometricStates,
        ]),
      ],
    });
    app = await rendered(Root);
    // Angular creates a service when it is first injected; this makes sure that it exists before
    // signedIn emits.
    TestBed.inject(SdkLoginStatusService);
    host.signedIn.next(true);
  });
  // A dialog left in the document would still be there for the next test, and one of them reads
  // the text of the whole body.
  afterEach(() => document.querySelectorAll('dialog').forEach((dialog) => dialog.remove()));

  const state = (): string => TestBed.inject(Navigation).currentState().replace('app.', '');
  const isOn = (): boolean => app.find<HTMLInputElement>('[role=switch]').checked;
  // Gives the query of each request of that name in order, so the length also tells how often the
  // host was asked.
  const asked = (request: string): unknown[] =>
    host.asked.filter(([name]) => name === request).map(([, params]) => (params as { query: unknown }).query);

  /** What the member saw of the device, and what its keychain was told. */
  function done(): string[] {
    // A confirm becomes its message, changeToServer its name and path, and a name with Secret or
    // Logout is joined with its string arguments; other calls vanish as empty arrays. The call
    // saveSecret('key', 'enciphered', callback) thus reads "saveSecret key enciphered".
    return shell.heard.flatMap(([operation, ...given]) => {
      const name = operation.split('.').at(-1) ?? '';
      if (name === 'confirm') return [String(given[0])];
      if (name === 'changeToServer') return [`${name} ${(given[0] as { serverPath: string }).serverPath}`];
      return /Secret|Logout/.test(name)
        ? [[name, ...given.filter((value) => typeof value === 'string')].join(' ')]
        : [];
    });
  }

  async function open(isBiometricLoginEnabled: boolean, nickname = 'abc'): Promise<void> {
    host.answers('biometricSettings.get', { isBiometricLoginEnabled, nickname });
    // Going home first leaves the biometric screens, so the next step constructs the controller
    // anew and the host is asked again.
    await go('app.home');
    await go('app.biometric');
  }

  async function openSetting(isBiometricLoginEnabled: boolean): Promise<void> {
    // Has to be stored before the screen opens, since the controller looks for it when the
    // settings arrive.
    localStorage.setItem(ACCEPTED, 'true');
    await open(isBiometricLoginEnabled);
    await eventually(() => expect([state(), isOn()]).toEqual(['biometric.setting', isBiometricLoginEnabled]));
  }

  async function go(to: string): Promise<void> {
    await TestBed.inject(StateService).go(to);
    await app.fixture.whenStable();
  }

  async function typePac(): Promise<void> {
    await app.tap('[role=switch]');
    // The field appears only after the pop-up has been agreed to and the state has changed.
    const field = await eventually(() => app.find<HTMLInputElement>('#pac'));
    field.value = '1234';
    // Setting a value from code fires no input event, so the form would not notice the PAC without
    // this.
    field.dispatchEvent(new Event('input'));
    await app.fixture.whenStable();
  }

  async function switchOn(): Promise<void> {
    await typePac();
    await app.tap('button');
  }

  // Three visits: "abc" accepts and the record is stored, "abc" comes back and reaches the setting
  // unasked, and "Anna", whose name gives another key, is asked afresh.
  it('asks each member once a credit union to accept the agreement', async () => {
    await open(false);
    await eventually(() => expect(app.texts('footer button')).toEqual(['Decline', 'Accept']));
    await app.tap('footer button:last-child');
    await eventually(() => expect([state(), localStorage.getItem(ACCEPTED)]).toEqual(['biometric.setting', 'true']));

    await open(false);
    await eventually(() => expect(state()).toBe('biometric.setting'));

    await open(false, 'Anna');
    await eventually(() => expect(app.texts('footer button')).toHaveLength(2));
    await app.tap('footer button:first-child');
    await eventually(() => expect(done()).toEqual([HOST_SETTINGS]));
  });

  it('opens nothing before the agreement, whichever way leads there', async () => {
    host.answers('biometricSettings.get', { isBiometricLoginEnabled: false, nickname: 'abc' });
    await go('app.home');
    await go('app.biometric.setting');
    await eventually(() => expect(app.texts('footer button')).toEqual(['Decline', 'Accept']));
    await go('app.biometric.pac');
    await eventually(() => expect(state()).toBe('biometric.agreement'));
    // The agreement replaces the entry in the history instead of adding one, so a single step back
    // passes the biometric screens and reaches home.
    await TestBed.inject(Navigation).goBack();
    expect(state()).toBe('home');
  });

  it('takes an acceptance of an agreement that has no text', async () => {
    host.answers('appProperties.get', { keyValue: texts });
    await open(false);
    await eventually(() => expect(app.texts('.content, button:enabled')).toEqual(['', 'Decline', 'Accept']));
  });

  it('lets nobody accept an agreement that did not come, and asks for it again', async () => {
    // The host refuses its properties here, so the button labels have to come from the shipped
    // texts.
    shipFiles(() => texts);
    host.refuses('appProperties.get', 503);
    await open(false);
    await eventually(() => expect(app.texts('button:enabled')).toEqual(['Try again', 'Decline']));
    host.answers('appProperties.get', { keyValue: { 'BiometricLoginAgreement.Text': 'Be careful' } });
    await app.tap('.content button');
    await eventually(() => expect(app.texts('.card, button:enabled')).toEqual(['Be careful', 'Decline', 'Accept']));
  });

  it('forgets a typed PAC when the member goes back', async () => {
    await openSetting(false);
    await typePac();
    await TestBed.inject(Navigation).goBack();
    await eventually(() => expect(state()).toBe('biometric.setting'));
    await go('app.biometric.pac');
    expect(app.find<HTMLInputElement>('#pac').value).toBe('');
  });

  it('sends no PAC unless the host knows the member at that moment', async () => {
    await openSetting(false);
    // Set only after the setting is open, so that the check made when the PAC is about to be sent
    // is the one that fails.
    host.answers('loginStatus.get', { authenticated: false });
    await switchOn();
    await eventually(() => expect(document.body.textContent).toContain('Your session has ended'));
    expect(asked('touchID.add')).toEqual([]);
  });

  it('leaves the PAC to the judgement of a host that cannot say who is signed in', async () => {
    await openSetting(false);
    // Unlike authenticated: false, a 404 does not say that the member is signed out, so the PAC
    // still goes to the host.
    host.refuses('loginStatus.get', 404);
    await switchOn();
    await eventually(() => expect([state(), isOn()]).toEqual(['biometric.setting', true]));
  });

  it('sends the PAC to no such host once somebody else has signed in', async () => {
    await openSetting(false);
    // Holds the status answer back so that a new sign-in period begins between the tap and the
    // answer. The unreadable answer, which would otherwise let the PAC through, must not do so
    // then.
    const answer = host.answersLater('loginStatus.get');
    await switchOn();
    startNewSignInPeriod();
    answer('nonsense');
    await settled();
    expect(asked('touchID.add')).toEqual([]);
  });

  it('keeps the agreement back from a member without a name', async () => {
    // With an empty nickname, take stores the setting but returns before it decides whether the
    // agreement is due, so no agreement can be shown.
    await open(false, '');
    // loadSettings calls transitionEnd once the answer is in; without this wait the checks below
    // could pass merely because nothing had arrived.
    await eventually(() => expect(shell.operations()).toContain('webvjump.transitionEnd'));
    await app.fixture.whenStable();
    expect([app.texts('h2'), app.texts('button')]).toEqual([['Loading ...'], []]);
  });

  it('leads back to the host when it does not say how the setting stands', async () => {
    // An answer without isBiometricLoginEnabled is treated like a failed request: the default
    // error, then the host's settings page.
    host.answers('biometricSettings.get', {});
    await go('app.biometric');
    await eventually(() => expect(done()).toEqual([texts['popup.defaultError.message'], HOST_SETTINGS]));
  });

  it('shows that the PAC is being saved, and keeps no key from an answer without one', async () => {
    const answer = host.answersLater('touchID.add');
    await openSetting(false);
    await switchOn();
    expect(app.texts('button [role=status]')).toHaveLength(1);
    answer({});
    // slice(1) drops the pop-up that confirmed switching on. That no saveSecret follows shows that
    // nothing reached the keychain.
    await eventually(() => expect(done().slice(1)).toEqual([texts['popup.defaultError.message'], HOST_SETTINGS]));
  });

  it('switches on with the PAC, which the device gets enciphered', async () => {
    await openSetting(false);
    await switchOn();
    await eventually(() => expect([state(), isOn()]).toEqual(['biometric.setting', true]));
    expect(asked('touchID.add')).toEqual([{ pac: '1234', deviceId: 'device-1' }]);
    expect(done()).toEqual([texts['popup.confirm.message'], 'saveSecret key enciphered']);
  });

  it('switches off, and the device forgets the PAC', async () => {
    await openSetting(true);
    await app.tap('[role=switch]');
    // The order matters: the secret is deleted before the pop-up reports it.
    await eventually(() => expect(done()).toEqual(['deleteSecret key', texts['popup.delete.message']]));
    expect([isOn(), asked('touchID.update')]).toEqual([false, [{ deviceId: 'device-1' }]]);
  });

  // The boolean is the setting before the tap, and the toggle has to end there again. The
  // controller compares the device's code with 0 alone, so -7 serves as well as another code
  // would.
  it.each<[string, boolean, () => void, string[]]>([
    ['the device has no fingerprints', false, () => (device.fingerprints = -7), [texts['popup.error.message']]],
    ['the device has none any more', true, () => (device.fingerprints = -7), [texts['popup.error.message']]],
    ['the member thinks better of it', false, () => (device.tapped = 1), [texts['popup.confirm.message']]],
    [
      'the host does not switch off',
      true,
      () => host.refuses('touchID.update', 500),
      [texts['popup.defaultError.message'], HOST_SETTINGS],
    ],
  ])('turns the toggle back when %s', async (_, wasOn, happens, saw) => {
    await openSetting(wasOn);
    happens();
    await app.tap('[role=switch]');
    await eventually(() => expect([done(), isOn()]).toEqual([saw, wasOn]));
    expect(asked('touchID.add')).toEqual([]);
  });

  it('turns the toggle back to what the host accepted last, not to what it said at first', async () => {
    await openSetting(false);
    await switchOn();
    await eventually(() => expect(isOn()).toBe(true));
    // It has turned back once already, for the time until the PAC was accepted, and takes a tap only after that.
    await new Promise((later) => setTimeout(later, 120));
    // The tap moves the toggle to off at once, and after 100 ms turnBack sets it to hostSetting.
    // That is true since the PAC was accepted, although the host said false when the screen
    // opened.
    device.fingerprints = -7;
    await app.tap('[role=switch]');
    expect(isOn()).toBe(false);
    await eventually(() => expect(isOn()).toBe(true));

    // This time switching off succeeds and hostSetting becomes false, so the same failing tap now
    // ends at off.
    device.fingerprints = 0;
    await app.tap('[role=switch]');
    await eventually(() => expect(done()).toContain('deleteSecret key'));
    device.fingerprints = -7;
    await app.tap('[role=switch]');
    expect(isOn()).toBe(true);
    await eventually(() => expect(isOn()).toBe(false));
  });

  // Each row gives the mishap, the state in which the member ends up and what done lists after the
  // confirming pop-up. The controller handles 430 and 433 by themselves; a status of 500 and a
  // keychain code other than 0 both end in the default error and the host's settings page.
  it.each<[string, () => void, string, string[]]>([
    ['a wrong PAC', () => host.refuses('touchID.add', 430), 'biometric.pac', []],
    [
      'the third wrong PAC',
      () => host.refuses('touchID.add', 433),
      'home',
      [texts['popup.pacError.message'], 'executeLogout'],
    ],
    [
      'a failing host',
      () => host.refuses('touchID.add', 500),
      'biometric.pac',
      [texts['popup.defaultError.message'], HOST_SETTINGS],
    ],
    [
      'a keychain that takes nothing',
      () => (device.keychain = -1),
      'biometric.pac',
      ['saveSecret key enciphered', texts['popup.defaultError.message'], HOST_SETTINGS],
    ],
  ])('answers %s, and empties the field', async (_, happens, where, saw) => {
    await openSetting(false);
    happens();
    await switchOn();
    await eventually(() => expect([state(), done().slice(1)]).toEqual([where, saw]));
    // After the third wrong PAC the member is at home, where there is no field to look at.
    if (where === 'home') return;
    expect([app.find<HTMLInputElement>('#pac').value, app.find<HTMLButtonElement>('button').disabled]).toEqual([
      '',
      true,
    ]);
    // An empty saw marks the wrong PAC, which the screen itself reports. Failures told in a pop-up
    // leave no alert beside the field.
    expect(app.texts('[role=alert]')).toEqual(saw.length ? [] : [texts['pac.error.message']]);
  });

  it('asks the host again when the shell shows the screen again, whichever instance of it is on view', async () => {
    await openSetting(false);
    // The second opening leaves an earlier instance behind, so the reload has to reach the one on
    // view. The three requests are one for each opening and one for the reload.
    await openSetting(false);
    host.answers('biometricSettings.get', { isBiometricLoginEnabled: true, nickname: 'abc' });
    shellShowsAgain?.();
    await eventually(() => expect(isOn()).toBe(true));
    expect(asked('biometricSettings.get')).toHaveLength(3);
  });

  it('takes no answer that was under way while the member switched', async () => {
    await openSetting(true);
    let answer: (settings: unknown) => void = () => undefined;
    host.answers('biometricSettings.get', () => new Promise((later) => (answer = later)));
    shellShowsAgain?.();
    // The second request starts 300 ms after the shell's signal. The tap has to wait for it,
    // because the request must note the setting as it was before the switch.
    await eventually(() => expect(asked('biometricSettings.get')).toHaveLength(2));
    await app.tap('[role=switch]');
    await eventually(() => expect(done()).toContain('deleteSecret key'));
    // The request noted true when it began, and hostSetting has been false since the switch. The
    // two differ, so loadSettings drops this answer; otherwise the toggle would jump back to on.
    answer({ isBiometricLoginEnabled: true, nickname: 'abc' });
    await settled();
    expect(isOn()).toBe(false);
  });

  it('asks anew when the answer belongs to a sign-in that has ended, and takes none once the member has left', async () => {
    // With the acceptance stored, an answer that is taken leads on to the setting. Still being at
    // the agreement later therefore shows that the first answer was not used.
    localStorage.setItem(ACCEPTED, 'true');
    const answers: ((settings: unknown) => void)[] = [];
    host.answers('biometricSettings.get', () => new Promise((answer) => answers.push(answer)));
    await go('app.biometric');
    startNewSignInPeriod();
    answers[0]({ isBiometricLoginEnabled: true, nickname: 'abc' });
    // The answer from the ended period sets off a second request instead of being applied.
    await eventually(() => expect(answers).toHaveLength(2));
    expect(state()).toBe('biometric.agreement');

    await go('app.home');
    // If this late answer were taken, it would pull the member from home back to the setting.
    answers[1]({ isBiometricLoginEnabled: true, nickname: 'abc' });
    await settled();
    expect(state()).toBe('home');
  });
});
