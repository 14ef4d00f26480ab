import { Component, inject } from '@angular/core';
import { Properties } from '@common/properties';
import { NuvBar } from '@core/directives/nuvBar';
import { NuvIcon } from '@core/directives/nuvIcon';
import { NuvTransition } from '@core/services/nuvTransition';
import { resolved } from '@navigation/resolved';
import { ScreenLifecycle } from '@navigation/state';
import { StateService } from '@uirouter/core';

@Component({ selector: 'nuv-settings', templateUrl: '../html/settings.html', imports: [NuvBar, NuvIcon] })
export class SettingsController implements ScreenLifecycle {
  private readonly $state = inject(StateService);
  private readonly nuvTransition = inject(NuvTransition);

  readonly _TextProperties = resolved<Properties>('_TextProperties');

  onEnter(): void {
    this.nuvTransition.transitionEnd();
  }

  openPaymentSettings(): void {
    this.$state.go('app.payment.payment_settings');
  }
}
