/*
 * Loads one page on entering and uses it twice: the Loadable as a whole can go to the list
 * component, which orders the fields, while the external links are put in order here. Both
 * therefore come from the same answer.
 */
import { Component, computed, inject } from '@angular/core';
import { loadable } from '@common/loadable';
import { NuvBar } from '@core/directives/nuvBar';
import { NuvLeftOut } from '@core/directives/nuvLeftOut';
import { OutsideLinks } from '@core/directives/richText';
import { ScreenLifecycle } from '@navigation/state';
import { ZqMListComponent } from '../components/listComponent/list.component';
import { RewardPicture } from '../directives/rewardPicture';
import { MemberRewardService } from '../services/memberRewardService';
import { inOrder } from '../services/rewardPage';
import { rewardTexts } from '../services/rewardTexts';

/** What the member's banking has given to the community. */
@Component({
  selector: 'nuv-member-reward-give',
  templateUrl: '../html/Give.html',
  styleUrl: '../html/aside.css',
  imports: [NuvBar, NuvLeftOut, OutsideLinks, RewardPicture, ZqMListComponent],
})
export class MemberRewardGiveController implements ScreenLifecycle {
  private readonly $memberRewardService = inject(MemberRewardService);

  readonly texts = rewardTexts();
  readonly given = loadable(() => this.$memberRewardService.getGive());
  /**
   * Until the page has arrived, inOrder gets undefined. The links are worked out from the loaded
   * value and need no request of their own.
   */
  readonly links = computed(() => inOrder(this.given.value()?.externals));

  onEnter(): void {
    void this.given.load();
  }
}
