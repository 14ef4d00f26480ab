/*
 * Leads from the start of the rewards to their parts by state name, and asks the reward service
 * nothing itself.
 */
import { Component, inject } from '@angular/core';
import { NuvBar } from '@core/directives/nuvBar';
import { StateService } from '@uirouter/core';
import { CreditUnionLogo } from '../directives/creditUnionLogo';
import { RewardPicture } from '../directives/rewardPicture';
import { rewardTexts } from '../services/rewardTexts';

/** The four ways into the rewards. */
@Component({
  selector: 'nuv-member-reward-home',
  templateUrl: '../html/MemberReward.html',
  styleUrl: '../html/MemberReward.css',
  imports: [CreditUnionLogo, NuvBar, RewardPicture],
})
export class MemberRewardHomeController {
  private readonly $state = inject(StateService);

  readonly texts = rewardTexts();
  /**
   * Each path is the end of a state's name: save opens app.memberReward_save. A new tile needs a
   * state named that way, and renaming a state means changing its path here.
   */
  readonly tiles = [
    { path: 'save', picture: 'navMemberRewardSave' },
    { path: 'earn', picture: 'navMemberRewardEarn' },
    { path: 'give', picture: 'navMemberRewardGive' },
    { path: 'calculator', picture: 'navMemberRewardMore' },
  ];

  open(path: string): void {
    this.$state.go(`app.memberReward_${path}`);
  }
}
