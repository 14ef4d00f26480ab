/*
 * Fetches the rewards data from the host through the SDK adapter. Each answer arrives as unknown
 * and passes through a shape check, rewardPage or the yes-or-no check below, before a caller sees
 * it. A failed call rejects, and callers have to deal with that.
 */
import { Injectable, inject } from '@angular/core';
import { boolean, optional, record } from '@common/shape';
import { MemberSdkAdapter } from '@core/services/memberSdkAdapter';
import { RewardPage, rewardPage } from './rewardPage';

/**
 * An answer without a value counts as false, so a disclaimer is taken as unsigned unless the host
 * says otherwise.
 */
const check = record({ value: optional(boolean, false) });

/** Every figure of the rewards comes from the host; nothing is kept. */
@Injectable({ providedIn: 'root' })
export class MemberRewardService {
  private readonly $sdkAdapter = inject(MemberSdkAdapter);

  getSaveOnYear(): Promise<RewardPage> {
    return this.get('saveOnYear').then(rewardPage);
  }

  getSaveOnMonths(): Promise<RewardPage> {
    return this.get('saveOnMonths').then(rewardPage);
  }

  getEarn(): Promise<RewardPage> {
    return this.get('earn').then(rewardPage);
  }

  getGive(): Promise<RewardPage> {
    return this.get('give').then(rewardPage);
  }

  /** Whether the member has signed it. */
  async getDisclaimer(): Promise<boolean> {
    return check(await this.get('disclaimer')).value;
  }

  async setDisclaimer(): Promise<void> {
    await this.$sdkAdapter.repeatable.callSDKPost('disclaimer', {});
  }

  async getHasRewardData(): Promise<boolean> {
    return check(await this.get('hasRewardData')).value;
  }

  private get(apiMethod: string): Promise<unknown> {
    return this.$sdkAdapter.callSDKGet(apiMethod, {});
  }
}
