/*
 * Turns the alert groups into radio options and sends the choice to the Manage tab as route
 * parameters. The groups and the loaded flag are read once, when the screen is built, so they do
 * not follow a later load. Only the chosen value is a signal.
 */
import { Component, inject, signal } from '@angular/core';
import { NuvBar } from '@core/directives/nuvBar';
import { NuvLeftOut } from '@core/directives/nuvLeftOut';
import { NuvRadioList } from '@core/directives/nuvRadioList';
import { ZqMErrorMessage } from '@core/directives/zqMErrorMessage';
import { ZqMStdBtn } from '@core/directives/zqMStdBtn';
import { NavigationHistory } from '@navigation/history';
import { resolved } from '@navigation/resolved';
import { groupTitle, orderGroups } from '../services/alertGroups';
import { AlertsScreen, MANAGE_TAB } from './AlertsScreen';

const ALL = 'all';

/** The member chooses the group whose alerts the Manage tab shows. */
@Component({
  selector: 'nuv-alerts-filter',
  templateUrl: '../html/alerts-filter.html',
  imports: [NuvBar, NuvLeftOut, NuvRadioList, ZqMErrorMessage, ZqMStdBtn],
})
export class AlertsFilterController extends AlertsScreen {
  private readonly history = inject(NavigationHistory);
  private readonly groups = orderGroups(
    this.$serviceAlert.alertGroups(),
    this.$serviceAlert.alertsConfig()?.isKVRTUser,
  );

  /** The Manage tab loads the groups, and may have failed to. */
  readonly isLoaded = !!this.$serviceAlert.alertsConfig();
  /**
   * Route values are texts, so a group with id 7 gets "7", while the group of all alerts gets the
   * fixed word instead of its id.
   */
  readonly options = this.groups.map((group) => ({
    label: groupTitle(group, this.texts),
    value: group.isAllGroup ? ALL : String(group.id),
  }));
  /**
   * The Manage tab passes an empty text when it has no filter, and that falls back to "all" here.
   */
  readonly chosen = signal(resolved<string>('selectedFilter') || ALL);

  override onEnter(): void {
    super.onEnter();
    // With the flag false, the Manage tab leaves its success text empty.
    this.history.changeBackParams(MANAGE_TAB, { showMsg: false });
  }

  applyFilter(): void {
    const filter = this.chosen();
    // For "all" no group is found, so the filter text goes out empty.
    const group = this.options.find(({ value }) => value === filter && value !== ALL);
    this.$state.go(MANAGE_TAB, { filter, filterText: group?.label ?? '' });
  }
}
