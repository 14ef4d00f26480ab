import { Injectable, inject } from '@angular/core';
import { nuvEvents } from '@common/nuvEvents';
import { openAddress, safeAddress } from '@common/openAddress';
import { isIos } from '@common/platform';
import { popup } from '@common/popup';
import { withFrench } from '@common/spoken';
import { Navigation } from '@navigation/navigation';
import { NUV } from '@nuv';
import { platformReady } from '@platform/device/ready';
import { WebViewJump } from '@platform/device/shell';
import type { LinkTarget } from '../directives/linkTarget';
import { LaunchItem, hostPage } from '../launchItem';
import { pendingSignOut } from './pendingSignOut';

type Operation = Exclude<keyof WebViewJump, 'transitionStart' | 'transitionEnd'>;
type Operations = Partial<Record<Operation, (item: LaunchItem, done?: null) => void>>;

const words = withFrench({
  'This part is shown by the phone’s own app.': 'Cette partie est affichée par l’app du téléphone.',
});

/** Before the platform is ready, the app opens these itself. Whatever else is asked of the shell waits for it. */
const LOCAL_VIEWS: readonly Operation[] = ['changeToHome', 'changeToLocal'];
const NATIVE_VIEWS: readonly Operation[] = ['changeToServer', 'changeToSection', 'executeLogin'];

/** Asks the native shell to show one of its views. No answer comes back, and a view that cannot be shown changes nothing. */
@Injectable({ providedIn: 'root' })
export class Webvjump {
  private readonly navigation = inject(Navigation);

  /** What a desktop browser can do in the shell's place. */
  private readonly browser: Operations = {
    changeToHome: () => this.goTo('home'),
    changeToSection: () =>
      void popup({
        message: words('This part is shown by the phone’s own app.'),
        buttons: ['OK'],
      }),
    changeToLocal: (item) => this.goTo(item.path),
    changeToServer: (item) => openPage(NUV.AppConfig.serverHomeUrl + item.serverPath),
    openExternalBrowser: (item) =>
      item.isExternalUrl ? openAddress(item.serverPath, '_blank') : openTestPage(item.serverPath ?? ''),
    executeLogin: (item) => {
      if (!window.confirm('Forwarding to Login.')) return;
      // The app starts anew after that page, and no shell tells it of the sign-in.
      pendingSignOut.clear();
      openPage(item.loginUrl ?? '');
    },
  };

  /** Nothing until the platform is ready. */
  private operations?: Operations;

  constructor() {
    void platformReady().then(
      () => void (this.operations = (window.webvjump as Operations | undefined) ?? this.browser),
    );
  }

  changeToHome(item: LaunchItem = {}): void {
    this.forwardTo('home', 'changeToHome', item);
  }

  changeToSection(item: LaunchItem): void {
    this.forward('changeToSection', item);
  }

  changeToLocal(item: LaunchItem): void {
    this.forwardTo(item.path, 'changeToLocal', item);
  }

  changeToServer(item: LaunchItem): void {
    this.forward('changeToServer', item);
  }

  openExternalBrowser(item: LaunchItem): void {
    this.forward('openExternalBrowser', item);
  }

  /**
   * A page of the host opens where the member is signed in: in the shell's view of it. A page of anybody else leaves the
   * app, whose own web view would give it the shell's bridge.
   */
  follow(target: LinkTarget): void {
    if (target.opens === 'app') window.location.hash = target.address;
    if (target.opens === 'host') this.changeToServer(hostPage(target.path));
    if (target.opens === 'device') openPage(target.address);
    if (target.opens === 'browser') this.openOutside(target.address);
  }

  /** Opens a page of the web in the device's browser. */
  openOutside(address: string | undefined): void {
    if (isIos()) openAddress(address, '_blank');
    else if (safeAddress(address)) this.openExternalBrowser({ serverPath: address, isExternalUrl: true });
  }

  /** Shows the host's sign-in page, which leads on to the item. */
  executeLogin(item: LaunchItem): void {
    const { apiBase, LOGIN_URL, TESTPARAMS } = NUV.AppConfig;
    item.loginUrl = apiBase + LOGIN_URL + (item.path ?? '') + TESTPARAMS;
    this.forward('executeLogin', item);
  }

  executeLogout(): void {
    this.forward('executeLogout', undefined);
  }

  loginComplete(item: LaunchItem): void {
    this.forward('loginComplete', item);
  }

  moveLocal(): void {
    this.forward('moveLocal', undefined);
  }

  /** A member who is there already sees no screen arrive that would end the overlay. */
  private forwardTo(path: string | undefined, operation: Operation, item: LaunchItem): void {
    const isThere = location.hash === `#/app/${path}`;
    this.forward(operation, item);
    if (isThere) this.navigation.noScreenComes.next();
  }

  private forward(operation: Operation, item: LaunchItem | undefined): void {
    if (!this.operations && NUV.isBridgeApp && !LOCAL_VIEWS.includes(operation)) {
      void platformReady().then(() => this.forward(operation, item));
      return;
    }
    if (NATIVE_VIEWS.includes(operation)) nuvEvents.broadcast('NUV:nativeViewAsked');
    const operations = this.operations ?? this.browser;
    try {
      operations[operation]?.(item as LaunchItem, null);
    } catch {
      // The view stays as it is.
    }
  }

  private goTo(path: string | undefined): void {
    this.navigation.router.urlService.url(`/app/${path}`);
  }
}

function openTestPage(serverPath: string): void {
  const { serverType, serverHomeUrl, TESTPARAMS } = NUV.AppConfig;
  if (!window.confirm(`Unable to build server link to: ${serverPath}. Use the ${serverType} test environment?`)) return;
  openPage(serverHomeUrl + serverPath + (serverPath.includes('?') ? '&' : '?') + TESTPARAMS);
}

function openPage(address: string): void {
  window.location.assign(address);
}
