import { Component, computed, inject, signal } from '@angular/core';
import { dateText } from '@common/dateText';
import { LoadState } from '@common/loadable';
import { whileAlive } from '@common/nuvEvents';
import { answerOf } from '@common/settled';
import { joined } from '@common/shape';
import { onViewLoaded } from '@common/viewLoaded';
import { NuvBar } from '@core/directives/nuvBar';
import { NuvLeftOut } from '@core/directives/nuvLeftOut';
import { ZqMStdBtn } from '@core/directives/zqMStdBtn';
import { ToggleListEntry, ZqMToggleList } from '@core/directives/zqMToggleList';
import { SdkLoginStatusService } from '@core/services/sdkLoginStatusService';
import { Viewport } from '@core/services/viewport';
import { AlertsLoadState } from '../directives/alertsLoadState';
import { HistoryItem, KeptList, Reminder } from '../services/serviceAlert';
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

  /** None until both are there, so that the urgent ones always come first. */
  readonly reminderLists = computed(() => {
    const urgent = this.$serviceAlert.urgentRemindersData();
    const financial = this.$serviceAlert.financialRemindersData();
    return urgent && financial ? [this.listOf('Urgent', urgent), this.listOf('Financial', financial)] : [];
  });
  private readonly isLoading = signal(!this.reminderLists().length);
  private readonly hasFailed = signal(false);
  /** Loading ends with both lists of reminders, which would else push the history down when they come. Any of the three may fail. */
  readonly history: LoadState<readonly HistoryItem[]> = {
    loading: this.isLoading,
    value: computed(() => (this.isLoading() ? undefined : this.$serviceAlert.historyItems())),
    failed: computed(() => this.hasFailed() && !this.isLoading()),
  };
  readonly received = computed(() => {
    const { historyItems, urgentRemindersData, financialRemindersData } = this.$serviceAlert;
    return joined<object>([historyItems, urgentRemindersData, financialRemindersData].map((list) => list() ?? []));
  });

  constructor() {
    super();
    whileAlive('NUV:login', () => this.open());
    onViewLoaded('AlertsHistoryController - Alerts', 'Alerts', () => this.open());
  }

  /** Signed out, the shell's overlay stays until the sign-in. None covers a member whose session has just ended here. */
  override onEnter(): void {
    if (this.$sdkLoginStatusService.isLoggedIn()) return this.open();
    this.hasFailed.set(true);
    this.isLoading.set(false);
  }

  dayOf({ creationDate }: HistoryItem): string {
    return creationDate ? dateText(creationDate, 'yyyy/MM/dd') : '';
  }

  private open(): void {
    const service = this.$serviceAlert;
    this.hasFailed.set(false);
    this.isLoading.set(true);
    void this.loadHistory();
    void this.loadReminders(service.getUrgentReminders(), service.urgentRemindersData);
    void this.loadReminders(service.getFinancialReminders(), service.financialRemindersData);
    this.viewport.update();
    this.nuvTransition.transitionEnd();
  }

  private async loadHistory(): Promise<void> {
    const kept = this.$serviceAlert.historyItems;
    const isNewest = kept.order.ask();
    try {
      const items = await this.$serviceAlert.getHistoryData();
      if (isNewest()) kept.set(items);
    } catch {
      this.hasFailed.set(true);
    }
    this.endLoading();
  }

  private async loadReminders(answer: Promise<Reminder[]>, kept: KeptList<Reminder>): Promise<void> {
    const isNewest = kept.order.ask();
    const reminders = await answerOf(answer);
    if (!reminders) this.hasFailed.set(true);
    // The other list must not wait for one that has failed.
    if (isNewest()) kept.set(reminders ?? []);
    this.endLoading();
  }

  private endLoading(): void {
    if (this.reminderLists().length) this.isLoading.set(false);
  }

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
