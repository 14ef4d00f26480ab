/*
 * Tests the biometric sign-in through SdkLoginStatusService, from the keychain plugin to the host
 * and back to the shell. A fake shell and a fake host answer each step, and the shell's record of
 * operations, into which the login and logout events are also written, shows how far an attempt
 * came and in what order. An attempt that succeeds ends in loginComplete, one that fails in
 * executeLogin, the host's own page. A test changes the host's answers or the device first, then
 * calls start, then lets fake time pass. What is renewed or cleaned up later is set off by the
 * host's signedIn stream.
 */
import { TestBed } from '@angular/core/testing';
import { endSignIn } from '@common/signInPeriod';
import { Navigation } from '@navigation/navigation';
import { NUV } from '@nuv';
import { FakeHost } from '@testing/fakeHost';
import { FakeShell } from '@testing/fakeShell';
import { shipFiles } from '@testing/shippedFiles';
import { SdkLoginStatusService } from './sdkLoginStatusService';

interface Device {
  platform?: string;
  /**
   * Makes the plugin answer 'NO' to isBiometricLoginEnabled, upon which checkSupport breaks off.
   */
  newInstallation?: boolean;
  /**
   * What checkTouchID answers; checkSupport goes on with 0 alone.
   */
  touchID?: number;
  /** What the keychain gives: the enciphered PAC or a code. */
  secret?: string | number;
  /**
   * What saveSecret answers. With anything but 0, save throws the code and the entry counts as not
   * stored.
   */
  saved?: number;
}

describe('signing in with a fingerprint or the face', () => {
  let host: FakeHost;
  let shell: FakeShell;
  let status: SdkLoginStatusService;

  beforeEach(() => {
    vi.useFakeTimers();
    // The OAuth clean-up keeps its progress here, so a setting left as completed by one test would
    // let the next skip the clean-up.
    localStorage.clear();
    shipFiles(() => ({}));
    host = new FakeHost()
      .answers('biometricSettings.get', { isSupportedByCU: true, isBiometricLoginEnabled: true, loginKey: 'key-1' })
      .answers('biometricLogin.add', { loginKey: 'key-1', encryptedPac1: '' })
      .answers('biometricUpdatePac.update', { loginKey: 'key-2', encryptedPac1: 'renewed' })
      .answers('touchID.update', { loginKey: 'old-key' })
      .answers('logout.add', {})
      .answers('appProperties.get', {
        keyValue: {
          'biometric.login.error.message': 'No match',
          'biometric.touchid.updated.message': 'Fingerprints have changed',
        },
      });
  });
  afterEach(() => vi.useRealTimers());

  async function start(
    { platform = 'iOS', newInstallation = false, touchID = 0, secret = 'pac', saved = 0 }: Device = {},
    isOAuthEnabled?: string,
  ) {
    const answer =
      <T>(value: T) =>
      (...given: unknown[]) =>
        (given.at(-1) as (value: T) => void)(value);
    // The plugin's callback comes last, after arguments such as the login key, so answer calls
    // whatever was given last, and does so at once.
    shell = new FakeShell({ platform }, { isOAuthEnabled })
      .offers('webvjump')
      .offers('AppConfig', { syncCookieFromNSHTTPCookieStorage: () => undefined, createSession: () => undefined })
      .offers('navigator.notification', { alert: (_: string, closed: () => void) => closed() })
      .offers('BiometricsAuthentication', {
        isBiometricLoginEnabled: answer(newInstallation ? 'NO' : 'YES'),
        checkTouchID: answer(touchID),
        readSecret: answer(secret),
        saveSecret: answer(saved),
        deleteSecret: () => undefined,
      });
    // Recorded among the shell's operations, so that one list shows whether an event came before
    // or after a step such as saveSecret.
    NUV.fireLoginEvent = () => shell.heard.push(['fireLoginEvent']);
    NUV.fireLogoutEvent = () => shell.heard.push(['fireLogoutEvent']);
    TestBed.configureTestingModule({
      providers: [host.provider, { provide: Navigation, useValue: { currentState: () => 'app.alerts' } }],
    });
    status = TestBed.inject(SdkLoginStatusService);
    await later(0);
  }

  const later = (ms: number) => vi.advanceTimersByTimeAsync(ms);
  const heard = () =>
    shell
      .operations()
      .map((operation) => operation.replace(/^(webvjump|AppConfig|BiometricsAuthentication|navigator)\./, ''));

  const saved = () =>
    shell.heard
      .filter(([operation]) => operation.endsWith('saveSecret'))
      .map(([, loginKey, secret]) => [loginKey, secret]);

  /** One attempt from its first to its last step. */
  async function signIn() {
    // Not awaited, since an attempt may wait for a timer that runs only when the clock is
    // advanced. The 5 s outlast the 700 ms before a dialog but not the 20 s given to the host.
    void status.biometricLogin({ feature: 'Alerts', loginKey: 'key-1' });
    await later(5000);
  }

  async function hostSaysSignedIn() {
    // False comes first so that the true after it is a new sign-in, even when the host has said
    // true before.
    host.signedIn.next(false);
    host.signedIn.next(true);
    await later(0);
  }

  it('takes the PAC from the keychain to the host, and the session from there to the shell', async () => {
    await start();
    await signIn();
    expect(host.asked).toEqual([
      ['biometricSettings.get', { query: { deviceId: 'device-1', loginKey: 'key-1' } }],
      ['biometricLogin.add', { query: { deviceId: 'device-1', loginKey: 'key-1', encryptedPac1: 'pac' } }],
    ]);
    // The shell has its cookie and its session before fireLoginEvent tells anybody of the sign-in.
    expect(heard()).toEqual([
      'isBiometricLoginEnabled',
      'checkTouchID',
      'readSecret',
      'syncCookieFromNSHTTPCookieStorage',
      'createSession',
      'fireLoginEvent',
      'loginComplete',
    ]);
    expect(shell.heard.at(-1)?.[1]).toEqual({ feature: 'Alerts', loginKey: 'key-1', biometricLogin: true });
  });

  it('stores a changed key before anybody hears of the sign-in', async () => {
    host.answers('biometricLogin.add', { loginKey: 'key-9', encryptedPac1: 'changed' });
    await start();
    await signIn();
    expect(heard().slice(-4)).toEqual(['createSession', 'saveSecret', 'fireLoginEvent', 'loginComplete']);
    // The host's key-9 takes the place of key-1, because keepNewKey spreads the answer over the
    // key the attempt began with.
    expect(saved()).toEqual([['key-9', 'changed']]);
  });

  it.each<[when: string, device: Device, settings: object, lastStep: string]>([
    ['on Android', { platform: 'Android' }, {}, ''],
    ['when the credit union does not offer it', {}, { isSupportedByCU: false }, ''],
    ['when the member has it off', {}, { isBiometricLoginEnabled: 'true' }, ''],
    ['after a new installation', { newInstallation: true }, {}, 'isBiometricLoginEnabled'],
    ['when no fingers are enrolled', { touchID: -7 }, {}, 'checkTouchID'],
    ['when the keychain gives nothing', { secret: -1 }, {}, 'readSecret'],
    ['when it gives its code as text', { secret: '-34018' }, {}, 'readSecret'],
    ['when it writes out that there is none', { secret: '(null)' }, {}, 'readSecret'],
    ['when a changed key cannot be stored', { saved: 5 }, {}, 'saveSecret'],
  ])("gives way to the host's page %s", async (_, device, settings, lastStep) => {
    host.answers('biometricSettings.get', {
      isSupportedByCU: true,
      isBiometricLoginEnabled: true,
      loginKey: 'key-1',
      ...settings,
    });
    // Only an answer that carries a PAC leads to saveSecret, so the case of the failing store
    // needs one.
    if (device.saved) host.answers('biometricLogin.add', { loginKey: 'key-9', encryptedPac1: 'changed' });
    await start(device);
    await signIn();
    // The last two steps show both where the attempt broke off and that the host's page followed
    // directly.
    expect(heard().slice(-2).join()).toBe([lastStep, 'executeLogin'].filter(Boolean).join());
    if (device.platform) expect(host.asked).toEqual([]);
  });

  it.each([
    [-25293, 'No match', 0],
    ['-25293', 'No match', 0],
    [-25300, 'Fingerprints have changed', 1],
  ])('says what is wrong when the keychain answers %j', async (secret, message, renewals) => {
    await start({ secret });
    void status.biometricLogin();
    // One millisecond short of DIALOG_DELAY_MS the keychain's answer is still the last step; at
    // 700 ms the message comes.
    await later(699);
    expect(heard().at(-1)).toBe('readSecret');
    await later(1);
    expect(heard().slice(-2)).toEqual(['notification.alert', 'executeLogin']);
    expect(shell.heard.at(-2)?.[1]).toBe(message);
    // The second sign-in shows that a renewal is done once: when the new PAC is stored, renewPac
    // clears both flags that ask for it. After -25293 neither flag was set.
    await hostSaysSignedIn();
    await hostSaysSignedIn();
    expect(host.requests().filter((request) => request === 'biometricUpdatePac.update')).toHaveLength(renewals);
  });

  it.each([
    [401, 1],
    [500, 1],
    [431, 0],
  ])('after the refusal %d renews the stored PAC %d times', async (refusal, renewals) => {
    host.refuses('biometricLogin.add', refusal);
    await start();
    await signIn();
    expect(heard().at(-1)).toBe('executeLogin');
    await hostSaysSignedIn();
    await hostSaysSignedIn();
    expect(saved()).toEqual(Array(renewals).fill(['key-2', 'renewed']));
  });

  it('tries again to renew a PAC that could not be stored', async () => {
    host.refuses('biometricLogin.add', 401);
    await start({ saved: 5 });
    await signIn();
    await hostSaysSignedIn();
    await hostSaysSignedIn();
    // The code 5 makes save throw before the flags are cleared, and upkeep swallows the failure,
    // so the second sign-in renews once more.
    expect(saved()).toHaveLength(2);
  });

  it('stores no renewed PAC of a member who has signed out meanwhile', async () => {
    host.refuses('biometricLogin.add', 401);
    const renew = host.answersLater('biometricUpdatePac.update');
    await start();
    await signIn();
    await hostSaysSignedIn();
    // The sign-out comes before the answer, so signInTest no longer holds in renewPac and it
    // returns without saving.
    host.signedIn.next(false);
    renew({ loginKey: 'key-2', encryptedPac1: 'renewed' });
    await later(0);
    expect(saved()).toEqual([]);
  });

  it('keeps a second attempt out while the first one runs', async () => {
    await start({ secret: -25293 });
    void status.biometricLogin();
    await later(100);
    // The first attempt is still in its 700 ms before the dialog. This one can be awaited with the
    // clock standing still, so it returns without waiting for the first, and without opening the
    // host's page.
    await status.biometricLogin();
    expect(heard()).not.toContain('executeLogin');
    await later(600);
    expect(heard().filter((step) => step === 'executeLogin')).toHaveLength(1);
  });

  it("gives way to the host's page when the host stays silent, and keeps only the key of what it sends later", async () => {
    const answer = host.answersLater('biometricLogin.add');
    await start();
    await signIn();
    // With the 5 s of signIn this makes 19,999 ms, the last moment within HOST_WAIT_MS; the next
    // millisecond gives up.
    await later(14_999);
    expect([heard().at(-1), status.getBioLoginRunning()]).toEqual(['readSecret', true]);
    await later(1);
    expect([heard().at(-1), status.getBioLoginRunning()]).toEqual(['executeLogin', false]);
    answer({ loginKey: 'key-9', encryptedPac1: 'changed' });
    await later(0);
    expect(saved()).toEqual([['key-9', 'changed']]);
    // The host has begun a session that nobody here uses, hence the logout event. The key is
    // stored all the same, as the host may have replaced the old one.
    expect(heard().slice(-2)).toEqual(['fireLogoutEvent', 'saveSecret']);
  });

  it('ends with the sign-in that has ended under its message', async () => {
    await start({ secret: -25293 });
    // Takes the place of the alert that closes at once, so the message stays open and the attempt
    // hangs on it, with the busy cover still up.
    shell.offers('navigator.notification');
    void status.biometricLogin();
    await later(700);
    expect(document.querySelector('dialog.busy')).not.toBeNull();
    endSignIn();
    await later(0);
    expect([heard().at(-1), document.querySelector('dialog.busy')]).toEqual(['executeLogin', null]);
  });

  it.each(['isBiometricLoginEnabled', 'checkTouchID', 'readSecret'] as const)(
    "gives way to the host's page when the plugin leaves %s open",
    async (question) => {
      await start();
      // The plugin takes the question and never calls back. The spy must come after start, which
      // puts the plugin in place.
      vi.spyOn(window.BiometricsAuthentication!, question).mockReturnValue();
      await signIn();
      expect(document.querySelector('dialog.busy')).not.toBeNull();
      await later(60_000);
      expect([heard().at(-1), document.querySelector('dialog.busy')]).toEqual(['executeLogin', null]);
    },
  );

  it('signs out at the host again when a launch could not keep the new key', async () => {
    host.answers('biometricLogin.add', { loginKey: 'key-9', encryptedPac1: 'changed' });
    await start({ saved: 5 });
    // The shell reports a session as soon as the host has been asked to sign in. Storing the key
    // then fails, so a session exists that the launch must not keep.
    shell.offers('AppConfig', { getIsAuthenticated: () => String(host.requests().includes('biometricLogin.add')) });
    await expect(status.checkAuthorization({ authenticate: true })).rejects.toEqual({ authenticated: false });
    expect(host.requests().at(-1)).toBe('logout.add');
  });

  it('with OAuth waits until the device has been cleaned up once', async () => {
    await start({}, 'true');
    await signIn();
    // mayBeAttempted only notes that a clean-up is required and says no, so neither the plugin nor
    // the host's biometric calls are reached.
    expect(heard()).toEqual(['executeLogin']);
    await hostSaysSignedIn();
    expect(shell.heard.at(-1)).toEqual(['BiometricsAuthentication.deleteSecret', 'old-key']);
    await signIn();
    expect(heard().at(-1)).toBe('loginComplete');
    await hostSaysSignedIn();
    // cleanUp has set the setting to completed, so this later sign-in asks for no second removal.
    expect(host.requests().filter((request) => request === 'touchID.update')).toHaveLength(1);
  });
});
