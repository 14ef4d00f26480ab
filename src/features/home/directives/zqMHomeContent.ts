/*
 * Chooses how many rows and columns of icons home shows, by device and by login status. The base
 * class holds the inputs, the output and the choice, and three components supply the numbers for
 * phone, upright tablet and tablet on its side. They share one template, so what it uses must
 * exist on the base class or on all three.
 */
import { Component, Directive, computed, inject, input, output } from '@angular/core';
import { Properties } from '@common/properties';
import { LaunchItem } from '@core/launchItem';
import { SdkLoginStatusService } from '@core/services/sdkLoginStatusService';
import { ZqMFlexIconGrid } from './zqMFlexIconGrid';
import { ZqMQuickview } from './zqMQuickview';

interface Grid {
  readonly rows: number;
  readonly columns: number;
}

/** The balance preview above the icons, in as many rows and columns as suit the device and the preview's height. */
@Directive()
abstract class ZqMHomeContent {
  private readonly $sdkLoginStatusService = inject(SdkLoginStatusService);
  /**
   * Subclass fields get their values after the base constructor has run, so nothing in the base
   * may read them while it is being built.
   */
  protected abstract readonly signedIn: Grid;
  protected abstract readonly signedOut: Grid;

  readonly homeTextProperties = input.required<Properties>();
  readonly iconTextProperties = input.required<Properties>();
  readonly icons = input<readonly LaunchItem[]>();
  readonly onIconClicked = output<LaunchItem>();

  /**
   * Computed on first reading, by which time the subclass has set both grids. It follows the login
   * status where that is a signal.
   */
  readonly grid = computed(() => (this.$sdkLoginStatusService.isLoggedIn() ? this.signedIn : this.signedOut));
}

@Component({
  selector: 'zq-m-home-content-phone',
  templateUrl: './html/zq-m-home-content.html',
  imports: [ZqMFlexIconGrid, ZqMQuickview],
})
export class ZqMHomeContentPhone extends ZqMHomeContent {
  protected readonly signedIn = { rows: 3, columns: 3 };
  /**
   * Field order matters: `signedIn` must be set before it is reused here.
   */
  protected readonly signedOut = this.signedIn;
}

@Component({
  selector: 'zq-m-home-content-tablet-portrait',
  templateUrl: './html/zq-m-home-content.html',
  imports: [ZqMFlexIconGrid, ZqMQuickview],
})
export class ZqMHomeContentTabletPortrait extends ZqMHomeContent {
  protected readonly signedIn = { rows: 3, columns: 4 };
  /**
   * Signed out there is room for one more row: 16 icons a page in place of 12.
   */
  protected readonly signedOut = { rows: 4, columns: 4 };
}

@Component({
  selector: 'zq-m-home-content-tablet-landscape',
  templateUrl: './html/zq-m-home-content.html',
  imports: [ZqMFlexIconGrid, ZqMQuickview],
})
export class ZqMHomeContentTabletLandscape extends ZqMHomeContent {
  protected readonly signedIn = { rows: 4, columns: 3 };
  /**
   * Twelve icons either way, in a low and wide block when signed out and a taller, narrower one
   * when signed in.
   */
  protected readonly signedOut = { rows: 2, columns: 6 };
}
