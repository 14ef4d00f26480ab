/*
 * Refreshes the service on entry and derives the view in steps: the entries are filtered by group,
 * then split into sections. The filter comes from the route but lives in a signal, so it can be
 * cleared without leaving the screen. Opening an alert asks for a refresh first, then leads to the
 * form for adding or editing. The push state is loaded apart from this and affects only the status
 * shown.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { filledText } from '@common/filledText';
import { loadable } from '@common/loadable';
import { spoken } from '@common/spoken';
import { asItIsNow } from '@core/asItIsNow';
import { NuvIcon } from '@core/directives/nuvIcon';
import { NuvLeftOut } from '@core/directives/nuvLeftOut';
import { RichText } from '@core/directives/richText';
import { ZqMSuccessMessage } from '@core/directives/zqMSuccessMessage';
import { resolved } from '@navigation/resolved';
import { AlertsLoadState } from '../directives/alertsLoadState';
import { AlertEntry, AlertStatus } from '../services/alertEntries';
import { filterAlerts, sectionsOf } from '../services/alertGroups';
import { SelectedAlert } from '../services/selectedAlert';
import { AlertsScreen } from './AlertsScreen';

/**
 * Both words in the route mean that no group is chosen; within this screen an empty text stands
 * for that.
 */
const NO_FILTER = ['none', 'all'];

/** The Manage tab: every alert on offer, or those of one group, by status. */
@Component({
  selector: 'nuv-alerts-manage',
  templateUrl: '../html/alerts-tab-alert.html',
  styleUrl: '../html/alerts-tab-alert.css',
  imports: [AlertsLoadState, NuvIcon, NuvLeftOut, RichText, ZqMSuccessMessage],
})
export class AlertsManageController extends AlertsScreen {
  private readonly filter = resolved<string>('filter');
  /** Should it fail, the labels stay as they are. */
  private readonly push = loadable(() => this.$serviceAlert.isPushOn());

  readonly spoken = spoken;
  readonly success = resolved<boolean>('showMsg') ? this.text(resolved<string>('messageKey')) : '';
  /**
   * "all" becomes an empty text, while "12" stays "12".
   */
  readonly filterId = signal(NO_FILTER.includes(this.filter) ? '' : this.filter);
  readonly filteredLine = filledText(this.texts, 'ManageAlert.showFilteredAlert.Label', resolved('filterText'));

  readonly configuration = loadable(() => this.$serviceAlert.refresh());
  readonly shown = computed(() => {
    // Without a loaded configuration the list is empty, even if the service still holds entries
    // from before.
    const entries = this.configuration.value() ? this.$serviceAlert.alertData() : [];
    return filterAlerts(entries, this.$serviceAlert.alertGroups(), this.filterId());
  });
  readonly sections = computed(() => sectionsOf(this.shown()));

  /**
   * The function takes the way to fetch new entries and the key that identifies one, the alert
   * type name.
   */
  private readonly asItIsNow = asItIsNow(
    () => this.$serviceAlert.refresh().then(() => this.$serviceAlert.alertData()),
    ({ alertTypeName }: AlertEntry) => alertTypeName,
  );

  constructor() {
    super();
    inject(SelectedAlert).reset();
  }

  override onEnter(): void {
    void this.configuration.load();
    void this.push.load();
    super.onEnter();
  }

  /** With push notices on, an alert without a contact still reaches the member. */
  statusOf({ alertStatus }: AlertEntry): AlertStatus {
    // Only "incomplete" is ever replaced. Until the push answer is there its value is falsy, so
    // the status stays as it came.
    return alertStatus === 'incomplete' && this.push.value() ? 'active' : alertStatus;
  }

  showAllAlerts(): void {
    // The signal drops the filter at once, without waiting for the refresh that follows.
    this.filterId.set('');
    void this.configuration.load();
  }

  chooseGroup(): void {
    this.$state.go('app.alerts_filter', { selectedFilter: this.filterId() });
  }

  async open(listed: AlertEntry): Promise<void> {
    const entry = await this.asItIsNow(listed);
    // Without an entry nothing opens and the member stays on the list. The action depends on the
    // entry that came back, not on the listed one, whose status may be out of date.
    if (!entry) return;
    const action = entry.alertStatus === 'inactive' ? 'add' : 'edit';
    this.$state.go('app.alerts_add_alert.form', { id: entry.alertTypeName, action });
  }
}
