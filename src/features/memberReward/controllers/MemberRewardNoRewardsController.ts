/*
 * Tells the member that there are no rewards and offers the way home; it does not ask the host
 * again.
 */
import { Component, inject } from '@angular/core';
import { NuvBar } from '@core/directives/nuvBar';
import { RichText } from '@core/directives/richText';
import { StateService } from '@uirouter/core';
import { CreditUnionLogo } from '../directives/creditUnionLogo';
import { rewardTexts } from '../services/rewardTexts';

/** The host has no reward data for the member. */
@Component({
  selector: 'nuv-member-reward-no-rewards',
  templateUrl: '../html/NoRewards.html',
  imports: [CreditUnionLogo, NuvBar, RichText],
})
export class MemberRewardNoRewardsController {
  private readonly $state = inject(StateService);

  readonly texts = rewardTexts();

  /**
   * Goes to a named state and not back in the history, so it ends at home however the member came
   * here.
   */
  goHome(): void {
    this.$state.go('app.home');
  }
}
