/*
 * Gives the alerts screens their shared services, the texts and the end of the page transition.
 * Base fields are set before those of a subclass, so subclass fields may use them. A subclass that
 * overrides the entry method must call this one or end the transition itself.
 */
import { Directive, inject } from '@angular/core';
import { Properties } from '@common/properties';
import { NuvTransition } from '@core/services/nuvTransition';
import { resolved } from '@navigation/resolved';
import { Screen } from '@navigation/screen';
import { ScreenLifecycle } from '@navigation/state';
import { StateService } from '@uirouter/core';
import { ServiceAlert } from '../services/serviceAlert';

export const MANAGE_TAB = 'app.alerts.alert_tab';
export const SETTINGS_TAB = 'app.alerts.settings_tab';

/** What every screen of the alerts has. */
@Directive()
export abstract class AlertsScreen implements ScreenLifecycle {
  protected readonly $serviceAlert = inject(ServiceAlert);
  protected readonly $state = inject(StateService);
  protected readonly nuvTransition = inject(NuvTransition);
  protected readonly texts = resolved<Properties>('_TextProperties');
  /** False once the member has moved on. */
  protected readonly isOnView = inject(Screen).isShown.asReadonly();

  constructor() {
    // Runs before any field of a subclass is set, so the service has its labels when those fields
    // read from it.
    this.$serviceAlert.setLabels(this.texts);
  }

  text(key: string): string {
    return this.texts.getText(key);
  }

  onEnter(): void {
    this.nuvTransition.transitionEnd();
  }
}
