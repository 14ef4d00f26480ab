import { element } from '../dom';
import { biometricsPlugin } from './biometrics';
import type { Device } from './device';
import { webViewJump } from './jump';
import { later } from './later';
import { mapPlugin } from './map';
import { tapPlugin, vornPlugin } from './payments';
import { dialogPlugin, versionPlugin } from './standard';
import type { WebView } from './webView';

/** The shell's plugins by their global names, as the platform has them. */
export function pluginsOf(device: Device, webView: WebView): Partial<Window> {
  return {
    ...commonPlugins(device, webView),
    ...(device.isAndroid ? androidPlugins(device) : iosPlugins(device, webView)),
  };
}

function commonPlugins(device: Device, webView: WebView): Partial<Window> {
  const { settings, memory, views } = device;
  return {
    cordova: { getAppVersion: versionPlugin() },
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
    pdf: {
      show: (address, closed) =>
        views.open({
          title: 'Document',
          content: element('iframe', { src: address, title: 'Document' }),
          closed,
          leavesBackKeyToApp: true,
        }),
      close(closed) {
        views.closeFront();
        later(closed, undefined);
      },
    },
    ...(settings.nativeMap && { zqmap: mapPlugin(device) }),
  };
}

function androidPlugins(device: Device): Partial<Window> {
  return { dunmere: { VornPlugin: vornPlugin(device), plugins: { paymentstap: tapPlugin(device) } } };
}

function iosPlugins(device: Device, webView: WebView): Partial<Window> {
  const { settings, apiBase, serverHomeUrl } = device;
  const preferences = { brand: settings.brand, apiBase, serverHomeUrl };
  return {
    appprefs: { ...preferences, getAppPrefs: (callback) => later(callback, preferences) },
    BiometricsAuthentication: biometricsPlugin(device),
    ZqApplePay: { canSupportApplePay: (callback) => later(callback, settings.applePay ? 1 : 0) },
    browser: { show: (address) => webView.showHostPage(address) },
  };
}

/** Those that hang on the browser's `navigator`. */
export function navigatorPlugins(device: Device): Partial<Navigator> {
  return {
    notification: dialogPlugin(device),
    splashscreen: { hide: () => device.views.hideSplash() },
    ...(device.isAndroid && { app: { exitApp: () => device.close() } }),
  };
}
