import { Injectable, inject, signal } from '@angular/core';
import { atMost } from '@common/atMost';
import { isAndroid, isIos } from '@common/platform';
import { pluginWhenReady } from '@platform/device/ready';
import { PropertiesLoaderService, TEXTS_LIMIT_MS } from './PropertiesLoaderService';

const ON = ['true', '1'];
/** The app's first screen waits for the device, and for the host no longer than for texts. A later answer still counts. */
const DEVICE_WAIT_MS = 2000;

/** Whether the Apple Pay item of the menus may be shown: on an iPhone or iPad that can pay with it, where the credit union offers it. */
@Injectable({ providedIn: 'root' })
export class ApplePayService {
  private readonly PropertiesLoaderService = inject(PropertiesLoaderService);
  private readonly offered = signal<boolean | undefined>(undefined);
  private readonly supported = signal<boolean | undefined>(undefined);

  /** Settles once both answers are known, or take too long. A device that could not be asked is asked again at the next call. */
  async applePaySettings(): Promise<void> {
    if (isAndroid()) {
      this.offered.set(false);
      this.supported.set(false);
      return;
    }
    await Promise.all([this.askHost(), this.askDevice()]);
  }

  checkApplePay(): boolean {
    return isIos() && this.offered() === true && this.supported() === true;
  }

  private async askHost(): Promise<void> {
    if (this.offered() !== undefined) return;
    const answered = this.PropertiesLoaderService.fromHost({ feature: 'PaymentsControl' }).then(
      (settings) => this.offered.set(ON.includes(String(settings['ApplePay.Enabled']))),
      () => this.offered.set(false),
    );
    await atMost(TEXTS_LIMIT_MS, answered);
  }

  private async askDevice(): Promise<void> {
    const plugin = await pluginWhenReady('ZqApplePay');
    if (this.supported() !== undefined) return;
    const answered = new Promise<number | undefined>((answer) =>
      plugin ? plugin.canSupportApplePay(answer) : answer(undefined),
    ).then((answer) => this.supported.set(answer === 1));
    await atMost(DEVICE_WAIT_MS, answered).catch(() => undefined);
  }
}
