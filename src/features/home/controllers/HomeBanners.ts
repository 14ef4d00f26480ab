/*
 * Keeps the host's announcements for one home screen in a single signal and derives from it which
 * kind may show. Loading replaces the signal's value and a dismissal changes one field of it; the
 * home screen also writes it directly to bring back an earlier visit. The three computed flags
 * exclude one another, so at most one kind of announcement shows at a time.
 */
import { computed, inject, signal } from '@angular/core';
import { oneAtATime } from '@common/oneAtATime';
import { json } from '@common/shape';
import { linkTarget } from '@core/directives/linkTarget';
import { launchItem } from '@core/launchItem';
import { NuvLaunchAdaptor } from '@core/services/NuvLaunchAdaptor';
import { SdkLoginStatusService } from '@core/services/sdkLoginStatusService';
import { Viewport } from '@core/services/viewport';
import { Webvjump } from '@core/services/webvjump';
import { bySense } from '../services/bySense';
import { Banner, BannerSetup, ServiceBanner } from '../services/serviceBanner';

export interface BannerData {
  readonly closeIcon: boolean;
  readonly banners: readonly Banner[];
  readonly bannerDismissed: boolean;
  /** Within its window. */
  readonly isMaintenanceBannerEnabled: boolean;
  readonly maintenanceMessage: string;
  readonly tips: string;
}

const DISMISSED_KEY = 'mobapp_dismiss_ad';
/**
 * Serves both as the value before the first load and as the result of a failed one. With these
 * values the three flags below are false.
 */
const NO_BANNERS: BannerData = {
  closeIcon: false,
  banners: [],
  bannerDismissed: false,
  isMaintenanceBannerEnabled: false,
  maintenanceMessage: '',
  tips: '',
};

/** What the host has to say on one home screen: a word on maintenance, else its marketing banners, else a tip. */
export class HomeBanners {
  private readonly $serviceBanner = inject(ServiceBanner);
  private readonly $sdkLoginStatusService = inject(SdkLoginStatusService);
  private readonly viewport = inject(Viewport);
  private readonly NuvLaunchAdaptor = inject(NuvLaunchAdaptor);
  private readonly $webvjump = inject(Webvjump);

  readonly bannerData = signal(NO_BANNERS, bySense);

  readonly isMaintenanceBannerShowing = computed(() => {
    const { isMaintenanceBannerEnabled, maintenanceMessage } = this.bannerData();
    return isMaintenanceBannerEnabled && !!maintenanceMessage && this.hasRoom();
  });
  readonly isBannerShowing = computed(() => {
    const { banners, isMaintenanceBannerEnabled, bannerDismissed } = this.bannerData();
    // This tests the maintenance flag alone, not its message. With the flag on and an empty
    // message neither banner shows, and the place is left to a tip.
    return banners.length > 0 && !isMaintenanceBannerEnabled && !bannerDismissed && this.hasRoom();
  });
  readonly isTooltipShowing = computed(() => {
    const isTaken = this.isBannerShowing() || this.isMaintenanceBannerShowing();
    return !!this.bannerData().tips && !isTaken && this.hasRoom();
  });

  readonly onBannerClicked = oneAtATime(async ({ link }: Banner) => {
    try {
      // Only the first target counts. An empty list leaves target undefined, and the optional
      // chains below then end in an empty link.
      const [target] = await this.$serviceBanner.legacyURL(link);
      const item = target?.bannerJson?.[0];
      // A launch item takes precedence over a url. It goes through the launchItem shape first, and
      // an error thrown there ends in the catch below, so nothing is launched.
      if (item) this.NuvLaunchAdaptor.launchNuvView(json(launchItem)(item));
      else this.$webvjump.follow(linkTarget(target?.url?.[0] ?? ''));
    } catch {
      // Where the host names no place, the member stays.
    }
  });

  onBannerDismissed(): void {
    this.$serviceBanner.dismissBanner(DISMISSED_KEY);
    // The flag is read back from the service instead of being set to true, so the screen shows
    // what a later load would find as well.
    const bannerDismissed = this.$serviceBanner.isBannerDismissed(DISMISSED_KEY);
    this.bannerData.update((data) => ({ ...data, bannerDismissed }));
  }

  /**
   * A failed request or an error in dataOf ends in NO_BANNERS, not in a rejection. HomeController
   * relies on this, because it awaits banners and icons together.
   */
  async loadBannerData(): Promise<void> {
    try {
      this.bannerData.set(this.dataOf(await this.$serviceBanner.getBannerData()));
    } catch {
      // Home does without banners.
      this.bannerData.set(NO_BANNERS);
    }
  }

  private dataOf(setup: BannerSetup): BannerData {
    // The window is tested once for each load. A maintenance word whose endDate passes while home
    // is open stays until the data is loaded again.
    const isWithinWindow = this.$serviceBanner.maintenanceBannerActive(setup.startDate, setup.endDate);
    return {
      closeIcon: setup.isMarketingBannerCloseButtonEnabled,
      banners: setup.banners,
      bannerDismissed: this.$serviceBanner.isBannerDismissed(DISMISSED_KEY),
      isMaintenanceBannerEnabled: setup.isMaintenanceBannerEnabled && isWithinWindow,
      maintenanceMessage: setup.maintenanceMessage,
      tips: setup.tips,
    };
  }

  /** On a tablet a signed-in member's balances take it all. */
  private hasRoom(): boolean {
    return !(this.viewport.isTablet() && this.$sdkLoginStatusService.isLoggedIn());
  }
}
