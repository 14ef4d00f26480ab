import { Directive, inject } from '@angular/core';
import { SelectedAlert } from '../services/selectedAlert';
import { AlertsScreen, MANAGE_TAB } from './AlertsScreen';

/** A screen on which the member ticks something for the alert under edit. The way back keeps it. */
@Directive()
export abstract class AlertsPicker extends AlertsScreen {
  protected readonly $selectedAlert = inject(SelectedAlert);

  override onEnter(): void {
    super.onEnter();
    if (!this.$selectedAlert.data()) this.giveWayTo(MANAGE_TAB);
  }
}
