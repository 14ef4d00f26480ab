/*
 * Answers the app's questions about its surroundings from the device's settings and memory. The
 * getters read the settings when they are called, so a changed setting shows in the next answer,
 * but which methods exist is settled once, when the bridge is built. Android gets the network and
 * preload questions; other platforms get the data store and the session calls.
 */
import type { ShellConfiguration } from '@platform/device/shell';
import type { Device } from './device';
import { pushTokenOf } from './pushNotices';

/** The configuration bridge, with what the platform's shell has of it. `preloaded` holds the answers fetched before the app was opened. */
export function configurationBridge(device: Device, preloaded: Readonly<Record<string, string>>): ShellConfiguration {
  const { settings, memory } = device;
  const bridge: ShellConfiguration = {
    // Flags are given as the texts "true" and "false", not as booleans.
    getIsOAuthEnabled: () => String(settings.isOAuthEnabled),
    getBrand: () => settings.brand,
    getApiBase: () => device.apiBase,
    getServerHome: () => device.serverHomeUrl,
    getIsPaymentsEnabled: () => String(settings.isPaymentsEnabled),
    getIsPaymentsIconLaunch: () => String(settings.isPaymentsIconLaunch),
    getIsQuickViewTokenRefreshRequired: () => String(settings.isQuickViewTokenRefreshRequired),
    getDeviceId: () => device.id,
    getPlatform: () => settings.platform,
    getAppVersion: () => settings.appVersion,
    getIsOktaOAuthEnabled: () => String(settings.isOktaOAuthEnabled),
    getOAuthNickName: () => settings.oAuthNickName,
    getPushNotificationToken: () => pushTokenOf(device),
  };
  if (settings.tellsSession) bridge.getIsAuthenticated = () => String(device.isAuthenticated);

  if (device.isAndroid) {
    bridge.isNetworkAvailable = () => String(settings.network);
    bridge.getPreloadableEndPointData = (name) => preloaded[name] ?? '';
    return bridge;
  }
  // The prefix keeps the app's names apart from the shell's own in the same memory, such as
  // deviceId. A name that was never kept reads as empty text.
  bridge.getData = (name) => memory.read(`data.${name}`);
  bridge.setData = (name, text) => memory.keep(`data.${name}`, text);
  // The web view and the host's pages share their cookies here.
  bridge.syncCookieFromNSHTTPCookieStorage = () => undefined;
  bridge.createSession = () => {
    device.isAuthenticated = true;
  };
  return bridge;
}
