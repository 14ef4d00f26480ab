/*
 * Runs the start-up scripts against a fake shell and checks what they leave on the global NUV. The
 * shell's answers go in through the operations of its AppConfig plugin and come out as
 * NUV.AppConfig. Most tests then set off a later step by hand, such as onPlatformReady,
 * loadPlugins or a fired event, and look at the result. The scripts have to run first, and
 * listeners have to be added before the event they wait for. NUV, window, localStorage and the
 * document are shared by the tests.
 */
import { NUV } from '@nuv';
import { FakeShell, settled } from '@testing/fakeShell';
import { loadAppFunctions, onPlatformReady } from './NUV-AppLoad';
import { initNuv } from './NUV-init';
import { loadListeners } from './NUV-Listeners';

/**
 * Keys are the operations of the AppConfig plugin, values their answers. Flags are strings here,
 * as the bridge gives them, and not booleans.
 */
const bridge = {
  getBrand: 'fennic',
  getApiBase: 'https://host.example',
  getServerHome: 'https://host.example/app',
  getPlatform: 'Android',
  getDeviceId: 'device-1',
  getAppVersion: '12.1.0',
  getIsOAuthEnabled: 'true',
  getIsPaymentsEnabled: 'true',
  getIsPaymentsIconLaunch: 'true',
  getIsQuickViewTokenRefreshRequired: 'true',
};
/**
 * Expected where the page has no shell or the shell names no host. The brand differs from the
 * bridge's "fennic", so a test can tell which of the two sources was used.
 */
const testConfiguration = {
  Brand: 'brindle',
  apiBase: '/api-proxy/host/brindle.com/',
  serverHomeUrl: '/api-proxy/host/brindle.com/app/',
  stringsEnUrl: 'settings/brindle/strings',
};

/** Runs the start-up scripts on a page whose shell answers so; null stands for a page without one. */
function start(answers: Partial<Record<keyof typeof bridge, string | null>> | null): FakeShell {
  // The fake shell puts window.cordova on the page when it is made, so a page without a shell is
  // had by deleting that again. An empty object of answers still means a shell, with all the
  // values of the bridge; a null answer overrides its value, and the operation then exists but
  // returns null.
  const shell = new FakeShell();
  if (answers)
    shell.offers(
      'AppConfig',
      Object.fromEntries(Object.entries({ ...bridge, ...answers }).map(([name, answer]) => [name, () => answer])),
    );
  else Reflect.deleteProperty(window, 'cordova');
  // The answers are in place before the scripts run, because tests expect a complete configuration
  // as soon as this function returns.
  initNuv();
  loadAppFunctions();
  loadListeners();
  return shell;
}

/**
 * Reads the attribute as written, not the resolved address, in document order.
 */
const brandSheets = () =>
  [...document.querySelectorAll('link[rel=stylesheet]')].map((link) => link.getAttribute('href'));
afterEach(() => document.querySelectorAll('link').forEach((link) => link.remove()));

describe('the configuration', () => {
  // A null host and an empty one are different cases: null brings the test configuration, while ''
  // keeps the brand "fennic" and an empty apiBase. In the second row payments stay enabled, so the
  // bridge's flags count even when its host is missing. isPaymentsEnabled becomes a boolean, but
  // isOAuthEnabled remains the string 'true'.
  it.each([
    {
      when: 'there is no shell',
      answers: null,
      configuration: { ...testConfiguration, isPaymentsEnabled: false, serverType: 'int' },
    },
    {
      when: 'the shell has no host',
      answers: { getApiBase: null },
      configuration: { ...testConfiguration, isPaymentsEnabled: true, isOAuthEnabled: 'true' },
    },
    {
      when: 'the host is that of the page',
      answers: { getApiBase: '' },
      configuration: { Brand: 'fennic', apiBase: '', stringsEnUrl: 'settings/fennic/strings' },
    },
    {
      when: 'a flag is not exactly "true"',
      answers: { getIsPaymentsEnabled: 'TRUE', getIsPaymentsIconLaunch: '1' },
      configuration: { isPaymentsEnabled: false, isPaymentsIconLaunch: false },
    },
  ])('when $when', ({ answers, configuration }) => {
    start(answers);
    expect(NUV.AppConfig).toMatchObject(configuration);
  });
});

describe('once the platform is ready', () => {
  // Call it after start and before onPlatformReady. The returned array is still empty then and
  // fills as the events fire, so its order is theirs.
  const plugins = () => {
    const events: string[] = [];
    NUV.addOnAppStartListener('test start', () => events.push('start'));
    NUV.addOnPluginsListener('test plugins', () => events.push('plugins'));
    return events;
  };

  it('a desktop browser stands for the device and the release for the version', () => {
    start(null);
    const events = plugins();
    onPlatformReady();
    expect(events).toEqual(['start', 'plugins']);
    expect(NUV.Device).toMatchObject({ platform: 'android', bridgeEnabled: false });
    expect(NUV.AppVersion.versionNumber).toBe('12.0.60');
  });

  it('the plugins complete what the shell said of device and version', async () => {
    const shell = start({});
    const events = plugins();
    // Offered without operations, this plugin notes any call and answers none, which is enough to
    // see that hiding the splash screen is the last thing asked of the shell.
    shell.offers('navigator.splashscreen');
    // Covers three ways of answering: by callback, by promise and by a promise that fails. The
    // failed version code does not keep AppVersion from becoming ready; it merely adds no value
    // there.
    window.cordova = {
      getAppVersion: {
        getAppName: (answer) => answer('Nuv'),
        getPackageName: () => Promise.resolve('com.nuv'),
        getVersionCode: () => Promise.reject(new Error('none')),
      },
    };
    window.device = { cordova: '9.0', model: 'Phone', version: '10' };
    NUV.isAndroid = true;
    onPlatformReady();
    await settled();
    expect(events).toEqual(['start', 'plugins']);
    expect(shell.operations().at(-1)).toBe('navigator.splashscreen.hide');
    expect(NUV.Device).toMatchObject({
      uuid: 'device-1',
      platform: 'Android',
      platformVersion: '10',
      bridgeEnabled: true,
    });
    expect(NUV.AppVersion).toEqual({ ready: true, versionNumber: '12.1.0', appName: 'Nuv', packageName: 'com.nuv' });
    // The fake shell takes off only the globals that it put on the page itself, and this one was
    // set by the test.
    delete window.device;
  });

  it('the preferences of an iPhone choose brand and host, and switch mobile debit off', async () => {
    const preferences = {
      brand: 'marlow',
      apiBase: 'https://other.example',
      serverHomeUrl: 'https://other.example/app',
    };
    const shell = start({ getPlatform: 'iOS' });
    // Applied before the preferences arrive, so the sheet of "fennic" is already on the page. The
    // new brand adds its own sheet after it and does not replace it; coming later, its rules win
    // where both are equally specific.
    NUV.applyCSS();
    shell.offers('appprefs', { getAppPrefs: (answered: (given: object) => void) => answered(preferences) });
    onPlatformReady();
    await settled();
    expect(NUV.AppConfig).toMatchObject({
      Brand: 'marlow',
      apiBase: preferences.apiBase,
      isPaymentsEnabled: false,
      stringsEnUrl: 'settings/fennic/strings',
    });
    expect(brandSheets()).toEqual([
      'css/creditUnions/fennic/branding-overrides.css',
      'css/creditUnions/marlow/branding-overrides.css',
    ]);
  });
});

it('preferences that are missing leave what the bridge said', () => {
  const shell = start({ getPlatform: 'iOS' });
  // One value is null and serverHomeUrl is absent altogether; both count as missing, while the
  // brand given beside them is still taken over.
  const answered = { brand: 'marlow', apiBase: null };
  shell.offers('appprefs', { getAppPrefs: (answer: (given: object) => void) => answer(answered) });
  NUV.loadPlugins();
  const { getApiBase: apiBase, getServerHome: serverHomeUrl } = bridge;
  expect(NUV.AppConfig).toMatchObject({ Brand: 'marlow', apiBase, serverHomeUrl });
});

it('a later look at the preferences changes their record alone, whatever the caller does with it', () => {
  const shell = start({ getPlatform: 'iOS' });
  shell.offers('appprefs', { getAppPrefs: (answered: (given: object) => void) => answered({ brand: 'marlow' }) });
  // The error must not come out of this call, or the test would end here. The record is expected
  // to be filled all the same.
  NUV.reloadAppPrefs(() => {
    throw new Error('the caller fails');
  });
  expect(NUV.AppPrefs).toMatchObject({ ready: true, brand: 'marlow' });
  expect(NUV.AppConfig.Brand).toBe('fennic');
});

it('the quick-view token lies nowhere in storage', () => {
  // Stored before the start, so that the check below also covers a token left by an earlier run,
  // not just the one handed over now.
  localStorage.setItem('quickviewToken', 'an old one');
  start({});
  NUV.persistQuickviewTokenInfo('{"token":"secret"}');
  expect(JSON.stringify({ ...localStorage })).not.toMatch(/old|secret/);
});

describe('the events between shell and screens', () => {
  beforeEach(() => void start(null));

  // Names are shared by all events: "A" is taken by the app-start listener, so the view listener
  // of that name is dropped too, and only "first" and "fourth" are heard.
  it('keep the first listener under a name, on whatever event', () => {
    const heard: string[] = [];
    NUV.addOnAppStartListener('A', () => heard.push('first'));
    NUV.addOnAppStartListener('A', () => heard.push('second'));
    NUV.addOnViewLoadedListener('A', 'Alerts', () => heard.push('third'));
    NUV.addOnAppStartListener('B', () => heard.push('fourth'));
    NUV.fireAppStartEvent();
    NUV.fireViewLoadedEvent('Alerts');
    expect(heard).toEqual(['first', 'fourth']);
    expect(NUV.hasAppStarted).toBe(true);
  });

  it('tell home once that it is shown, until home has taken note', () => {
    let heard = 0;
    expect(NUV.$eventService.fireHomeEvents()).toBe(false);
    NUV.addOnViewLoadedListener('HamburgerController - Home', 'Home', () => heard++);
    expect(NUV.$eventService.fireHomeEvents()).toBe(true);
    NUV.fireViewLoadedEvent('Home');
    expect(heard).toBe(1);
    // Clearing this flag is how home takes note. Until then the two calls above reach the listener
    // once between them; afterwards the next view event gets through and the count goes from 1 to
    // 2.
    NUV.$eventService.homeViewFired = false;
    NUV.fireViewLoadedEvent('Home');
    expect(heard).toBe(2);
  });

  it('keep a help topic for the help screen', () => {
    let heard = '';
    // The listener itself reads the storage, which proves that the topic is stored before the
    // event fires.
    NUV.addOnLoadHelpPageListener('test help', () => (heard = localStorage.getItem('featurePage') ?? ''));
    NUV.featurePage('Alerts');
    expect(heard).toBe('Alerts');
  });
});
