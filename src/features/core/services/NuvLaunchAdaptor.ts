import { Injectable, inject } from '@angular/core';
import { oneAtATime } from '@common/oneAtATime';
import { isAndroid, isIos } from '@common/platform';
import { popup } from '@common/popup';
import { succeeds } from '@common/settled';
import { withFrench } from '@common/spoken';
import { Navigation } from '@navigation/navigation';
import { NUV, VIEW_TYPES } from '@nuv';
import { platformReady } from '@platform/device/ready';
import { StateService } from '@uirouter/core';
import { LaunchItem } from '../launchItem';
import { Dialogs } from './dialogs';
import { PropertiesLoaderService } from './PropertiesLoaderService';
import { SdkLoginStatusService } from './sdkLoginStatusService';
import { TAP_FLOW, canPayByTap, payByTap } from './tapFlow';
import { Vorn, vornPlugin } from './vorn';
import { Webvjump } from './webvjump';

const HOST_SETTINGS: LaunchItem = {
  feature: 'Settings',
  featurePathType: VIEW_TYPES.VIEW_SERVER,
  path: 'settings',
  serverPath: '/OnlineBanking/Settings',
  authenticate: false,
};

const WORK_OFFLINE: readonly LaunchItem['featurePathType'][] = [VIEW_TYPES.VIEW_MOBILEDEBIT, VIEW_TYPES.VIEW_HOME];
const NO_NETWORK = 'No network carrier access or Wi-Fi connection available at this time. Please check your Settings.';
const NO_CAMERA =
  'Sorry! We cannot run Lodgely. Please refer to the iTunes App Store for a complete list of supported devices.';
const words = withFrench({
  [NO_NETWORK]:
    'Aucune connexion au réseau cellulaire ou au Wi-Fi n’est possible en ce moment. Veuillez vérifier vos paramètres.',
  'Network Connection': 'Connexion réseau',
  [NO_CAMERA]:
    'Désolé! Lodgely ne peut être lancé. Veuillez consulter le iTunes App Store pour une liste complète des appareils pris en charge.',
  'Device not supported': 'Appareil non pris en charge',
});

/** Opens every destination of the app. */
@Injectable({ providedIn: 'root' })
export class NuvLaunchAdaptor {
  private readonly $sdkLoginStatusService = inject(SdkLoginStatusService);
  private readonly $webvjump = inject(Webvjump);
  private readonly $state = inject(StateService);
  private readonly navigation = inject(Navigation);
  private readonly PropertiesLoaderService = inject(PropertiesLoaderService);
  private readonly dialogs = inject(Dialogs);
  private readonly Vorn = inject(Vorn);
  private readonly tapFlow = inject(TAP_FLOW, { optional: true });
  /** Whether the member still waits for the payment, by the newest launch. */
  private isWanted = (): boolean => false;

  launchNuvView(item: LaunchItem): void {
    try {
      if (item.featurePathType === VIEW_TYPES.VIEW_DEPOSIT) this.proceedToLaunchDepositPage(item);
      else if (item.featurePathType === VIEW_TYPES.VIEW_MOBILEDEBIT) void this.proceedToLaunchPayment(item);
      else this.proceedToLaunchPage(item);
    } catch {
      this.$webvjump.changeToHome(item);
    }
  }

  goToServerSettings(): void {
    this.launchNuvView({ ...HOST_SETTINGS });
  }

  /** Takes the place of the screen on view, in the history too. */
  forwardWithoutHistory(stateName: string): void {
    this.navigation.nextWithoutAnimation();
    this.$state.go(stateName, {}, { location: 'replace' });
  }

  /** Opens the item once the member may see it; else the host's sign-in page, which leads on to it. */
  proceedToLaunchPage(item: LaunchItem): void {
    if (isOffline() && !WORK_OFFLINE.includes(item.featurePathType)) {
      void this.dialogs.alert(words(NO_NETWORK), words('Network Connection'), 'OK');
      return;
    }
    if (this.$sdkLoginStatusService.getBioLoginRunning()) return;
    this.$sdkLoginStatusService.setBioLoginRunning(true);
    succeeds(this.$sdkLoginStatusService.checkAuthorization(item))
      .then((mayBeShown) => {
        this.$sdkLoginStatusService.setBioLoginRunning(false);
        if (mayBeShown) this.show(item);
        else this.signInFor(item);
      })
      // The view that cannot be shown leaves the member where they are.
      .catch(() => undefined);
  }

  /** The host's sign-in page, whoever is signed in. It leads on to the item. */
  signInFor(item: LaunchItem): void {
    // A desktop browser opens its local screens all the same, so that they can be worked on.
    if (NUV.Device.bridgeEnabled === false && item.featurePathType === VIEW_TYPES.VIEW_LOCAL) {
      this.$webvjump.changeToLocal(item);
      return;
    }
    const devicePrint = window.add_deviceprint?.();
    if (devicePrint !== undefined) item.devicePrint = devicePrint;
    this.$webvjump.executeLogin(item);
  }

  /** Mobile debit: pays when the device is ready for it, else opens the step that is missing. */
  async proceedToLaunchPayment(item: LaunchItem, hasStayed = this.navigation.stayTest()): Promise<void> {
    // A tap may be faster than the phone's plugins. Whoever has gone on meanwhile is not called back.
    await platformReady();
    if (!hasStayed()) return;
    const plugin = vornPlugin();
    if (!plugin || !canPayByTap()) return;
    try {
      plugin.isPaymentSetup(
        (cardIsThere) => {
          if (!hasStayed()) return;
          this.isWanted = hasStayed;
          void this.checkAndPay(item, cardIsThere);
        },
        () => hasStayed() && this.proceedToLaunchPage(item),
      );
    } catch {
      this.forwardWithoutHistory('app.payment.payment_cards_errors');
    }
  }

  /** A second tap on the icon must not ready the phone for a second payment. It may mean that the first is wanted again. */
  private readonly checkAndPay = oneAtATime(async (item: LaunchItem, cardIsThere: boolean) => {
    const goOn = await this.nextStep(item, cardIsThere);
    if (this.isWanted()) await goOn(() => this.isWanted());
  });

  private async nextStep(item: LaunchItem, cardIsThere: boolean): Promise<(hasStayed: () => boolean) => unknown> {
    if (!cardIsThere && !(await this.Vorn.getShouldDisplayQuenbyTutorial().catch(() => true)))
      item.path = 'payment/payment_get_cards_start';
    const isSetUp =
      cardIsThere &&
      (await this.Vorn.getIsPasscodeSetPref().catch(() => false)) &&
      (await this.Vorn.getIsPaymentOptionsSetPref().catch(() => false));
    if (!isSetUp) return () => this.proceedToLaunchPage(item);

    const attempts = await this.Vorn.getPasscodeAttempts().catch(() => undefined);
    if (attempts === undefined) return () => undefined;
    if (attempts <= 0) return () => this.$state.go('app.payment.payment_current_passcode_errors');
    const nfcIsOn = await succeeds(this.Vorn.nfcEnabledCheck());
    return nfcIsOn
      ? async (hasStayed) => payByTap(await this.tapFlow?.(), hasStayed)
      : () => this.$state.go('app.home');
  }

  private proceedToLaunchDepositPage(item: LaunchItem): void {
    item.chequeImageSide = 0;
    const answered = (backCamera: string): void => {
      if (backCamera === 'Yes') this.proceedToLaunchPage(item);
      else void this.alertNoCamera();
    };
    try {
      if (!window.cameraHandler) throw new Error('No camera handler');
      window.cameraHandler.showDepositPage(item, answered);
    } catch {
      answered('Yes');
    }
  }

  private async alertNoCamera(): Promise<void> {
    const asked = this.PropertiesLoaderService.getPropertiesAtOnce('features/home/data/home-text', {
      feature: 'HomePage',
    });
    const [message, title, button] = await asked.then(
      (texts) => ['Message', 'Title', 'ButtonLabels'].map((key) => texts.get(`Deposit.NotSupportedDevice.${key}`)),
      () => [words(NO_CAMERA), words('Device not supported'), 'OK'],
    );
    if (isIos()) this.$webvjump.moveLocal();
    // The texts know one store, whatever the device.
    const ownStore = isAndroid() ? message.replace('iTunes App Store', 'Google Play Store') : message;
    await popup({ title, message: ownStore, buttons: [button] });
  }

  private show(item: LaunchItem): void {
    const onIos = isIos();
    switch (item.featurePathType) {
      case VIEW_TYPES.VIEW_SERVER:
        return this.$webvjump.changeToServer(item);
      case VIEW_TYPES.VIEW_LOCAL:
      case VIEW_TYPES.VIEW_MOBILEDEBIT:
        return this.$webvjump.changeToLocal(item);
      case VIEW_TYPES.VIEW_DEPOSIT:
        return this.$webvjump.changeToSection(item);
      case VIEW_TYPES.VIEW_DISABLED:
        return;
      case VIEW_TYPES.VIEW_FINDBRANCH:
        return NUV.ZqMap.startFindBranch();
      case VIEW_TYPES.VIEW_EXTERNAL_BROWSER:
        if (onIos) window.browser?.show(NUV.AppConfig.apiBase + item.serverPath);
        else this.$webvjump.openExternalBrowser(item);
        return;
      case VIEW_TYPES.LAUNCH_EXTERNAL_PAGE:
        return this.$webvjump.openOutside(item.serverPath);
      default:
        return this.$webvjump.changeToHome(item);
    }
  }
}

/** Android only: both the device and the shell must say so. */
function isOffline(): boolean {
  return isAndroid() && navigator.connection?.type === 'none' && window.AppConfig?.isNetworkAvailable?.() === 'false';
}
