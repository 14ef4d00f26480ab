/*
 * Loads three lists side by side, the alerts and two kinds of reminders, and derives from them all
 * that the template shows. The value of each list is a signal that the service holds, so an
 * earlier answer can be read while a new load runs. The loads start in one method, reached on
 * entry when signed in, on the login event and from the view-loaded hook. What is shown then
 * follows the signals, in whatever order the answers come.
 */
import { Component, WritableSignal, computed, inject } from '@angular/core';
import { dateText } from '@common/dateText';
import { LoadState, Loadable, loadable } from '@common/loadable';
import { whileAlive } from '@common/nuvEvents';
import { joined } from '@common/shape';
import { onViewLoaded } from '@common/viewLoaded';
import { NuvBar } from '@core/directives/nuvBar';
import { NuvLeftOut } from '@core/directives/nuvLeftOut';
import { ZqMStdBtn } from '@core/directives/zqMStdBtn';
import { ToggleListEntry, ZqMToggleList } from '@core/directives/zqMToggleList';
import { SdkLoginStatusService } from '@core/services/sdkLoginStatusService';
import { Viewport } from '@core/services/viewport';
import { AlertsLoadState } from '../directives/alertsLoadState';
import { HistoryItem, Reminder } from '../services/serviceAlert';
import { AlertsScreen } from './AlertsScreen';

/** The Received tab: the member's reminders, and the alerts that the host has sent. */
@Component({
  selector: 'nuv-alerts-history',
  templateUrl: '../html/alerts-tab-history.html',
  styleUrl: '../html/alerts-tab-history.css',
  imports: [AlertsLoadState, NuvBar, NuvLeftOut, ZqMStdBtn, ZqMToggleList],
})
export class AlertsHistoryController extends AlertsScreen {
  private readonly $sdkLoginStatusService = inject(SdkLoginStatusService);
  private readonly viewport = inject(Viewport);

  private readonly alerts = keptUp(() => this.$serviceAlert.getHistoryData(), this.$serviceAlert.historyItems);
  private readonly urgent = keptUp(
    () => this.$serviceAlert.getUrgentReminders(),
    this.$serviceAlert.urgentRemindersData,
  );
  private readonly financial = keptUp(
    () => this.$serviceAlert.getFinancialReminders(),
    this.$serviceAlert.financialRemindersData,
  );
  private readonly reminders = [this.urgent, this.financial];

  /** None until both are there, so that the urgent ones always come first. A failed one counts as empty. */
  readonly reminderLists = computed(() => {
    // An unanswered list is undefined and holds both back, but an empty array is truthy and counts
    // as there. If the urgent list fails and the financial one has two items, both entries appear,
    // the first with no data.
    const [urgent, financial] = this.reminders.map((list) => (list.failed() ? [] : list.value()));
    return urgent && financial ? [this.listOf('Urgent', urgent), this.listOf('Financial', financial)] : [];
  });
  /** The one for which the alerts below keep a place. */
  readonly awaitedReminders = computed(() =>
    this.reminderLists().length ? undefined : this.reminders.find((list) => list.loading()),
  );
  /** Nobody waits for the alerts who has the reminders to read. */
  readonly history: LoadState<readonly HistoryItem[]> = {
    loading: computed(
      () => this.isLoggedIn() && this.alerts.loading() && this.reminders.some((list) => list.loading()),
    ),
    value: this.alerts.value,
    failed: computed(() => {
      // This reads the field it belongs to, which works because a computed body runs only when it
      // is read, after the assignment. Loading takes precedence: one failed list shows no failure
      // while the alerts and a reminder list are still on their way. Being signed out counts as
      // failed.
      const hasFailed = [this.alerts, ...this.reminders].some((list) => list.failed());
      return !this.history.loading() && (hasFailed || !this.isLoggedIn());
    }),
  };
  /**
   * A list without an answer joins as an empty one, so the lists that are there need not wait for
   * it.
   */
  readonly received = computed(() =>
    joined<object>([this.alerts, ...this.reminders].map((list) => list.value() ?? [])),
  );

  constructor() {
    super();
    // A member who signs in while this screen is up gets the loads that the entry left out.
    whileAlive('NUV:login', () => this.open());
    onViewLoaded('AlertsHistoryController - Alerts', 'Alerts', () => this.open());
  }

  /** Signed out, the shell's overlay stays until the sign-in. */
  override onEnter(): void {
    // The base method is not called, as opening ends the transition itself.
    if (this.isLoggedIn()) this.open();
  }

  dayOf({ creationDate }: HistoryItem): string {
    return creationDate ? dateText(creationDate, 'yyyy/MM/dd') : '';
  }

  private open(): void {
    // None of the loads is awaited, so the transition ends while they run and a slow answer does
    // not hold the screen back.
    for (const list of [this.alerts, ...this.reminders]) void list.load();
    this.viewport.update();
    this.nuvTransition.transitionEnd();
  }

  private isLoggedIn(): boolean {
    return this.$sdkLoginStatusService.isLoggedIn();
  }

  /**
   * The kind is part of the text keys: "Urgent" reads "Reminders.Urgent.Label" and
   * "Reminders.Urgent.Message.Title".
   */
  private listOf(kind: 'Urgent' | 'Financial', data: readonly Reminder[]): ToggleListEntry {
    return {
      listTitle: this.text(`Reminders.${kind}.Label`),
      messageTitle: this.text(`Reminders.${kind}.Message.Title`),
      data,
      link: (title, message) => this.viewReminderDetail(title, message),
    };
  }

  private viewReminderDetail(title: string, message: string): void {
    this.$state.go('app.alerts_reminders_detail', { title, message });
  }
}

/** What the service keeps stands until the next answer. */
function keptUp<T>(
  ask: () => Promise<readonly T[]>,
  kept: WritableSignal<readonly T[] | undefined>,
): LoadState<readonly T[]> & Pick<Loadable<unknown>, 'load'> {
  // The order matters: the value named last replaces the one from the spread, while the load
  // method and the loading and failed signals stay. An answer reaches the screen by being written
  // to the service's signal.
  return { ...loadable(ask, { answered: (items) => kept.set(items) }), value: kept };
}
