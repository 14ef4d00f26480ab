/*
 * Gives `NUV` its first contents: flags from the user agent, the release's own data and the
 * configuration. The configuration comes from the shell's bridge, or from a test setup where there
 * is none. `browserDevice` supplies the device record for a page without a shell's device plugin.
 * `initNuv` has to run before whatever reads these fields.
 */
import { DeviceRecord, NUV, VIEW_TYPES } from '@nuv';
import { buildSettings } from './buildSettings';

const TEST_BRAND = 'brindle';
const TEST_SERVER = '/api-proxy';

/** Fills `NUV` with the device and the configuration, as the shell's bridge gives them at this moment. */
export function initNuv(): void {
  const userAgent = navigator.userAgent.toLowerCase();
  NUV.isAndroid = userAgent.includes('android');
  NUV.isIPhone = userAgent.includes('iphone');
  NUV.isIPod = userAgent.includes('ipod');
  NUV.isIPad = userAgent.includes('ipad');
  NUV.isIos = NUV.isIPhone || NUV.isIPod || NUV.isIPad;
  NUV.tabletMenuWidthPortrait = 215;
  NUV.tabletMenuWidthlandscape = 270;
  // Decided once, here: the bridge's script must already have run, or the page counts as a browser
  // for good.
  NUV.isBridgeApp = window.cordova !== undefined;

  NUV.ReleaseInfo = {
    ready: true,
    appName: 'Nuv Mobile App \uF8FF 【ツ】',
    packageName: 'com.dunmere.mobileapp',
    versionCode: '120060',
    versionNumber: '12.0.60',
  };
  // These records must exist before `fromBridge` is called below, because it writes the device's
  // id, its platform and the app's version into them.
  NUV.AppPrefs = { ready: false };
  NUV.AppVersion = { ready: false };
  NUV.Device = { ready: false };
  NUV.AppConfig = {
    ...fromBridge(),
    applyBrandingCSS: true,
    stringsEnUrl: '',
    LOGIN_URL: '/OnlineBanking/Logon?targetPageId=nativeBridge&localPath=',
    AUTHCHECK_URL: '/rest/public/Login/status',
    TESTPARAMS: buildSettings.testParams,
    NuvLaunchAdaptor: VIEW_TYPES,
  };
  // Needs the brand, so it can only follow the configuration. For "brindle" it gives
  // "settings/brindle/strings".
  NUV.AppConfig.stringsEnUrl = `settings/${NUV.AppConfig.Brand}/strings`;
}

/**
 * Leaves out what `initNuv` adds by itself. A new required field of `AppConfig` must be filled by
 * `fromBridge` or be named here and set there.
 */
type GivenConfiguration = Omit<
  typeof NUV.AppConfig,
  'applyBrandingCSS' | 'stringsEnUrl' | 'LOGIN_URL' | 'AUTHCHECK_URL' | 'TESTPARAMS' | 'NuvLaunchAdaptor'
>;

function fromBridge(): GivenConfiguration {
  const bridge = window.AppConfig;
  // Without a bridge, payments are off whatever the test setup says.
  if (!bridge) return { ...testConfiguration(), isPaymentsEnabled: false, isPaymentsIconLaunch: false };

  NUV.Device.uuid = bridge.getDeviceId();
  NUV.Device.platform = bridge.getPlatform();
  NUV.AppVersion.versionNumber = bridge.getAppVersion();
  const apiBase = bridge.getApiBase();
  // An empty text is an address: that of the page itself.
  const host =
    typeof apiBase === 'string'
      ? { Brand: bridge.getBrand(), apiBase, serverHomeUrl: bridge.getServerHome() }
      : testConfiguration();
  // The bridge answers in text. The two payment flags become booleans, true for exactly "true" and
  // false for anything else, while the OAuth and quick-view answers stay text for their readers to
  // compare. They come from the bridge even when the host is the test one.
  return {
    ...host,
    isOAuthEnabled: bridge.getIsOAuthEnabled(),
    isPaymentsEnabled: bridge.getIsPaymentsEnabled() === 'true',
    isPaymentsIconLaunch: bridge.getIsPaymentsIconLaunch() === 'true',
    quickViewTokenRefreshRequired: bridge.getIsQuickViewTokenRefreshRequired(),
  };
}

function testConfiguration(): Pick<
  typeof NUV.AppConfig,
  'Brand' | 'apiBase' | 'serverHomeUrl' | 'TestServerBaseUrl' | 'serverType'
> {
  // Begins with a slash, so requests go to the page's own origin, and `serverHomeUrl` is built on
  // top of it.
  const apiBase = `${TEST_SERVER}/host/${TEST_BRAND}.com/`;
  return {
    Brand: TEST_BRAND,
    TestServerBaseUrl: TEST_SERVER,
    apiBase,
    serverHomeUrl: `${apiBase}app/`,
    serverType: 'int',
  };
}

/** What stands for the device where no shell tells of one. */
export function browserDevice(): DeviceRecord {
  return {
    bridgeVersion: '0.0.0',
    model: navigator.appName,
    platform: 'android',
    uuid: buildSettings.browserDeviceId,
    platformVersion: navigator.appVersion,
    bridgeEnabled: false,
    ready: true,
  };
}
