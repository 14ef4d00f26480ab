import { Injectable, inject } from '@angular/core';
import { nuvEvents } from '@common/nuvEvents';
import { Vorn } from '@core/services/vorn';
import { TapFailure, TapPlugin } from '@platform/device/shell';

/** The way to the plugin that pays at a terminal. */
@Injectable({ providedIn: 'root' })
export class InteracService {
  private readonly Vorn = inject(Vorn);

  /** How many payments the device can still make; fails when it can make none at all. */
  async checkPaymentAvailability(): Promise<number> {
    return this.plugin().getPaymentAvailability();
  }

  /** Readies the device for one payment, unless the member wants to be asked for the passcode each time. */
  async enablePayment(): Promise<{ requiresPasscode: boolean }> {
    await this.checkPaymentAvailability().catch((failure: TapFailure) => {
      nuvEvents.broadcast('paymentstap.transactionFailed', failure);
      throw undefined;
    });
    const requiresPasscode = await this.Vorn.getPasscodeAlwaysRequiredPref();
    if (!requiresPasscode) this.plugin().enablePayment();
    return { requiresPasscode };
  }

  disablePayment(): void {
    this.plugin().disablePayment();
  }

  private plugin(): TapPlugin {
    const plugin = window.dunmere?.plugins?.paymentstap;
    if (!plugin) throw new Error('No tap plugin');
    return plugin;
  }
}
