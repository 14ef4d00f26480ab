import { Component, DestroyRef, inject, signal } from '@angular/core';
import { oneAtATime } from '@common/oneAtATime';
import { RichText } from '@core/directives/richText';
import { ZqMRfmCheckbox } from '@core/forms/zqMRfmCheckbox';
import { NuvBar } from '@core/services/appBar';
import { StateService } from '@uirouter/core';
import { RewardPicture } from '../directives/rewardPicture';
import { MemberRewardService } from '../services/memberRewardService';
import { rewardTexts } from '../services/rewardTexts';

/** The member signs the disclaimer once, or goes home without. */
@Component({
  selector: 'nuv-member-reward-disclaimer',
  templateUrl: '../html/Disclaimer.html',
  imports: [NuvBar, RewardPicture, RichText, ZqMRfmCheckbox],
})
export class MemberRewardDisclaimerController {
  private readonly $memberRewardService = inject(MemberRewardService);
  private readonly $state = inject(StateService);
  private readonly screen = inject(DestroyRef);

  readonly texts = rewardTexts();
  readonly isConfirmed = signal(false);

  readonly answer = oneAtATime(() => (this.isConfirmed() ? this.sign() : void this.$state.go('app.home')));

  private async sign(): Promise<void> {
    try {
      await this.$memberRewardService.setDisclaimer();
      if (!this.screen.destroyed) this.$state.go('app.memberReward');
    } catch {
      // The disclaimer stays, and the member can press the button again.
    }
  }
}
