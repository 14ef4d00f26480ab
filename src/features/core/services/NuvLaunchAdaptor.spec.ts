import { TestBed } from '@angular/core/testing';
import { Navigation } from '@navigation/navigation';
import { MapBridge, NUV, VIEW_TYPES } from '@nuv';
import { FakeHost } from '@testing/fakeHost';
import { FakeShell, settled } from '@testing/fakeShell';
import { shipFiles } from '@testing/shippedFiles';
import { StateService } from '@uirouter/core';
import { onTestFinished } from 'vitest';
import { LaunchItem } from '../launchItem';
import { NuvLaunchAdaptor } from './NuvLaunchAdaptor';
import { SdkLoginStatusService } from './sdkLoginStatusService';
import { TAP_FLOW, TapFlow } from './tapFlow';

type Plugin = Record<string, unknown>;

describe('a launch', () => {
  let shell: FakeShell;
  let went: string[];
  let onView: string;
  let adaptor: NuvLaunchAdaptor;

  /** The app inside a shell of the platform, with the member signed in or not. */
  async function start(
    platform: string,
    { signedIn = true, version = '9', tap }: { signedIn?: boolean; version?: string; tap?: Partial<TapFlow> } = {},
  ) {
    went = [];
    onView = 'app.home';
    shell = new FakeShell({ platform, platformVersion: version }).offers('webvjump');
    shell.offers('AppConfig', { getIsAuthenticated: () => String(signedIn), isNetworkAvailable: () => 'false' });
    NUV.AppConfig = { ...NUV.AppConfig, LOGIN_URL: '/Logon?localPath=', TESTPARAMS: '&debug=true' };
    NUV.ZqMap = { startFindBranch: () => went.push('branch finder') } as unknown as MapBridge;
    TestBed.configureTestingModule({
      providers: [
        new FakeHost().provider,
        {
          provide: Navigation,
          useValue: {
            currentState: () => onView,
            stayTest: () => {
              const from = onView;
              return () => onView === from;
            },
            nextWithoutAnimation: () => went.push('still'),
            noScreenComes: { next: () => went.push('no screen') },
          },
        },
        { provide: StateService, useValue: { go: (state: string) => went.push(state) } },
        { provide: TAP_FLOW, useValue: () => Promise.resolve(tap) },
      ],
    });
    adaptor = TestBed.inject(NuvLaunchAdaptor);
    await settled();
  }

  async function launch(item: LaunchItem): Promise<unknown[][]> {
    adaptor.launchNuvView(item);
    await settled();
    return shell.heard
      .filter(([operation]) => !operation.startsWith('AppConfig'))
      .map(([operation, given]) => [operation.replace('webvjump.', ''), given]);
  }

  const page: LaunchItem = { feature: 'Page', path: 'alerts', serverPath: '/Page', authenticate: true };

  it.each<[type: number | undefined, operation: string]>([
    [VIEW_TYPES.VIEW_HOME, 'changeToHome'],
    [VIEW_TYPES.VIEW_LOCAL, 'changeToLocal'],
    [VIEW_TYPES.VIEW_SERVER, 'changeToServer'],
    [VIEW_TYPES.VIEW_DEPOSIT, 'changeToSection'],
    [VIEW_TYPES.VIEW_EXTERNAL_BROWSER, 'openExternalBrowser'],
    [VIEW_TYPES.VIEW_MAKE_APPOINTMENT, 'changeToHome'],
    [9, 'changeToHome'],
    [undefined, 'changeToHome'],
  ])('of type %s asks the shell to %s', async (featurePathType, operation) => {
    await start('Android');
    const item = { ...page, featurePathType };
    expect(await launch(item)).toEqual([[operation, item]]);
  });

  it('of the screen on view waits for no other', async () => {
    await start('Android');
    history.replaceState(null, '', '#/app/alerts');
    await launch({ ...page, path: 'voting', featurePathType: VIEW_TYPES.VIEW_LOCAL });
    expect(went).toEqual([]);
    await launch({ ...page, featurePathType: VIEW_TYPES.VIEW_LOCAL });
    expect(went).toEqual(['no screen']);
  });

  it('of a disabled item shows nothing, and one of the branch finder leaves the rest to the map', async () => {
    await start('Android');
    await launch({ ...page, featurePathType: VIEW_TYPES.VIEW_DISABLED });
    expect(await launch({ ...page, featurePathType: VIEW_TYPES.VIEW_FINDBRANCH })).toEqual([]);
    expect(went).toEqual(['branch finder']);
  });

  describe('of an outside page', () => {
    const outside = {
      ...page,
      featurePathType: VIEW_TYPES.LAUNCH_EXTERNAL_PAGE,
      serverPath: 'https://partner.example/offer',
    };

    it('gives the device browser the address alone', async () => {
      await start('Android');
      expect(await launch(outside)).toEqual([
        ['openExternalBrowser', { serverPath: outside.serverPath, isExternalUrl: true }],
      ]);
    });

    it('opens a window on iOS', async () => {
      const open = vi.spyOn(window, 'open').mockReturnValue(null);
      await start('iOS');
      expect(await launch(outside)).toEqual([]);
      expect(open).toHaveBeenCalledWith(outside.serverPath, '_blank', 'noopener');
    });

    it('runs no script that the address brings', async () => {
      await start('Android');
      expect(await launch({ ...outside, serverPath: 'javascript:alert(1)' })).toEqual([]);
    });
  });

  it('of a host page outside the app uses the in-app browser on iOS', async () => {
    await start('iOS');
    shell.offers('browser');
    expect(await launch({ ...page, featurePathType: VIEW_TYPES.VIEW_EXTERNAL_BROWSER })).toEqual([
      ['browser.show', 'https://host.example/Page'],
    ]);
  });

  describe('that needs a sign-in', () => {
    it('leads to the host page for it, and from there to the item', async () => {
      await start('Android', { signedIn: false });
      shell.offers('add_deviceprint');
      window.add_deviceprint = () => 'version=1';
      const [[operation, item]] = await launch({ ...page, featurePathType: VIEW_TYPES.VIEW_LOCAL });
      expect(operation).toBe('executeLogin');
      expect(item).toMatchObject({
        path: 'alerts',
        devicePrint: 'version=1',
        loginUrl: 'https://host.example/Logon?localPath=alerts&debug=true',
      });
    });

    it('keeps another launch out until it is decided', async () => {
      await start('Android');
      adaptor.launchNuvView({ ...page, featurePathType: VIEW_TYPES.VIEW_LOCAL });
      expect(await launch({ ...page, featurePathType: VIEW_TYPES.VIEW_SERVER })).toMatchObject([['changeToLocal', {}]]);
      expect(TestBed.inject(SdkLoginStatusService).getBioLoginRunning()).toBe(false);
      expect(await launch({ ...page, featurePathType: VIEW_TYPES.VIEW_SERVER })).toHaveLength(2);
    });
  });

  it.each([
    { type: VIEW_TYPES.VIEW_LOCAL, connection: 'none', outcome: 'navigator.notification.alert' },
    { type: VIEW_TYPES.VIEW_LOCAL, connection: 'wifi', outcome: 'changeToLocal' },
    { type: VIEW_TYPES.VIEW_LOCAL, connection: 'none', platform: 'iOS', outcome: 'changeToLocal' },
    { type: VIEW_TYPES.VIEW_HOME, connection: 'none', outcome: 'changeToHome' },
  ])(
    'of type $type with the connection "$connection" ends in $outcome',
    async ({ type, connection, platform = 'Android', outcome }) => {
      await start(platform);
      shell.offers('navigator.notification').offers('navigator.connection', {});
      Object.assign(navigator.connection!, { type: connection });
      expect((await launch({ ...page, featurePathType: type })).map(([operation]) => operation)).toEqual([outcome]);
    },
  );

  it('without a connection tells a French member why in French', async () => {
    const language = vi.spyOn(navigator, 'language', 'get').mockReturnValue('fr-CA');
    onTestFinished(() => language.mockRestore());
    await start('Android');
    shell.offers('navigator.notification').offers('navigator.connection', {});
    Object.assign(navigator.connection!, { type: 'none' });
    await launch({ ...page, featurePathType: VIEW_TYPES.VIEW_LOCAL });
    const [, message, , title] = shell.heard.at(-1)!;
    expect([message, title]).toEqual([expect.stringContaining('Aucune connexion'), 'Connexion réseau']);
  });

  it.each([
    ['iOS', 'Yes', ['cameraHandler.showDepositPage', 'changeToSection'], undefined],
    ['iOS', 'No', ['cameraHandler.showDepositPage', 'moveLocal'], 'refer to the iTunes App Store for'],
    ['Android', 'No', ['cameraHandler.showDepositPage'], 'refer to the Google Play Store for'],
  ])('of the cheque deposit on %s, with a back camera: %s', async (platform, answer, operations, told) => {
    shipFiles(() => undefined);
    await start(platform);
    shell.offers('cameraHandler', {
      showDepositPage: (_: unknown, answered: (yes: string) => void) => answered(answer),
    });
    expect(
      (await launch({ ...page, featurePathType: VIEW_TYPES.VIEW_DEPOSIT })).map(([operation]) => operation),
    ).toEqual(operations);
    const popup = document.querySelector('dialog');
    expect(popup?.textContent).toEqual(told && expect.stringContaining(told));
    popup?.remove();
  });

  describe('of mobile debit', () => {
    const debit: LaunchItem = {
      feature: 'MobileDebit',
      featurePathType: VIEW_TYPES.VIEW_MOBILEDEBIT,
      path: 'payment/payment_get_cards',
      authenticate: true,
    };
    const ready: Plugin = {
      isPaymentSetup: true,
      getIsPasscodeSetPref: true,
      getIsPaymentOptionsSetPref: true,
      getPasscodeAttempts: 3,
      nfcEnabledCheck: true,
    };
    const error = new Error('plugin');
    const steps = 'changeToLocal payment/payment_get_cards';

    /** The plugin answers each question with the value of that name; an error is its error answer. */
    function offerPlugin(answers: Plugin) {
      const operations = Object.entries(answers).map(([name, answer]) => [
        name,
        (yes: (value: unknown) => void, no: (value: unknown) => void) =>
          answer instanceof Error ? no(answer) : yes(answer),
      ]);
      Object.defineProperty(window, 'dunmere', {
        value: { VornPlugin: Object.fromEntries(operations) as object },
        configurable: true,
      });
    }
    afterEach(() => Reflect.deleteProperty(window, 'dunmere'));

    it.each<[when: string, answers: Plugin, outcome: string]>([
      ['everything is set up', {}, 'countdown'],
      ['a passcode is asked for each payment', { requiresPasscode: true }, 'Your passcode is required.'],
      ['no payment is available', { requiresPasscode: error }, ''],
      ['there is no card', { isPaymentSetup: false, getShouldDisplayQuenbyTutorial: true }, steps],
      [
        'there is no card, and nobody knows of the tutorial',
        { isPaymentSetup: false, getShouldDisplayQuenbyTutorial: error },
        steps,
      ],
      [
        'there is no card, and the tutorial is known',
        { isPaymentSetup: false, getShouldDisplayQuenbyTutorial: false },
        `${steps}_start`,
      ],
      ['the card cannot be asked for', { isPaymentSetup: error }, steps],
      ['there is no passcode', { getIsPasscodeSetPref: false }, steps],
      ['the passcode cannot be asked for', { getIsPasscodeSetPref: error }, steps],
      ['the options are missing', { getIsPaymentOptionsSetPref: false }, steps],
      ['no attempts are left', { getPasscodeAttempts: 0 }, 'app.payment.payment_current_passcode_errors'],
      ['the attempts cannot be asked for', { getPasscodeAttempts: error }, ''],
      ['NFC is off', { nfcEnabledCheck: error }, 'app.home'],
    ])('when %s', async (_, { requiresPasscode = false, ...answers }, outcome) => {
      offerPlugin({ ...ready, ...answers });
      const tap: TapFlow = {
        keepTokensInStock: () => undefined,
        enablePayment: () =>
          requiresPasscode === error
            ? Promise.reject(error)
            : Promise.resolve({ requiresPasscode: requiresPasscode === true }),
        showPasscodeRequired: async (message) => void went.push(message ?? ''),
        showPaymentCountdown: async () => void went.push('countdown'),
      };
      await start('Android', { tap });
      const asked = (await launch({ ...debit })).map(
        ([operation, item]) => `${String(operation)} ${(item as LaunchItem).path}`,
      );
      expect([...asked, ...went].join()).toBe(outcome);
    });

    it('readies the phone for one payment when the icon is tapped twice', async () => {
      offerPlugin(ready);
      const enablePayment = vi.fn(() => Promise.resolve({ requiresPasscode: false }));
      await start('Android', { tap: { enablePayment, showPaymentCountdown: async () => void went.push('countdown') } });
      adaptor.launchNuvView({ ...debit });
      await launch({ ...debit });
      expect([enablePayment.mock.calls.length, went]).toEqual([1, ['countdown']]);
    });

    it('pays once for whoever has gone on and launches again while the plugin still thinks about the first', async () => {
      let answer = (): void => undefined;
      offerPlugin(ready);
      window.dunmere!.VornPlugin!.getPasscodeAttempts = (yes) => (answer = () => yes?.(3));
      const enablePayment = vi.fn(() => Promise.resolve({ requiresPasscode: false }));
      await start('Android', { tap: { enablePayment, showPaymentCountdown: async () => void went.push('countdown') } });
      await launch({ ...debit });
      onView = 'app.calculators';
      await launch({ ...debit });
      answer();
      await settled();
      expect([enablePayment.mock.calls.length, went]).toEqual([1, ['countdown']]);
    });

    it('calls nobody back who has gone on before the phone’s plugins were there', async () => {
      offerPlugin({ ...ready, isPaymentSetup: false, getShouldDisplayQuenbyTutorial: true });
      await start('Android');
      const launched = launch({ ...debit });
      onView = 'app.calculators';
      expect([...(await launched), ...went]).toEqual([]);
    });

    it.each([
      ['iOS', '12'],
      ['Android', '4.3'],
    ])('does nothing on %s %s', async (platform, version) => {
      offerPlugin(ready);
      await start(platform, { version });
      expect([...(await launch({ ...debit })), ...went]).toEqual([]);
    });

    it('shows what is wrong with the cards when the plugin cannot be called', async () => {
      offerPlugin({});
      await start('Android');
      await launch({ ...debit });
      expect(went).toEqual(['still', 'app.payment.payment_cards_errors']);
    });
  });
});
