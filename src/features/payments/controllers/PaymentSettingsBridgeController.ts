import { Component, inject } from '@angular/core';
import { ScreenLifecycle } from '@navigation/state';
import { NuvPaymentSettingsRouter } from '../services/NuvPaymentSettingsRouter';

/** Where the host's settings page leads. It shows nothing, and gives its place to the screen that fits the device. */
@Component({ selector: 'nuv-payment-settings-bridge', template: '' })
export class PaymentSettingsBridgeController implements ScreenLifecycle {
  private readonly router = inject(NuvPaymentSettingsRouter);

  onEnter(): void {
    void this.router.choosePaymentsSettingsScreen();
  }
}
