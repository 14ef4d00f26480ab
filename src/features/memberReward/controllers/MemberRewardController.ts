import { Component, DestroyRef, inject } from '@angular/core';
import { NuvSpinner } from '@core/directives/nuvSpinner';
import { NuvTransition } from '@core/services/nuvTransition';
import { NavigationHistory } from '@navigation/history';
import { ScreenLifecycle } from '@navigation/state';
import { StateService } from '@uirouter/core';
import { MemberRewardService } from '../services/memberRewardService';

/** Decides where a visit starts. When the host cannot say, the member is taken home. */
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
  private readonly screen = inject(DestroyRef);

  onEnter(): void {
    void this.route();
  }

  private async route(): Promise<void> {
    const start = await this.startOfVisit().catch(() => 'app.home');
    if (this.screen.destroyed) return;
    this.history.nextIsRoot();
    this.$state.go(start, {}, { location: 'replace' });
    this.nuvTransition.transitionEnd();
  }

  private async startOfVisit(): Promise<string> {
    if (!(await this.$memberRewardService.getDisclaimer())) return 'app.memberReward_disclaimer';
    if (!(await this.$memberRewardService.getHasRewardData())) return 'app.memberReward_noRewards';
    return 'app.memberReward_home';
  }
}
