import { Injectable, inject } from '@angular/core';
import { NUV } from '@nuv';
import { platformReady } from '@platform/device/ready';
import { PropertiesLoaderService } from './PropertiesLoaderService';

const ON = ['true', '1'];

/** Whether the Apple Pay item of the menus may be shown: on an iPhone or iPad that can pay with it, where the credit union offers it. */
@Injectable({ providedIn: 'root' })
export class ApplePayService {
  private readonly PropertiesLoaderService = inject(PropertiesLoaderService);
  private offered?: boolean;
  private supported?: boolean;

  /** Settles once both answers are known. A device that could not be asked is asked again at the next call. */
  async applePaySettings(): Promise<void> {
    if (NUV.Device.platform === 'Android') {
      this.offered = this.supported = false;
      return;
    }
    await Promise.all([this.askHost(), this.askDevice()]);
  }

  checkApplePay(): boolean {
    return NUV.Device.platform === 'iOS' && this.offered === true && this.supported === true;
  }

  private async askHost(): Promise<void> {
    if (this.offered !== undefined) return;
    const settings = await this.PropertiesLoaderService.getProperties('', { feature: 'PaymentsControl' });
    this.offered = ON.includes(String(settings.get('ApplePay.Enabled')));
  }

  private async askDevice(): Promise<void> {
    await platformReady();
    if (this.supported !== undefined) return;
    const plugin = window.ZqApplePay;
    if (!plugin) {
      this.supported = false;
      return;
    }
    const answered = new Promise<number | undefined>((answer) => plugin.canSupportApplePay(answer));
    await answered.then(
      (answer) => (this.supported = answer === 1),
      () => undefined,
    );
  }
}
