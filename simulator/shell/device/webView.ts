import type { LaunchItem } from '@core/launchItem';
import { VIEW_TYPES } from '@nuv';
import { element } from '../dom';
import type { Device } from './device';
import { pageFrame } from './pageFrame';

const LOCAL_ROUTE = '#/app/';
const SIGN_IN_PAGE = '/OnlineBanking/Logon';

/** The name under which a local view hears that it is shown again, by the first step of its route. */
const VIEW_IDS: Record<string, string> = {
  home: 'Home',
  biometric: 'BiometricLoginSettings',
  etransfers: 'etransfers',
  fulfillmoneyrequest: 'FulfillMoneyRequest',
  autodeposit: 'Autodeposit',
  alerts: 'Alerts',
  messages: 'MessageSummary2',
  epost: 'Epost',
  tamsel: 'Tamsel',
  tsys: 'Tsys',
  spending: 'Trends2',
  calculators: 'Calculators',
  invoicing: 'Invoicing',
};

/** Decides which view is in front: the app's own web view, a page of the host, or a view of the device. */
export class WebView {
  constructor(private readonly device: Device) {}

  /** The app's web view comes to the front as it was left. */
  comeForward(): void {
    const wasHidden = this.device.views.inFront !== undefined;
    this.device.views.closeFront();
    if (wasHidden) this.tellShownAgain();
  }

  showLocal(path = ''): void {
    const route = LOCAL_ROUTE + path.replace(/^\//, '');
    const isShownAgain = viewId(route) === viewId(location.hash);
    this.device.views.closeFront();
    location.hash = route;
    // The app moves first, should the route lead to another of the view's screens.
    if (isShownAgain) setTimeout(() => this.tellShownAgain());
  }

  showHome(): void {
    this.showLocal('home');
  }

  /** A page of the host. A sign-in there leads on to the item, or else to the very page that asked for it. */
  showHostPage(address: string, afterSignIn?: LaunchItem): void {
    const { settings, views } = this.device;
    const goOn = (): void => {
      if (afterSignIn) this.show(afterSignIn);
      else if (address.includes(SIGN_IN_PAGE)) this.comeForward();
      else this.showHostPage(address);
    };
    if (settings.hostPages === 'tab') {
      window.open(address, '_blank', 'noopener');
      this.awaitReturnFromTab(() => afterSignIn && this.show(afterSignIn));
      return;
    }
    const page = pageFrame({
      src: settings.network ? address : 'about:blank',
      title: 'Host page',
      onload: () => views.endOverlay(),
    });
    const hear = ({ origin, source, data }: MessageEvent<{ type?: string; path?: string } | undefined>): void => {
      if (origin !== location.origin || source !== page.contentWindow) return;
      if (data?.type === 'host:signed-in') this.signedIn(goOn);
      if (data?.type === 'host:open-local') this.showLocal(data.path);
    };
    addEventListener('message', hear);
    views.open({
      title: settings.network ? 'Host' : this.device.say('No connection', 'Aucune connexion'),
      hasOwnTitle: settings.network,
      content: page,
      back: () => this.comeForward(),
      closed: () => removeEventListener('message', hear),
    });
  }

  /** The device's browser has cookies of its own, and so has another name of this machine. */
  showOutside(address: string): void {
    this.device.log.note('The browser opens', address);
    const outside = new URL(address, location.href);
    if (outside.origin === location.origin)
      outside.hostname = location.hostname === 'localhost' ? '127.0.0.1' : 'localhost';
    window.open(outside, '_blank', 'noopener');
  }

  /** A native view of the device. */
  showSection(item: LaunchItem): void {
    if (item.featurePathType !== VIEW_TYPES.VIEW_DEPOSIT) {
      this.device.callApp('NUVLaunch.runSection', `app.${item.path ?? ''}`);
      return;
    }
    const content = element(
      'div',
      { className: 'plain' },
      element(
        'p',
        {},
        this.device.say('The shell photographs the cheque here.', 'L’application photographie le chèque ici.'),
      ),
    );
    this.device.views.open({ title: this.device.say('Deposit', 'Dépôt'), content, back: () => this.comeForward() });
  }

  /** Where the member wanted to go before signing in. */
  show(item: LaunchItem): void {
    if (item.feature === 'currentView') {
      this.comeForward();
      return;
    }
    switch (item.featurePathType) {
      case VIEW_TYPES.VIEW_LOCAL:
      case VIEW_TYPES.VIEW_MOBILEDEBIT:
        return this.showLocal(item.path);
      case VIEW_TYPES.VIEW_SERVER:
        return this.showHostPage(this.addressOf(item));
      case VIEW_TYPES.VIEW_DEPOSIT:
        return this.showSection(item);
      case VIEW_TYPES.VIEW_FINDBRANCH:
        this.comeForward();
        return this.device.callApp('NUVLaunch.startFindBranch');
      case VIEW_TYPES.VIEW_EXTERNAL_BROWSER:
      case VIEW_TYPES.LAUNCH_EXTERNAL_PAGE:
        this.comeForward();
        return this.showOutside(this.addressOf(item));
      default:
        return this.showHome();
    }
  }

  /** A page of the host is named by its path, an outside page by its full address. */
  addressOf({ serverPath = '', isExternalUrl, featurePathType }: LaunchItem): string {
    return isExternalUrl || featurePathType === VIEW_TYPES.LAUNCH_EXTERNAL_PAGE
      ? serverPath
      : this.device.apiBase + serverPath;
  }

  /** Android's back key: the keyboard, a dialog or a view of the shell's own goes first, then the app decides. */
  pressBack(): void {
    const { views } = this.device;
    if (views.isKeyboardShown) (document.activeElement as HTMLElement).blur();
    else if (views.dismissDialog()) return;
    else if (views.inFront && !views.inFront.leavesBackKeyToApp) views.back();
    else document.dispatchEvent(new Event('backbutton'));
  }

  /** A sign-in in another tab is noticed when the member comes back from it. */
  private awaitReturnFromTab(goOn: () => void): void {
    const returned = async (): Promise<void> => {
      if (document.hidden) return;
      document.removeEventListener('visibilitychange', look);
      if (await this.device.hasSession()) this.signedIn(goOn);
    };
    const look = (): void => void returned();
    document.addEventListener('visibilitychange', look);
  }

  private signedIn(goOn: () => void): void {
    this.device.isAuthenticated = true;
    this.device.callApp('NUV.fireLoginEvent');
    goOn();
  }

  tellShownAgain(): void {
    this.device.callApp('NUV.fireViewLoadedEvent', viewId(location.hash));
  }
}

function viewId(route: string): string {
  const [first = ''] = route.slice(LOCAL_ROUTE.length).split(/[/_?]/);
  return VIEW_IDS[first.toLowerCase()] ?? first;
}
