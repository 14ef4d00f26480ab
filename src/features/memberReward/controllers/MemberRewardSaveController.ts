/*
 * Loads the savings of the year and of the months side by side on entering, and lets the chosen
 * period decide which of the two is on view.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { loadable } from '@common/loadable';
import { NuvBar } from '@core/directives/nuvBar';
import { NuvFigure } from '@core/directives/nuvFigure';
import { TABS } from '@core/directives/nuvTabs';
import { ScreenLifecycle } from '@navigation/state';
import { ZqMListComponent } from '../components/listComponent/list.component';
import { RewardPicture } from '../directives/rewardPicture';
import { MemberRewardService } from '../services/memberRewardService';
import { rewardTexts } from '../services/rewardTexts';

/** What the member has saved: in this year, or in an average month. */
@Component({
  selector: 'nuv-member-reward-save',
  templateUrl: '../html/Save.html',
  imports: [NuvBar, NuvFigure, RewardPicture, TABS, ZqMListComponent],
})
export class MemberRewardSaveController implements ScreenLifecycle {
  private readonly $memberRewardService = inject(MemberRewardService);
  private readonly year = loadable(() => this.$memberRewardService.getSaveOnYear());
  private readonly months = loadable(() => this.$memberRewardService.getSaveOnMonths());

  readonly texts = rewardTexts();
  readonly period = signal<'year' | 'months' | undefined>('year');
  /**
   * Gives the Loadable itself and not its value, so its loading and failure come along. Any period
   * but months, undefined included, shows the year.
   */
  readonly saved = computed(() => (this.period() === 'months' ? this.months : this.year));

  /**
   * Neither load waits for the other, so a failure of one does not hold up the other, and a change
   * of period starts no request here.
   */
  onEnter(): void {
    void this.year.load();
    void this.months.load();
  }
}
