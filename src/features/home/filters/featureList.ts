import { Injectable, inject } from '@angular/core';
import { LaunchItem } from '@core/launchItem';
import { ApplePayService } from '@core/services/applePayService';
import { SdkLoginStatusService } from '@core/services/sdkLoginStatusService';

/** Keeps the launch items that the member may see now. */
@Injectable({ providedIn: 'root' })
export class FeatureList {
  private readonly $sdkLoginStatusService = inject(SdkLoginStatusService);
  private readonly applePayService = inject(ApplePayService);

  filter(items: readonly LaunchItem[]): LaunchItem[] {
    const suits = this.$sdkLoginStatusService.isLoggedIn()
      ? suitsMember(this.$sdkLoginStatusService.isKvrtUser())
      : suitsAnybody;
    return items.filter((item) => suits(item) && (item.feature !== 'ApplePay' || this.applePayService.checkApplePay()));
  }
}

function suitsMember(smallBusiness: boolean): (item: LaunchItem) => boolean {
  // Opening an account through the partner is not for businesses, whatever its flags say.
  return ({ feature, kvrtOnly }) => (feature === 'QuibGrow' ? !smallBusiness : !kvrtOnly || smallBusiness);
}

function suitsAnybody({ kvrtOnly, hideIfNotAuthenticated }: LaunchItem): boolean {
  return !kvrtOnly && !hideIfNotAuthenticated;
}
