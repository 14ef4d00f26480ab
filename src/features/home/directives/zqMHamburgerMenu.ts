/*
 * Loads the menu items from the host, filters them for display and launches the one that is
 * chosen. Loading starts when home has loaded, at sign-in and sign-out, on another try, and at
 * once when the menu is made away from home. Answers can overtake each other, so a load checks
 * that it is still the newest before it changes the items. A failure keeps the former items and
 * reports to home's error panel. While the drawer is open it holds the keyboard focus, which goes
 * back on closing.
 */
import { Component, ElementRef, afterRenderEffect, computed, inject, input, signal } from '@angular/core';
import { answersInOrder } from '@common/answersInOrder';
import { whileAlive } from '@common/nuvEvents';
import { oneAtATime } from '@common/oneAtATime';
import { Properties } from '@common/properties';
import { spoken } from '@common/spoken';
import { onViewLoaded } from '@common/viewLoaded';
import { NuvIcon } from '@core/directives/nuvIcon';
import { NuvLeftOut } from '@core/directives/nuvLeftOut';
import { NuvTryAgain } from '@core/directives/nuvTryAgain';
import { RichText } from '@core/directives/richText';
import { LaunchItem } from '@core/launchItem';
import { NuvLaunchAdaptor } from '@core/services/NuvLaunchAdaptor';
import { SdkLoginStatusService } from '@core/services/sdkLoginStatusService';
import { SideMenu } from '@core/services/sideMenu';
import { UtilService } from '@core/services/utilService';
import { Viewport } from '@core/services/viewport';
import { moveFocus, placeWithin } from '@navigation/focus';
import { Navigation } from '@navigation/navigation';
import { VIEW_TYPES } from '@nuv';
import { FeatureList } from '../filters/featureList';
import { ServiceHamburger } from '../services/serviceHamburger';
import { ServiceHome } from '../services/serviceHome';

/** The side menu: the places that the host offers this member. On a phone it also holds help and the way in or out. */
@Component({
  selector: 'zq-m-hamburger-menu',
  templateUrl: './html/zq-m-hamburger-menu.html',
  imports: [NuvIcon, NuvLeftOut, NuvTryAgain, RichText],
  host: { '(keydown.escape)': 'menu.close()' },
})
export class ZqMHamburgerMenu {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly $serviceHamburger = inject(ServiceHamburger);
  private readonly $serviceHome = inject(ServiceHome);
  private readonly $sdkLoginStatusService = inject(SdkLoginStatusService);
  private readonly $utilService = inject(UtilService);
  private readonly viewport = inject(Viewport);
  private readonly NuvLaunchAdaptor = inject(NuvLaunchAdaptor);
  private readonly featureList = inject(FeatureList);
  private readonly navigation = inject(Navigation);

  readonly homeTextProperties = input.required<Properties>();
  /** Labels for items that bring none. */
  readonly hamburgerTextProperties = input.required<Properties>();

  readonly spoken = spoken;
  readonly menu = inject(SideMenu);
  /**
   * Numbers the loads, in effect: each one gets a test that tells whether a later one has been
   * started.
   */
  private readonly order = answersInOrder();
  private readonly offered = signal<readonly LaunchItem[]>([]);
  /**
   * The service's filter has already been applied to `offered`. This second filter is computed, so
   * it can follow signals that it reads.
   */
  readonly items = computed(() => this.featureList.filter(this.offered()));
  private readonly hasFailed = signal(false);
  /** What was there before a failure still leads on. */
  readonly isMissing = computed(() => this.hasFailed() && !this.items().length);
  /**
   * Repeated presses do not start loads side by side.
   */
  readonly tryAgain = oneAtATime(() => this.load());

  /**
   * The state is read so that this is worked out again after navigation. The value itself comes
   * from the address.
   */
  private readonly featureOnView = computed(() => {
    this.navigation.currentState();
    return featureOf(this.navigation.router.urlService.path());
  });

  constructor() {
    // Home waits for a listener of this name.
    onViewLoaded('HamburgerController - Home', 'Home', () => void this.load());
    // What the host offers depends on who is signed in, so both events ask again.
    whileAlive('NUV:login', () => void this.load());
    whileAlive('NUV:logout', () => void this.load());
    // An address may lead to another screen first, and home then tells nothing.
    if (this.navigation.currentState() !== 'app.home') void this.load();
    // The cleanup runs when the menu closes or is destroyed, and either way gives the focus back.
    afterRenderEffect((onCleanup) => {
      if (this.menu.isOpen()) onCleanup(this.takeFocus());
    });
  }

  isLoggedIn(): boolean {
    return this.$sdkLoginStatusService.isLoggedIn();
  }

  isPhone(): boolean {
    return !this.viewport.isTablet();
  }

  back(event: Event): void {
    this.$utilService.clickBackButton(event);
  }

  launchHelp(): void {
    this.menu.close();
    this.$serviceHamburger.launchHelp();
  }

  login(): void {
    this.menu.close();
    void this.$sdkLoginStatusService.biometricLogin();
  }

  logout(): void {
    this.menu.close();
    void this.$sdkLoginStatusService.logout();
  }

  /**
   * The drawer closes first, and the animation is switched off before the launch because that call
   * concerns the next navigation. The launcher gets a shallow copy of the item, so setting a
   * property on it leaves the menu's item alone.
   */
  launch(item: LaunchItem): void {
    this.menu.close();
    this.navigation.nextWithoutAnimation();
    this.NuvLaunchAdaptor.launchNuvView({ ...item });
  }

  /**
   * Compares first words, so an item with the path "alerts_history" also counts as on view at
   * "/app/alerts_add_contact/false". Items that open a server page never do.
   */
  isOnView({ featurePathType, path = '' }: LaunchItem): boolean {
    return featurePathType !== VIEW_TYPES.VIEW_SERVER && featureOf(`/app/${path}`) === this.featureOnView();
  }

  /**
   * The reverse of the icon grid: here the item's own label wins over the configured text.
   */
  label(item: LaunchItem): string {
    return item.iconLabel || this.hamburgerTextProperties().getText(item.feature ?? '');
  }

  private async load(): Promise<void> {
    const isNewest = this.order.ask();
    try {
      const items = await this.$serviceHamburger.getData();
      // A later load is under way or done, and this answer must not replace its items.
      if (!isNewest()) return;
      this.hasFailed.set(false);
      this.offered.set(this.$serviceHamburger.filterMenuItem(items));
      // The service gets the whole answer, not the filtered list that the menu shows.
      this.$serviceHamburger.set(items);
    } catch {
      // The menu stays as it was until the next event.
      this.hasFailed.set(true);
      // Two switches: the first names the failure, the second shows the panel.
      this.$serviceHome.updateErrorMessageControl('ajaxFailedHamburgerMenu', true);
      this.$serviceHome.updateErrorMessageControl('showErrorPanel', true);
    }
  }

  /** The keyboard goes on in the open drawer, and afterwards where it was. */
  private takeFocus(): () => void {
    // Noted before the focus moves, or the place to return to would be lost.
    const before = placeWithin(document.body);
    this.element.querySelector('button')?.focus();
    return () => moveFocus(before);
  }
}

/** The first word of a screen's address: "/app/alerts_add_contact/false" gives "alerts". */
function featureOf(address: string): string {
  // The example splits into "", "app", "alerts", "add", "contact" and "false", and index 2 is the
  // feature. A shorter address gives an empty string.
  return address.split(/[/_]/)[2]?.toLowerCase() ?? '';
}
