/*
 * Starts the requests for icons and banner without waiting for either, then reads the balances
 * ahead unless a new token has to come first.
 */
import { Injectable, inject } from '@angular/core';
import { NUV } from '@nuv';
import { IconService } from './IconService';
import { QuickviewMarks } from './quickviewMarks';
import { ServiceBanner } from './serviceBanner';
import { ServiceQuickView } from './serviceQuickView';

/** At the app's start, what home shows is asked for along with its texts, not after them. */
@Injectable({ providedIn: 'root' })
export class HomeHeadStart {
  private readonly IconService = inject(IconService);
  private readonly $serviceBanner = inject(ServiceBanner);
  private readonly $serviceQuickView = inject(ServiceQuickView);
  private readonly marks = inject(QuickviewMarks);

  async begin(): Promise<void> {
    this.IconService.getIcons.ahead();
    this.$serviceBanner.getBannerData.ahead();
    if (!this.waitsForNewToken()) await this.$serviceQuickView.readAhead();
  }

  /**
   * Either sign is enough to hold the balances back. Both are compared as text, so a mark that has
   * not been set does not count as 'false'.
   */
  private waitsForNewToken(): boolean {
    return NUV.AppConfig.quickViewTokenRefreshRequired === 'true' || this.marks.getTokenRefreshed() === 'false';
  }
}
