import { Injectable, inject } from '@angular/core';
import { SdkAdapter } from '@core/services/sdkAdapter';
import { Vorn, vornPlugin } from '@core/services/vorn';
import { DeviceInfo, deviceFields } from '@features/payments/nuv-PaymentsDevice';
import { InteracService } from './interacService';

/** With fewer tokens than these the host is asked for more. */
export const FEWEST_TOKENS = 4;

/** Sees to it that the device can always make a few payments, also without a connection. The member hears nothing of it. */
@Injectable({ providedIn: 'root' })
export class PaymentReplenishmentService {
  private readonly interacService = inject(InteracService);
  private readonly Vorn = inject(Vorn);
  private readonly $sdkAdapter = inject(SdkAdapter);
  private isListening = false;

  async doReplenishmentIfNeeded(): Promise<void> {
    const left = await this.interacService.checkPaymentAvailability().catch(() => undefined);
    if (left !== undefined && left >= 0 && left < FEWEST_TOKENS) await this.replenish();
  }

  startListeningForInternetConnection(): void {
    if (!navigator.connection || this.isListening) return;
    this.isListening = true;
    window.addEventListener('online', () => void this.doReplenishmentIfNeeded());
  }

  /** Asks for tokens for the card on this device. Never fails. */
  async replenish(): Promise<void> {
    if (!vornPlugin()) return;
    try {
      const deviceInfo = await this.Vorn.getDeviceInfo();
      await this.getPaymentReplenishment(await this.Vorn.getDefaultCardHash(), deviceInfo);
    } catch {
      // The next payment, the next sign-in, or the next time that the device is online tries again.
    }
  }

  /** The tokens go to the tap plugin past the app, so the answer holds nothing for it. */
  private async getPaymentReplenishment(selectedCardHash: string, deviceInfo: DeviceInfo): Promise<void> {
    const query = { selectedCardHash: selectedCardHash || '', ...deviceFields(deviceInfo) };
    await this.$sdkAdapter.repeatable.callSDKPost('paymentsReplenishment', { query });
  }
}
