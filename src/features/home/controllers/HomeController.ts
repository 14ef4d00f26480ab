/*
 * Puts the home screen together from a greeting, an icon grid and banners, and ties their loading
 * to the shell's transition. The constructor brings back what the last visit left, ngOnInit starts
 * a fresh load over it, and finishLoading marks the screen as loaded and ends the transition. On
 * destruction keepVisit hands the state to ServiceHome, which carries it to the next instance. The
 * "Home" view event does not repeat the full load: it renews the name, retries icons that failed
 * and asks for a signed-in member's balances.
 */
import { Component, DestroyRef, OnInit, computed, inject, signal } from '@angular/core';
import { atMost } from '@common/atMost';
import { nuvEvents } from '@common/nuvEvents';
import { oneAtATime } from '@common/oneAtATime';
import { Properties } from '@common/properties';
import { signInTest } from '@common/signInPeriod';
import { onViewLoaded } from '@common/viewLoaded';
import { NuvBar, NuvBarLeft, NuvBarRight } from '@core/directives/nuvBar';
import { NuvIcon } from '@core/directives/nuvIcon';
import { NuvSpinner } from '@core/directives/nuvSpinner';
import { NuvTryAgain } from '@core/directives/nuvTryAgain';
import { LaunchItem, MOBILE_DEBIT } from '@core/launchItem';
import { KeyboardService } from '@core/services/KeyboardService';
import { NuvLaunchAdaptor } from '@core/services/NuvLaunchAdaptor';
import { NuvTransition } from '@core/services/nuvTransition';
import { SdkLoginStatusService } from '@core/services/sdkLoginStatusService';
import { SideMenu } from '@core/services/sideMenu';
import { Viewport } from '@core/services/viewport';
import { Navigation } from '@navigation/navigation';
import { resolved } from '@navigation/resolved';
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
import { ServiceHamburger } from '../services/serviceHamburger';
import { ServiceHome } from '../services/serviceHome';
import { ServiceModal } from '../services/serviceModal';
import { HomeBanners } from './HomeBanners';
import { HomeGreeting } from './HomeGreeting';
import { HomeIcons } from './HomeIcons';

const OVERLAY_MS = 50;
/** Banners that come with the icons move nothing on the screen; later ones are not waited for. */
const BANNER_WAIT_MS = 500;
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
    NuvIcon,
    NuvSpinner,
    NuvTryAgain,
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
  private readonly $serviceModal = inject(ServiceModal);
  private readonly $serviceHamburger = inject(ServiceHamburger);
  protected readonly $sdkLoginStatusService = inject(SdkLoginStatusService);
  protected readonly viewport = inject(Viewport);
  protected readonly NuvLaunchAdaptor = inject(NuvLaunchAdaptor);
  private readonly nuvTransition = inject(NuvTransition);
  private readonly KeyboardService = inject(KeyboardService);
  protected readonly menu = inject(SideMenu);
  private readonly navigation = inject(Navigation);
  private readonly scope = inject(DestroyRef);
  /**
   * Made when the screen is built. Once it no longer holds, keepVisit leaves the title out, so one
   * member's name does not greet the next.
   */
  private readonly isCurrent = signInTest();

  readonly _HomeTextProperties = resolved<Properties>('_HomeTextProperties');
  readonly _IconTextProperties = resolved<Properties>('_IconTextProperties');

  /**
   * The greeting, the grid and the banners are plain classes that call inject in their own fields.
   * They must be created while this component is being constructed; in ngOnInit, inject would
   * throw.
   */
  readonly greeting = new HomeGreeting(() => this._HomeTextProperties.get('HomePageTitle'));
  readonly grid = new HomeIcons();
  readonly banners = new HomeBanners();
  private readonly isLoaded = signal(false);
  /**
   * Loading also ends when the icons fail, so isLoaded alone does not mean there is something to
   * show. After a failed first load isLoaded is true and hasFailed is true; a successful retry
   * only has to clear hasFailed.
   */
  readonly dataReady = computed(() => this.isLoaded() && !this.grid.hasFailed());

  readonly getLayout = computed(() => {
    if (this.isPhone()) return 'PHONE';
    return this.viewport.isPortrait() ? 'TABLET_PORTRAIT' : 'TABLET_LANDSCAPE';
  });

  /**
   * A failed load does not reject but sets hasFailed, which is why the flag is read after the
   * await.
   */
  readonly tryAgain = oneAtATime(async () => {
    await this.loadHomeData();
    // The side menu has mostly failed as well, and loads when home is shown.
    if (!this.grid.hasFailed()) this.$serviceHome.enter();
  });

  constructor() {
    // This runs before ngOnInit starts the load, so the old data cannot overwrite newer data.
    this.showLastVisit();
    this.scope.onDestroy(() => this.keepVisit());
    onViewLoaded('Home', 'Home', () => this.onHomeViewLoadedHandler());
  }

  ngOnInit(): void {
    if (this._HomeTextProperties.getText('Modal.enabled') === 'true') this.promoteAutodeposit();
    // Only this first load names a source for transitionEnd; tryAgain leaves it out.
    void this.loadHomeData('FirstRun');
  }

  onEnter(): void {
    this.$serviceHome.enter();
    if (NUV.AppConfig.isPaymentsIconLaunch) this.payByShortcut();
  }

  isLoggedIn(): boolean {
    return this.$sdkLoginStatusService.isLoggedIn();
  }

  isPhone(): boolean {
    return !this.viewport.isTablet();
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

  /** The last step of every load of the screen: the next "Home" event may pass, and the shell takes its overlay away. */
  protected finishLoading(source?: string): void {
    NUV.$eventService.homeViewFired = false;
    this.isLoaded.set(true);
    // The test for a move runs when the timer fires, so a navigation that starts within the 50 ms
    // still keeps the overlay.
    setTimeout(() => {
      // A sign-in for another screen builds home anew, too, and the overlay waits for that screen.
      if (!this.navigation.isMoving()) this.nuvTransition.transitionEnd(source ? { source } : undefined);
    }, OVERLAY_MS);
  }

  private async loadHomeData(source?: string): Promise<void> {
    // The name is not awaited: a slow answer changes the title later and does not hold the screen
    // back.
    void this.greeting.loadNickName();
    // Icons set the pace and banners get 500 ms at most. With icons after 200 ms and banners after
    // 800 ms the wait ends at about 500 ms, and the banners still appear when they come; with
    // icons after 900 ms it ends at 900 ms. Neither load rejects, so finishLoading is reached even
    // when both fail.
    await Promise.all([this.grid.loadIconData(), atMost(BANNER_WAIT_MS, this.banners.loadBannerData())]);
    this.finishLoading(source);
  }

  private onHomeViewLoadedHandler(): void {
    this.KeyboardService.removeKeyboardMargins();
    this.nuvTransition.transitionEnd();
    void this.greeting.loadNickName();
    // Icons that have loaded are left alone. When the retry succeeds, dataReady follows hasFailed,
    // so finishLoading is not needed here.
    if (this.grid.hasFailed()) void this.grid.loadIconData();
    // Before a sign-in this event comes first, and a reload now would hold back the one that the sign-in asks for.
    if (this.isLoggedIn()) nuvEvents.broadcast('QUICKVIEW:reload');
    // This path does not pass through finishLoading, so it has to clear the flag itself.
    NUV.$eventService.homeViewFired = false;
  }

  /** The member has opened the app by its payments shortcut, which stands for one payment. */
  private payByShortcut(): void {
    // Cleared before the launch, so that coming back to home does not start a second payment.
    NUV.AppConfig.isPaymentsIconLaunch = false;
    this.nuvTransition.transitionEnd({ source: 'FirstRun' });
    void this.NuvLaunchAdaptor.proceedToLaunchPayment({ ...MOBILE_DEBIT });
  }

  private promoteAutodeposit(): void {
    // The modal's code is imported only when this function is called, which keeps it out of home's
    // own load.
    const template = () => import('../directives/marketingModal').then((file) => file.MarketingModal);
    void this.$serviceModal.init(template, this.scope, this._HomeTextProperties, {
      showOnce: true,
      accept: () => this.NuvLaunchAdaptor.launchNuvView({ ...AUTODEPOSIT }),
      decline: (hide) => hide(),
    });
  }

  /** It stands at once; the host's newest follows. */
  private showLastVisit(): void {
    // Empty when no earlier home screen had finished loading; the screen then waits for its first
    // load.
    const visit = this.$serviceHome.lastVisit;
    if (!visit) return;
    // A kept title is undefined when the sign-in had changed by then, and the neutral title stands
    // in. An empty kept title would stay, since only null and undefined are replaced.
    this.greeting.homePageTitle.set(visit.title ?? this._HomeTextProperties.get('HomePageTitle'));
    this.grid.offered.set(visit.icons);
    this.banners.bannerData.set(visit.bannerData);
    // hasFailed starts as false, so dataReady is true from here on, before any request. If the
    // load that follows fails, dataReady turns false again in spite of the icons kept.
    this.isLoaded.set(true);
  }

  private keepVisit(): void {
    // A screen that did not load, or whose icons failed, stores nothing, and the visit kept before
    // it remains.
    if (!this.dataReady()) return;
    // The icons are kept unfiltered, so the next screen filters them afresh for whoever is using
    // it then.
    this.$serviceHome.lastVisit = {
      title: this.isCurrent() ? this.greeting.homePageTitle() : undefined,
      icons: this.grid.offered(),
      bannerData: this.banners.bannerData(),
    };
  }
}
