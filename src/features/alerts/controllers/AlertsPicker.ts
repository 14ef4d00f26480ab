import { Directive, inject } from '@angular/core';
import { needs } from '@navigation/needs';
import { SelectedAlert } from '../services/selectedAlert';
import { AlertsScreen, MANAGE_TAB } from './AlertsScreen';

/** A screen on which the member ticks something for the alert under edit. The way back keeps it. */
@Directive()
export abstract class AlertsPicker extends AlertsScreen {
  protected readonly $selectedAlert = inject(SelectedAlert);

  constructor() {
    super();
    needs(() => this.$selectedAlert.data(), MANAGE_TAB);
  }
}
