import { Component, DestroyRef, OnInit, computed, inject, input, signal } from '@angular/core';
import { nuvEvents, whileAlive } from '@common/nuvEvents';
import { oneAtATime } from '@common/oneAtATime';
import { openAddress } from '@common/openAddress';
import { Properties } from '@common/properties';
import { signInTest } from '@common/signInPeriod';
import { spoken } from '@common/spoken';
import { onViewLoaded } from '@common/viewLoaded';
import { NuvIconAlert, NuvIconHelp, NuvIconLock, NuvIconLockOpen } from '@core/directives/nuvIcons';
import { LaunchItem, MOBILE_DEBIT } from '@core/launchItem';
import { NuvBar, NuvBarLeft, NuvBarRight } from '@core/services/appBar';
import { KeyboardService } from '@core/services/KeyboardService';
import { LocalStorage } from '@core/services/localStorage';
import { NuvLaunchAdaptor } from '@core/services/NuvLaunchAdaptor';
import { NuvTransition } from '@core/services/nuvTransition';
import { SdkLoginStatusService } from '@core/services/sdkLoginStatusService';
import { SideMenu } from '@core/services/sideMenu';
import { UtilService } from '@core/services/utilService';
import { PaymentReplenishmentService } from '@features/payments-tap/nuv-PaymentReplenishmentService';
import { VotingService } from '@features/voting/nuv-VotingService';
import { ScreenLifecycle } from '@navigation/state';
import { NUV, VIEW_TYPES } from '@nuv';
import { ZqMBanner } from '../directives/zqMBanner';
import {
  ZqMHomeContentPhone,
  ZqMHomeContentTabletLandscape,
  ZqMHomeContentTabletPortrait,
} from '../directives/zqMHomeContent';
import { ZqMMaintenanceBanner } from '../directives/zqMMaintenanceBanner';
import { ZqMTooltip } from '../directives/zqMTooltip';
import { FeatureList } from '../filters/featureList';
import { IconService } from '../services/IconService';
import { LastLoginNickname } from '../services/lastLoginNickname';
import { Banner, ServiceBanner } from '../services/serviceBanner';
import { ServiceHamburger } from '../services/serviceHamburger';
import { BannerData, ServiceHome } from '../services/serviceHome';
import { ServiceModal } from '../services/serviceModal';

const DISMISSED_KEY = 'mobapp_dismiss_ad';
const OVERLAY_MS = 50;
/** News from the host that says the same again changes nothing on view. */
const bySense = { equal: (one: unknown, other: unknown) => JSON.stringify(one) === JSON.stringify(other) };
const AUTODEPOSIT: LaunchItem = {
  feature: 'Autodeposit',
  path: 'autodeposit',
  featurePathType: VIEW_TYPES.VIEW_LOCAL,
  authenticate: true,
};

/** The app's first screen, where every way home ends. A credit union's own home screen extends it and brings a template of its own. */
@Component({
  selector: 'nuv-home',
  templateUrl: '../html/home.html',
  styleUrl: '../html/home.css',
  imports: [
    NuvBar,
    NuvBarLeft,
    NuvBarRight,
    NuvIconAlert,
    NuvIconHelp,
    NuvIconLock,
    NuvIconLockOpen,
    ZqMBanner,
    ZqMHomeContentPhone,
    ZqMHomeContentTabletLandscape,
    ZqMHomeContentTabletPortrait,
    ZqMMaintenanceBanner,
    ZqMTooltip,
  ],
})
export class HomeController implements OnInit, ScreenLifecycle {
  private readonly $serviceHome = inject(ServiceHome);
  private readonly $serviceBanner = inject(ServiceBanner);
  private readonly $serviceModal = inject(ServiceModal);
  private readonly $serviceHamburger = inject(ServiceHamburger);
  protected readonly $sdkLoginStatusService = inject(SdkLoginStatusService);
  protected readonly $utilService = inject(UtilService);
  private readonly $localStorage = inject(LocalStorage);
  private readonly IconService = inject(IconService);
  private readonly featureList = inject(FeatureList);
  private readonly lastLoginNickname = inject(LastLoginNickname);
  protected readonly NuvLaunchAdaptor = inject(NuvLaunchAdaptor);
  private readonly nuvTransition = inject(NuvTransition);
  private readonly KeyboardService = inject(KeyboardService);
  private readonly paymentReplenishmentService = inject(PaymentReplenishmentService);
  private readonly VotingService = inject(VotingService);
  protected readonly menu = inject(SideMenu);
  private readonly scope = inject(DestroyRef);
  /** Stands at once; the host's newest follows. */
  private readonly lastVisit = this.$serviceHome.lastVisit();
  /** Nobody has signed in or out since the greeting came. */
  private isGreetingCurrent = signInTest();

  readonly _HomeTextProperties = input.required<Properties>();
  readonly _IconTextProperties = input.required<Properties>();

  readonly spoken = spoken;
  /** The greeting. */
  readonly homePageTitle = signal(this.lastVisit?.title ?? '');
  readonly icons = signal(this.lastVisit?.icons, bySense);
  readonly bannerData = signal<BannerData>(this.lastVisit?.bannerData ?? {}, bySense);
  readonly dataStatus = signal({ loaded: !!this.lastVisit, error: false });
  readonly dataReady = computed(() => this.dataStatus().loaded && !this.dataStatus().error);

  readonly getLayout = computed(() =>
    this.isPhone() ? 'PHONE' : this.$utilService.isPortrait() ? 'TABLET_PORTRAIT' : 'TABLET_LANDSCAPE',
  );

  readonly isMaintenanceBannerShowing = computed(() => {
    const { isMaintenanceBannerEnabled, maintenanceMessage } = this.bannerData();
    return !!isMaintenanceBannerEnabled && !!maintenanceMessage && this.hasRoomForBanners();
  });
  readonly isBannerShowing = computed(() => {
    const { banners, isMaintenanceBannerEnabled, bannerDismissed } = this.bannerData();
    return !!banners?.length && !isMaintenanceBannerEnabled && !bannerDismissed && this.hasRoomForBanners();
  });
  readonly isTooltipShowing = computed(
    () =>
      !!this.bannerData().tips &&
      !this.isBannerShowing() &&
      !this.isMaintenanceBannerShowing() &&
      this.hasRoomForBanners(),
  );

  readonly onBannerClicked = oneAtATime(async ({ link }: Banner) => {
    try {
      const [target] = await this.$serviceBanner.legacyURL(link);
      const item = target?.bannerJson?.[0];
      if (item) this.NuvLaunchAdaptor.launchNuvView(JSON.parse(item) as LaunchItem);
      else openAddress(target?.url?.[0]);
    } catch {
      // Where the host names no place, the member stays.
    }
  });

  constructor() {
    onViewLoaded('Home', 'Home', () => this.onHomeViewLoadedHandler());
    whileAlive('NUV:login', () => this.signedIn());
    whileAlive('NUV:logout', () => this.signedOut());
    this.scope.onDestroy(() => {
      if (this.dataReady())
        this.$serviceHome.keepVisit({
          title: this.homePageTitle(),
          icons: this.icons(),
          bannerData: this.bannerData(),
        });
    });
  }

  ngOnInit(): void {
    if (this._HomeTextProperties().get('Modal.enabled') === 'true') {
      void this.$serviceModal.init(
        () => import('../directives/marketingModal').then((file) => file.MarketingModal),
        this.scope,
        this._HomeTextProperties(),
        {
          showOnce: true,
          accept: () => this.NuvLaunchAdaptor.launchNuvView({ ...AUTODEPOSIT }),
          decline: (hide) => hide(),
        },
      );
    }
    void this.loadHomeData('FirstRun');
  }

  onEnter(): void {
    if (!NUV.hasAppStarted) {
      NUV.addOnAppStartListener('UpdateHomeIcons', () => this.$serviceHome.fireHomeEvents());
      return;
    }
    this.$serviceHome.enter();
    if (!NUV.AppConfig.isPaymentsIconLaunch) return;
    this.nuvTransition.transitionEnd({ source: 'FirstRun' });
    this.NuvLaunchAdaptor.proceedToLaunchPayment({ ...MOBILE_DEBIT });
  }

  isLoggedIn(): boolean {
    return this.$sdkLoginStatusService.isLoggedIn();
  }

  isPhone(): boolean {
    return this.$utilService.isPhone();
  }

  isTablet(): boolean {
    return this.$utilService.isTablet();
  }

  login(): void {
    this.menu.close();
    void this.$sdkLoginStatusService.biometricLogin();
  }

  logout(): void {
    this.menu.close();
    void this.$sdkLoginStatusService.logout();
  }

  launchHelp(): void {
    this.$serviceHamburger.launchHelp();
  }

  onIconClicked(item: LaunchItem): void {
    this.NuvLaunchAdaptor.launchNuvView({ ...item });
  }

  onBannerDismissed(): void {
    this.$serviceBanner.dismissBanner(DISMISSED_KEY);
    this.bannerData.update((data) => ({
      ...data,
      bannerDismissed: this.$serviceBanner.isBannerDismissed(DISMISSED_KEY),
    }));
  }

  /** The last step of every load of the screen: the next "Home" event may pass, and the shell takes its overlay away. */
  protected finishLoading(source?: string): void {
    NUV.$eventService.homeViewFired = false;
    this.dataStatus.update((status) => ({ ...status, loaded: true }));
    setTimeout(() => this.nuvTransition.transitionEnd(source ? { source } : undefined), OVERLAY_MS);
  }

  private async loadHomeData(source?: string): Promise<void> {
    void this.loadNickName();
    await Promise.all([this.loadIconData(), this.loadBannerData()]);
    this.finishLoading(source);
  }

  private async loadNickName(): Promise<void> {
    const stillSameSignIn = signInTest();
    const nickname =
      this.nameFromShell() ??
      (await this.lastLoginNickname.getNickname(this._HomeTextProperties().get('HomePageTitle')));
    // A late answer must not bring back the name of the member before.
    if (!stillSameSignIn()) return;
    this.isGreetingCurrent = stillSameSignIn;
    // The member may have signed in while the host was asked.
    this.homePageTitle.set(this.nameFromShell() ?? nickname);
  }

  /** With a sign-in through OAuth the shell knows what the member is called; nothing when it is the host's to say. */
  private nameFromShell(): string | undefined {
    const shell = window.AppConfig;
    const home = this._HomeTextProperties().get('HomePageTitle');
    if (shell?.getIsOktaOAuthEnabled?.() === 'true') return home;
    return shell && NUV.AppConfig.isOAuthEnabled === 'true' && this.isLoggedIn()
      ? shell.getOAuthNickName?.() || home
      : undefined;
  }

  private async loadIconData(): Promise<void> {
    try {
      const icons = await this.IconService.getIcons();
      this.icons.set(this.featureList.filter(icons));
    } catch {
      this.dataStatus.update((status) => ({ ...status, error: true }));
    }
  }

  private async loadBannerData(): Promise<void> {
    try {
      const setup = await this.$serviceBanner.getBannerData();
      this.bannerData.set({
        closeIcon: setup.isMarketingBannerCloseButtonEnabled,
        banners: setup.banners,
        bannerDismissed: this.$serviceBanner.isBannerDismissed(DISMISSED_KEY),
        isMaintenanceBannerEnabled:
          setup.isMaintenanceBannerEnabled &&
          this.$serviceBanner.maintenanceBannerActive(setup.startDate, setup.endDate),
        maintenanceMessage: setup.maintenanceMessage,
        tips: setup.tips,
      });
    } catch {
      // Home does without banners.
      this.bannerData.set({});
    }
  }

  private onHomeViewLoadedHandler(): void {
    this.KeyboardService.removeKeyboardMargins();
    this.nuvTransition.transitionEnd();
    void this.loadNickName();
    // Before a sign-in this event comes first, and a reload now would hold back the one that the sign-in asks for.
    if (this.isLoggedIn() && !this.$serviceHome.isEntering()) nuvEvents.broadcast('QUICKVIEW:reload');
    NUV.$eventService.homeViewFired = false;
  }

  private signedIn(): void {
    void this.loadNickName();
    void this.loadIconData();
    void this.paymentReplenishmentService.doReplenishmentIfNeeded();
    this.paymentReplenishmentService.startListeningForInternetConnection();
    this.VotingService.forgetCandidatesListOrder();
  }

  private signedOut(): void {
    this.$localStorage.set('timeFrame', 'this-month');
    void this.loadIconData();
    // At start the host reports that nobody is signed in: then the greeting holds.
    if (this.isGreetingCurrent()) return;
    this.homePageTitle.set(this._HomeTextProperties().get('HomePageTitle'));
    void this.loadNickName();
  }

  private hasRoomForBanners(): boolean {
    return !(this.isTablet() && this.isLoggedIn());
  }
}
