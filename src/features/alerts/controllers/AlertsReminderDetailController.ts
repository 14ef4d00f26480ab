/*
 * Shows the title and message that the route brings, and loads nothing itself.
 */
import { Component } from '@angular/core';
import { NuvBar } from '@core/directives/nuvBar';
import { needs } from '@navigation/needs';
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

  constructor() {
    super();
    // One of the two is enough to stay; the condition fails only when both are null or empty.
    needs(() => this.title || this.message, 'app.alerts.history_tab');
  }
}
