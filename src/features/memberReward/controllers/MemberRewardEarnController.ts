/*
 * Loads the member's earnings on entering and opens the host's transfer page on request. The two
 * are independent: the transfer uses a fixed launch item and needs nothing from the loaded page,
 * so it also works while loading or after a failure.
 */
import { Component, inject } from '@angular/core';
import { loadable } from '@common/loadable';
import { spoken } from '@common/spoken';
import { NuvBar } from '@core/directives/nuvBar';
import { NuvIcon } from '@core/directives/nuvIcon';
import { LaunchItem } from '@core/launchItem';
import { NuvLaunchAdaptor } from '@core/services/NuvLaunchAdaptor';
import { ScreenLifecycle } from '@navigation/state';
import { VIEW_TYPES } from '@nuv';
import { ZqMListComponent } from '../components/listComponent/list.component';
import { RewardPicture } from '../directives/rewardPicture';
import { MemberRewardService } from '../services/memberRewardService';
import { rewardTexts } from '../services/rewardTexts';

/**
 * The query goes along with the path and has the host's page start with these choices.
 */
const TRANSFER_REWARDS: LaunchItem = {
  feature: 'Transfers',
  featurePathType: VIEW_TYPES.VIEW_SERVER,
  path: 'transfers',
  serverPath: '/OnlineBanking/Transfers/?transferType=mine&selectMemberReward',
  authenticate: false,
};

/** What the member has earned, and the way to the host's page that transfers it. */
@Component({
  selector: 'nuv-member-reward-earn',
  templateUrl: '../html/Earn.html',
  styleUrl: '../html/aside.css',
  imports: [NuvBar, NuvIcon, RewardPicture, ZqMListComponent],
})
export class MemberRewardEarnController implements ScreenLifecycle {
  private readonly $memberRewardService = inject(MemberRewardService);
  private readonly NuvLaunchAdaptor = inject(NuvLaunchAdaptor);

  readonly texts = rewardTexts();
  /**
   * The request is given as a function, not as a promise, so that each load can ask the service
   * anew.
   */
  readonly earned = loadable(() => this.$memberRewardService.getEarn());
  /** The button works before the host has sent its caption. */
  readonly transferName = spoken('Transfer');

  /**
   * The load is not awaited, so the screen does not wait for the host.
   */
  onEnter(): void {
    void this.earned.load();
  }

  transferRewards(): void {
    // The launcher gets a copy, so a field that it sets does not stay in the constant for the next
    // launch.
    this.NuvLaunchAdaptor.launchNuvView({ ...TRANSFER_REWARDS });
  }
}
