/*
 * Holds the state and the actions of the app's frame, which a phone and a tablet component share,
 * each with a template of its own. Computed signals follow the navigation, the viewport and the
 * texts, so the frame keeps up with each move without being rebuilt. The constructor starts what
 * lasts as long as the frame, such as the keyboard events, the watch on sign-in and sign-out and,
 * on Android, the back key. Signing in or out leaves the menu first and then hands over to the
 * login service.
 */
import { NgComponentOutlet } from '@angular/common';
import { Component, DestroyRef, Directive, Signal, Type, computed, inject, signal } from '@angular/core';
import { onBackKey } from '@common/backKey';
import { whileAlive } from '@common/nuvEvents';
import { isAndroid } from '@common/platform';
import { Properties } from '@common/properties';
import { dropSecondTaps } from '@common/secondTap';
import { endedSignIns } from '@common/signInPeriod';
import { spoken } from '@common/spoken';
import { Navigation } from '@navigation/navigation';
import { NuvOutlet } from '@navigation/nuvOutlet';
import { Screen } from '@navigation/screen';
import { NUV } from '@nuv';
import { onDeviceReady, platformReady } from '@platform/device/ready';
import { NuvSignInOver } from '../directives/nuvSignInOver';
import { CustomConfig } from '../services/CustomConfig';
import { Help } from '../services/help';
import { KeyboardService } from '../services/KeyboardService';
import { PropertiesLoaderService } from '../services/PropertiesLoaderService';
import { renewScreensWithSignIn } from '../services/renewScreens';
import { SdkLoginStatusService } from '../services/sdkLoginStatusService';
import { SIDE_MENU, SideMenu } from '../services/sideMenu';
import { UtilService } from '../services/utilService';
import { UnseenOutcomes } from '../services/unseenOutcomes';
import { Viewport } from '../services/viewport';
import { FrameButtons } from './FrameButtons';
import { NavBarController } from './NavBarController';

/** Below whatever lies over the screen: a dialog, a pop-up, a busy overlay. */
const BACK_KEY_PRIORITY = 401;
/**
 * Stays a tuple, because `lastRead` gets its parts spread out as separate arguments.
 */
const HOME_TEXTS = ['features/home/data/home-text', 'HomePage'] as const;

/** What the phone's and the tablet's frame have in common. */
@Directive()
abstract class AppController {
  private readonly $sdkLoginStatusService = inject(SdkLoginStatusService);
  private readonly $utilService = inject(UtilService);
  private readonly viewport = inject(Viewport);
  private readonly KeyboardService = inject(KeyboardService);
  private readonly navigation = inject(Navigation);
  private readonly help = inject(Help);
  private readonly PropertiesLoaderService = inject(PropertiesLoaderService);
  /**
   * Null where no side menu is provided; `menuType` then stays null as well.
   */
  private readonly menuWidget = inject(SIDE_MENU, { optional: true });

  private readonly screen = inject(Screen);

  readonly _HamburgerTextProperties = this.latestTexts('_HamburgerTextProperties');
  readonly _HomeTextProperties = this.latestTexts('_HomeTextProperties', HOME_TEXTS);

  /**
   * A template reaches only members of its class, hence the field for an imported function.
   */
  readonly spoken = spoken;
  readonly menu = inject(SideMenu);
  readonly menuType = signal<Type<unknown> | null>(null);
  /**
   * Gives a new object whenever either of the texts changes, so whoever reads it hears of both.
   */
  readonly menuInputs = computed(() => ({
    hamburgerTextProperties: this._HamburgerTextProperties(),
    homeTextProperties: this._HomeTextProperties(),
  }));
  /** The hook for a brand's own rules. */
  readonly brand = signal('');
  /**
   * Set by a sign-out and cleared by the next sign-in. By itself it says nothing about the screen
   * on view, which `isSignInOver` adds.
   */
  private readonly hasEnded = signal(false);
  /** The screen on view needs a member, and none is signed in any more. */
  readonly isSignInOver = computed(() => {
    // Leaves out the first entry of `shown()`. With one entry or none `within` is empty and the
    // sign-in never counts as over; with three, the third decides by its `isOpenToAll`.
    const [, ...within] = this.navigation.shown();
    return this.hasEnded() && within.length > 0 && !within.at(-1)?.state.isOpenToAll;
  });
  readonly isHome = computed(() => this.navigation.currentState() === 'app.home');
  /**
   * Home alone can go without the menu, and only if its configuration does not keep it.
   */
  readonly isWithoutMenu = computed(() => this.isHome() && !CustomConfig.getHomeStateConfig().keepsSideMenu);
  readonly sidePanelWidth = computed(() =>
    this.viewport.isPortrait() ? NUV.tabletMenuWidthPortrait : NUV.tabletMenuWidthlandscape,
  );

  constructor() {
    void platformReady().then(() => this.brand.set(`${NUV.AppConfig.Brand}MobileApp`));
    // The type arrives through a promise, so `menuType` is null at first and whatever draws the
    // menu must allow for that.
    void this.menuWidget?.().then((type) => this.menuType.set(type));
    this.KeyboardService.addKeyboardEvents();
    inject(DestroyRef).onDestroy(() => this.KeyboardService.removeKeyboardEvents());
    // The text changes with the state or the menu, for example from `app.home false` to `app.home
    // true` when the menu opens. The call gives back a function, which runs when the frame is
    // destroyed.
    inject(DestroyRef).onDestroy(dropSecondTaps(() => `${this.navigation.currentState()} ${this.menu.isOpen()}`));
    if (isAndroid()) void this.followBackKey();
    renewScreensWithSignIn();
    inject(UnseenOutcomes).keepTelling();
    // At the start of the app nobody was signed in.
    whileAlive('NUV:logout', () => this.hasEnded.set(endedSignIns() > 0));
    // Without this, `isSignInOver` would stay true for a member who has signed in again on the
    // same screen.
    whileAlive('NUV:login', () => this.hasEnded.set(false));
  }

  isLoggedIn(): boolean {
    return this.$sdkLoginStatusService.isLoggedIn();
  }

  phoneToggleMenu(): void {
    this.menu.toggle();
  }

  login(): void {
    // Comes before the login service is called, so the menu is already closed when that begins its
    // work.
    this.leaveMenu();
    void this.$sdkLoginStatusService.biometricLogin();
  }

  logout(): void {
    this.leaveMenu();
    void this.$sdkLoginStatusService.logout();
  }

  launchHelp(): void {
    this.help.launchHelp();
  }

  /** The frame is the one screen that is never built anew, whether the device's language changes or the host sends its texts late. */
  private latestTexts(name: string, source?: typeof HOME_TEXTS): Signal<Properties> {
    // Texts with a source come from the loader's last reading and fall back on the screen's values
    // while there is none. The menu's texts name no source and come from the screen's values
    // straight away.
    return computed(() => {
      // The result is dropped on purpose: reading it ties this computed to the navigation, so that
      // the texts are looked up again after a move.
      this.navigation.shown();
      const lastRead = source && this.PropertiesLoaderService.lastRead(...source);
      return lastRead ?? (this.screen.values[name] as Properties);
    });
  }

  /**
   * Shared by `login` and `logout`. It also asks the navigation to do without the animation next
   * time.
   */
  private leaveMenu(): void {
    this.menu.close();
    this.navigation.nextWithoutAnimation();
  }

  private async followBackKey(): Promise<void> {
    // In the bridge app the key is not listened to until the device reports that it is ready.
    if (NUV.isBridgeApp) await onDeviceReady();
    // An open menu takes the key for itself; only when it is closed does the key act as the back
    // button.
    onBackKey(BACK_KEY_PRIORITY, () => (this.menu.isOpen() ? this.menu.close() : this.$utilService.clickBackButton()));
  }
}

@Component({
  selector: 'nuv-app-phone',
  templateUrl: '../html/app_phone.html',
  imports: [FrameButtons, NavBarController, NgComponentOutlet, NuvOutlet, NuvSignInOver],
})
export class AppPhoneController extends AppController {}

@Component({
  selector: 'nuv-app-tablet',
  templateUrl: '../html/app_tablet.html',
  imports: [FrameButtons, NavBarController, NgComponentOutlet, NuvOutlet, NuvSignInOver],
})
export class AppTabletController extends AppController {}
