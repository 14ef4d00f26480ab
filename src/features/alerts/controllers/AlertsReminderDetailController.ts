import { Component } from '@angular/core';
import { NuvBar } from '@core/services/appBar';
import { resolved } from '@navigation/resolved';
import { AlertsScreen } from './AlertsScreen';

/** One reminder by itself. */
@Component({
  selector: 'nuv-alerts-reminder-detail',
  templateUrl: '../html/alerts-reminders-detail.html',
  imports: [NuvBar],
})
export class AlertsReminderDetailController extends AlertsScreen {
  readonly title = resolved<string | null>('title');
  readonly message = resolved<string | null>('message');

  override onEnter(): void {
    super.onEnter();
    if (!this.title && !this.message) this.giveWayTo('app.alerts.history_tab');
  }
}
