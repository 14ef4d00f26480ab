import { biometricsPlugin } from './biometrics';
import { datePickerPlugin } from './calendar';
import { cameraPlugin } from './camera';
import type { Device } from './device';
import { inAppBrowserPlugin } from './inAppBrowser';
import { webViewJump } from './jump';
import { later } from './later';
import { pdfPlugin } from './pdf';
import { placePlugins } from './places';
import { dialogPlugin, versionPlugin } from './standard';
import type { TapToPay } from './tap';
import { vornPlugin } from './vorn';
import type { WebView } from './webView';

/** The shell's plugins by their global names, as the platform has them. */
export function pluginsOf(device: Device, webView: WebView, tap: TapToPay): Partial<Window> {
  return {
    ...commonPlugins(device, webView),
    ...(device.isAndroid ? androidPlugins(device, tap) : iosPlugins(device, webView)),
  };
}

function commonPlugins(device: Device, webView: WebView): Partial<Window> {
  const { settings, memory } = device;
  return {
    cordova: { getAppVersion: versionPlugin(), InAppBrowser: inAppBrowserPlugin(device) },
    device: { cordova: '12.0.0', model: `${settings.platform} ${settings.device}`, version: device.osVersion },
    webvjump: webViewJump(device, webView),
    zqtransition: { webReady: () => webView.comeForward() },
    StatusBar: { styleDefault: () => undefined },
    Keyboard: { hideFormAccessoryBar: () => undefined },
    quickview: {
      getQuickViewTokenInfo: (callback) => later(callback, memory.read('quickViewToken') || undefined),
      persistTokenInfo(jsonText, callback) {
        memory.keep('quickViewToken', jsonText);
        later(callback, 'OK');
      },
    },
    cameraHandler: { showDepositPage: (_, callback) => later(callback, settings.backCamera ? 'Yes' : 'No') },
    pdf: pdfPlugin(device),
    datePicker: datePickerPlugin(device),
    ...placePlugins(device),
  };
}

function androidPlugins(device: Device, tap: TapToPay): Partial<Window> {
  return { dunmere: { VornPlugin: vornPlugin(device), plugins: { paymentstap: tap.plugin } } };
}

function iosPlugins(device: Device, webView: WebView): Partial<Window> {
  const { settings, apiBase, serverHomeUrl } = device;
  const preferences = { brand: settings.brand, apiBase, serverHomeUrl };
  return {
    appprefs: { ...preferences, getAppPrefs: (callback) => later(callback, preferences) },
    BiometricsAuthentication: biometricsPlugin(device),
    ZqApplePay: {
      canSupportApplePay: (callback) =>
        settings.applePay !== 'silent' && later(callback, settings.applePay === 'supported' ? 1 : 0),
    },
    browser: { show: (address) => webView.showHostPage(address) },
  };
}

/** Those that hang on the browser's `navigator`. */
export function navigatorPlugins(device: Device): Partial<Navigator> {
  return {
    notification: dialogPlugin(device),
    camera: cameraPlugin(device),
    splashscreen: { hide: () => device.views.hideSplash() },
    ...(device.isAndroid && { app: { exitApp: () => device.close() } }),
  };
}
