/*
 * Takes the member's answer to the disclaimer. With the box ticked, the signature goes to the host
 * and the visit goes on to app.memberReward; without it, the member goes home and nothing is sent.
 */
import { Component, inject, signal } from '@angular/core';
import { oneAtATime } from '@common/oneAtATime';
import { spoken } from '@common/spoken';
import { NuvBar } from '@core/directives/nuvBar';
import { RichText } from '@core/directives/richText';
import { ZqMErrorMessage } from '@core/directives/zqMErrorMessage';
import { ZqMRfmCheckbox } from '@core/forms/zqMRfmCheckbox';
import { StateService } from '@uirouter/core';
import { RewardPicture } from '../directives/rewardPicture';
import { MemberRewardService } from '../services/memberRewardService';
import { rewardTexts } from '../services/rewardTexts';

/** The member signs the disclaimer once, or goes home without. */
@Component({
  selector: 'nuv-member-reward-disclaimer',
  templateUrl: '../html/Disclaimer.html',
  imports: [NuvBar, RewardPicture, RichText, ZqMErrorMessage, ZqMRfmCheckbox],
})
export class MemberRewardDisclaimerController {
  private readonly $memberRewardService = inject(MemberRewardService);
  private readonly $state = inject(StateService);

  readonly texts = rewardTexts();
  readonly isConfirmed = signal(false);
  readonly isRefused = signal(false);
  readonly spoken = spoken;

  /**
   * Signing hands its promise to oneAtATime, while going home hands over nothing to wait for.
   */
  readonly answer = oneAtATime(() => (this.isConfirmed() ? this.sign() : void this.$state.go('app.home')));

  private async sign(): Promise<void> {
    // The message of an earlier refusal goes away before the new try.
    this.isRefused.set(false);
    try {
      // The screen changes only after this succeeds. On a failure the member stays here, with the
      // box still ticked, and can answer again.
      await this.$memberRewardService.setDisclaimer();
      this.$state.go('app.memberReward');
    } catch {
      this.isRefused.set(true);
    }
  }
}
