import { HELP_TOPIC_KEY } from '@core/services/help';
import { NUV } from '@nuv';
import { onDeviceReady } from '@platform/device/ready';
import { Preferences } from '@platform/device/shell';
import { browserDevice } from './NUV-init';

/** Local storage held the quick-view token under this key once. It reads balances, so it must not lie about. */
const TOKEN_KEY = 'quickviewToken';

/** The steps that bring in the shell's preferences and the brand's styles, some of them offered to the shell. */
export function loadAppFunctions(): void {
  localStorage.removeItem(TOKEN_KEY);

  NUV.loadPlugins = () =>
    readPreferences((preferences) => {
      NUV.AppPrefs = { ...preferences, ready: true };
      const { AppConfig } = NUV;
      if (!NUV.isAndroid) {
        AppConfig.Brand = preferences.brand ?? AppConfig.Brand;
        AppConfig.apiBase = preferences.apiBase ?? AppConfig.apiBase;
        AppConfig.serverHomeUrl = preferences.serverHomeUrl ?? AppConfig.serverHomeUrl;
        AppConfig.isPaymentsEnabled = false;
      }
      NUV.applyCSS();
      NUV.fireOnPluginsEvent();
    });

  NUV.applyCSS = () => {
    if (NUV.AppConfig.applyBrandingCSS) NUV.loadCss(`css/creditUnions/${NUV.AppConfig.Brand}/branding-overrides.css`);
  };

  NUV.loadCss = (cssFile) => {
    const link = document.createElement('link');
    Object.assign(link, { rel: 'stylesheet', type: 'text/css', href: cssFile });
    document.head.append(link);
  };

  NUV.reloadPlugins = () => {
    if (NUV.isBridgeApp) NUV.AppPrefs.ready = false;
    readPreferences((preferences) => (NUV.AppPrefs = { ...preferences, ready: true }));
  };

  NUV.reloadAppPrefs = (callback) =>
    readPreferences((preferences) => {
      NUV.AppPrefs = { ...preferences, ready: true };
      callback();
    });

  NUV.loadBrowser = () => NUV.fireOnPluginsEvent();

  // Shells still call it. The preview takes its token from the shell's plugin, so no second copy is kept.
  NUV.persistQuickviewTokenInfo = () => undefined;

  NUV.updateLocalStorage = (name, jsonString) => localStorage.setItem(name, jsonString);

  NUV.featurePage = (feature) => {
    NUV.updateLocalStorage(HELP_TOPIC_KEY, feature);
    NUV.fireLoadHelpPageEvent();
  };
}

/** Shells give the values in the answer, on the plugin itself, or both. A plugin that fails leaves the configuration as it was. */
function readPreferences(take: (preferences: Preferences) => void): void {
  const plugin = window.appprefs;
  if (!NUV.isBridgeApp || !plugin) return;
  try {
    plugin.getAppPrefs((answered) => {
      try {
        take({
          brand: answered?.brand ?? plugin.brand,
          apiBase: answered?.apiBase ?? plugin.apiBase,
          serverHomeUrl: answered?.serverHomeUrl ?? plugin.serverHomeUrl,
        });
      } catch {
        // A caller's own failure is none of the shell's.
      }
    });
  } catch {
    // The bridge's configuration stays.
  }
}

/** Once the shell's plugins can be used: the look of its bars, the start event, the version and the device. */
export function onPlatformReady(): void {
  window.Keyboard?.hideFormAccessoryBar?.(true);
  window.StatusBar?.styleDefault();
  NUV.fireAppStartEvent();
  completeVersion();
  completeDevice();

  if (!NUV.isBridgeApp) NUV.loadBrowser();
  else if (NUV.isAndroid) NUV.fireOnPluginsEvent();
  else void onDeviceReady().then(() => NUV.loadPlugins());
}

function completeVersion(): void {
  const plugin = window.cordova?.getAppVersion;
  if (!plugin) {
    NUV.AppVersion = NUV.ReleaseInfo;
    return;
  }
  const version = NUV.AppVersion;
  const ignore = (): void => undefined;
  plugin.getAppName((name) => (version.appName = name), ignore);
  plugin.getPackageName().then((name) => (version.packageName = name), ignore);
  plugin.getVersionCode().then((code) => (version.versionCode = code), ignore);
  version.ready = true;
}

function completeDevice(): void {
  const plugin = window.device;
  NUV.Device = plugin
    ? {
        ...NUV.Device,
        bridgeVersion: plugin.cordova,
        model: plugin.model,
        platformVersion: plugin.version,
        bridgeEnabled: true,
        ready: true,
      }
    : browserDevice();
}
