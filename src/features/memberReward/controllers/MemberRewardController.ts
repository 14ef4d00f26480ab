/*
 * Sends a visit on to the disclaimer, to the screen without rewards or to the rewards themselves,
 * and shows a spinner until that is settled. Entering starts the questions to the reward service,
 * and their outcome is the name of the next state.
 */
import { Component, inject } from '@angular/core';
import { popup } from '@common/popup';
import { spoken } from '@common/spoken';
import { NuvSpinner } from '@core/directives/nuvSpinner';
import { NuvTransition } from '@core/services/nuvTransition';
import { NavigationHistory } from '@navigation/history';
import { Screen } from '@navigation/screen';
import { ScreenLifecycle } from '@navigation/state';
import { StateService } from '@uirouter/core';
import { MemberRewardService } from '../services/memberRewardService';

/** Decides where a visit starts. When the host cannot say, the member is told, and taken home. */
@Component({
  selector: 'nuv-member-reward',
  template: `<div class="empty">
    <nuv-spinner />
  </div>`,
  imports: [NuvSpinner],
})
export class MemberRewardController implements ScreenLifecycle {
  private readonly $memberRewardService = inject(MemberRewardService);
  private readonly $state = inject(StateService);
  private readonly history = inject(NavigationHistory);
  private readonly nuvTransition = inject(NuvTransition);
  private readonly screen = inject(Screen);

  onEnter(): void {
    void this.route();
  }

  private async route(): Promise<void> {
    // A failure of either question becomes undefined, which below means both the way home and the
    // popup.
    const start = await this.startOfVisit().catch(() => undefined);
    // The member may have left while the host was answering; going on would pull them away from
    // where they are now.
    if (!this.screen.isShown()) return;
    this.history.nextIsRoot();
    // Replacing the address keeps the spinner out of the browser's history, so going back does not
    // land on it.
    this.$state.go(start ?? 'app.home', {}, { location: 'replace' });
    this.nuvTransition.transitionEnd();
    if (!start) void popup({ message: spoken('This could not be loaded. Please try again later.'), buttons: ['OK'] });
  }

  /**
   * The order counts: without a signed disclaimer the second question is not asked at all.
   */
  private async startOfVisit(): Promise<string> {
    if (!(await this.$memberRewardService.getDisclaimer())) return 'app.memberReward_disclaimer';
    if (!(await this.$memberRewardService.getHasRewardData())) return 'app.memberReward_noRewards';
    return 'app.memberReward_home';
  }
}
