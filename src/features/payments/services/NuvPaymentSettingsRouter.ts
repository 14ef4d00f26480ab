import { Injectable, inject } from '@angular/core';
import { NuvLaunchAdaptor } from '@core/services/NuvLaunchAdaptor';
import { Vorn, vornPlugin } from '@core/services/vorn';
import { Navigation } from '@navigation/navigation';
import { platformReady } from '@platform/device/ready';
import { unlessThrown } from './unlessThrown';

/** Opens the payment settings only on a device that has something to set. */
@Injectable({ providedIn: 'root' })
export class NuvPaymentSettingsRouter {
  private readonly Vorn = inject(Vorn);
  private readonly NuvLaunchAdaptor = inject(NuvLaunchAdaptor);
  private readonly navigation = inject(Navigation);

  async choosePaymentsSettingsScreen(): Promise<void> {
    const hasStayed = this.navigation.stayTest();
    // The host's settings page may lead here before the shell's plugins have come.
    await platformReady();
    if (!vornPlugin()) return;
    const hasCard = await this.Vorn.isPaymentSetup()
      .catch(unlessThrown(undefined))
      .catch(() => false);
    if (hasCard === undefined || !hasStayed()) return;
    this.NuvLaunchAdaptor.forwardWithoutHistory(
      `app.payment.${hasCard ? 'payment_settings' : 'payment_settings_error'}`,
    );
  }

  /** A card is on the device. What cannot be read counts as no. */
  isPaymentSetup(): Promise<boolean> {
    return this.Vorn.isPaymentSetup().catch(() => false);
  }

  /** The last step of the set-up is done. What cannot be read counts as no. */
  didCardProvisioningFlowComplete(): Promise<boolean> {
    return this.Vorn.getIsPaymentOptionsSetPref().catch(() => false);
  }
}
