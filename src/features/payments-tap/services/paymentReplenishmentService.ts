import { Injectable, inject } from '@angular/core';
import { SdkAdapter } from '@core/services/sdkAdapter';
import { Vorn } from '@core/services/vorn';
import { InteracService } from './interacService';

const FEWEST_PAYMENTS = 4;
const DEVICE_FIELDS = [
  ...[
    'deviceId',
    'versionOS',
    'versionSDK',
    'versionCodeName',
    'versionPlugin',
    'buildDevice',
    'buildModel',
    'buildProduct',
  ],
  ...['buildDisplay', 'buildManufacturer', 'buildBrand', 'buildId', 'phoneNumber'],
];

/** Sees to it that the device can always make a few payments, also without a connection. The member hears nothing of it. */
@Injectable({ providedIn: 'root' })
export class PaymentReplenishmentService {
  private readonly interacService = inject(InteracService);
  private readonly Vorn = inject(Vorn);
  private readonly $sdkAdapter = inject(SdkAdapter);
  private isListening = false;

  async doReplenishmentIfNeeded(): Promise<void> {
    if (!window.cordova || !window.dunmere?.VornPlugin || !window.dunmere.plugins?.paymentstap) return;
    try {
      const left = await this.interacService.checkPaymentAvailability();
      if (left >= 0 && left < FEWEST_PAYMENTS) await this.replenish();
    } catch {
      // The next sign-in, or the next time that the device is online, tries again.
    }
  }

  startListeningForInternetConnection(): void {
    if (!navigator.connection || this.isListening) return;
    this.isListening = true;
    window.addEventListener('online', () => void this.doReplenishmentIfNeeded());
  }

  private async replenish(): Promise<void> {
    const device = await this.Vorn.getDeviceInfo();
    const selectedCardHash = (await this.Vorn.getDefaultCardHash()) || '';
    const query = {
      selectedCardHash,
      ...Object.fromEntries(DEVICE_FIELDS.map((field) => [field, device[field] || ''])),
      buildCodeRelease: '',
    };
    await this.$sdkAdapter.callSDKPost('paymentsReplenishment', { query });
  }
}
