import type { LaunchItem } from '@core/launchItem';
import type { WebViewJump } from '@platform/device/shell';
import type { Device } from './device';
import { cross } from './later';
import type { WebView } from './webView';

/** The shell clears its own views and cookies before it says that the session is over. */
const SIGN_OUT_MS = 300;

/** The plugin with which the app asks for another view. The shell does what it is asked a little later, and in that order. */
export function webViewJump(device: Device, webView: WebView): WebViewJump {
  const inTurn = turns();
  const withItem =
    (show: (item: LaunchItem) => void) =>
    (item: LaunchItem = {}): void => {
      // What crosses the bridge is a copy.
      const sent = { ...item };
      inTurn(() => show(sent));
    };
  const signOut = (): void => {
    device.isAuthenticated = false;
    // That view says why the member is signed out, and has its own way home.
    if (!location.hash.endsWith('/payment_validate_pac_errors')) webView.showHome();
  };
  const noteForgotten = () => device.log.note('The shell took away an overlay that nobody ended');

  return {
    changeToHome: () => inTurn(() => webView.showHome()),
    changeToSection: withItem((item) => webView.showSection(item)),
    changeToLocal: withItem((item) => webView.showLocal(item.path)),
    changeToServer: withItem((item) => webView.showHostPage(webView.addressOf(item))),
    openExternalBrowser: withItem((item) => webView.showOutside(webView.addressOf(item))),
    executeLogin: withItem((item) => webView.showHostPage(item.loginUrl ?? '', item)),
    executeLogout: () => inTurn(signOut, SIGN_OUT_MS),
    loginComplete: withItem((item) => webView.show(item)),
    moveLocal: () => inTurn(() => webView.comeForward()),
    transitionStart: ({ opaque = false }) => inTurn(() => device.views.startOverlay(opaque, noteForgotten)),
    transitionEnd: () => inTurn(() => device.views.endOverlay()),
  };
}

/** Each step waits for its own time, and for the steps asked before it. */
function turns(): (step: () => void, ms?: number) => void {
  let before: Promise<unknown> = Promise.resolve();
  return (step, ms) => {
    const due = new Promise<void>((arrived) => cross(arrived, ms));
    before = Promise.all([before, due]).then(step).catch(reportError);
  };
}
