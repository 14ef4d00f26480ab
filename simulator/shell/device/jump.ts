import type { LaunchItem } from '@core/launchItem';
import type { WebViewJump } from '@platform/device/shell';
import type { Device } from './device';
import type { WebView } from './webView';

/** The plugin with which the app asks for another view. */
export function webViewJump(device: Device, webView: WebView): WebViewJump {
  return {
    changeToHome: () => webView.showHome(),
    changeToSection: (item: LaunchItem = {}) => webView.showSection(item),
    changeToLocal: (item: LaunchItem = {}) => webView.showLocal(item.path),
    changeToServer: (item: LaunchItem = {}) => webView.showHostPage(webView.addressOf(item)),
    openExternalBrowser: (item: LaunchItem = {}) => webView.showOutside(webView.addressOf(item)),
    executeLogin: (item: LaunchItem = {}) => webView.showHostPage(item.loginUrl ?? '', item),
    executeLogout() {
      device.isAuthenticated = false;
      webView.showHome();
    },
    loginComplete: (item: LaunchItem = {}) => webView.show(item),
    moveLocal: () => webView.comeForward(),
    transitionStart: ({ opaque = false }) =>
      device.views.startOverlay(opaque, () => device.log.note('The shell took away an overlay that nobody ended')),
    transitionEnd: () => device.views.endOverlay(),
  };
}
