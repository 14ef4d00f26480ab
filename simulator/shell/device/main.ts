import type { ShellSettings } from '../settings';
import { changeBiometrics } from './biometrics';
import { configurationBridge } from './configuration';
import { Device } from './device';
import { isCrossing } from './later';
import type { LogEntry } from './log';
import { reportLocation } from './places/location';
import { navigatorPlugins, pluginsOf } from './plugins';
import { renewPushToken } from './pushNotices';
import { readyTime } from './readyTime';
import { actLikeDevice, showKeyboardWhileTyping, standInForBrowser } from './standard';
import { TapToPay } from './tap';
import { WebView } from './webView';

/** The simulated shell as the panel and the tests hold it. */
export interface Shell {
  readonly settings: Readonly<ShellSettings>;
  /** What the app asked of the shell, oldest first. */
  readonly log: readonly LogEntry[];
  set(changes: Partial<ShellSettings>): void;
  clearLog(): void;
  /** A call of the app is still on its way. */
  isCrossing(): boolean;
  /** Android's back key. */
  pressBack(): void;
  /** A face or fingerprint is added or removed. */
  changeBiometrics(): void;
  /** The device gets another token for push notices. */
  renewPushToken(): void;
  /** The app comes back to the front, from a view of the shell or a page of the host. */
  showAppAgain(): void;
  /** The member goes to the device's home screen; the app waits behind its icon. */
  leaveApp(): void;
  /** The member holds the phone to the terminal. */
  holdToTerminal(): void;
  /** The shell's tap-to-pay activity takes the app's place. */
  openTapPage(): void;
  /** Somebody signed in or out past the app. */
  sessionChanged(): Promise<void>;
  /** Calls one of the functions that the app offers to the shell, such as "NUVLaunch.launchPayment". */
  callApp: Device['callApp'];
  restart(byPaymentsShortcut?: boolean): void;
  reinstall(): Promise<void>;
}

declare global {
  interface Window {
    shell?: Shell;
  }
}

/** What an Android shell has fetched before it opens the app. The server fills it in. */
declare const HOME_PAGE_SETUP: string;

const device = new Device();
const webView = new WebView(device);
const tap = new TapToPay(device);
const { settings, log } = device;

standInForBrowser(device);
if (settings.tellsSession) device.learnOfSession();
device.views.showSplash(settings.brand);
// The two objects of the bridge are there from the start, and the plugins come with the device-ready event.
const cordova = {};
install(window, { AppConfig: configurationBridge(device, { homePageSetup: HOME_PAGE_SETUP }), cordova });
void readyTime(device).then(() => {
  const { cordova: ofBridge, ...plugins } = pluginsOf(device, webView, tap);
  Object.assign(cordova, ofBridge);
  install(window, plugins);
  install(navigator, navigatorPlugins(device));
  document.dispatchEvent(new Event('deviceready'));
});
showKeyboardWhileTyping(device);
actLikeDevice();

window.shell = {
  settings,
  log: log.entries,
  set(changes) {
    device.set(changes);
    if (changes.location) reportLocation(device);
  },
  clearLog: () => log.clear(),
  isCrossing,
  pressBack: () => webView.pressBack(),
  changeBiometrics: () => changeBiometrics(device),
  renewPushToken: () => renewPushToken(device),
  showAppAgain: () => webView.tellShownAgain(),
  leaveApp: () => device.leave(),
  holdToTerminal: () => tap.holdToTerminal(),
  openTapPage: () => device.openTapPage(),
  sessionChanged: () => device.sessionChanged(),
  callApp: (name, ...given) => device.callApp(name, ...given),
  restart: (byPaymentsShortcut) => device.restart(byPaymentsShortcut),
  reinstall: () => device.reinstall(),
};

function install(place: object, plugins: object): void {
  for (const [name, plugin] of Object.entries(plugins))
    Object.assign(place, { [name]: log.watch(name, plugin as object) });
}
