import { Injectable, inject } from '@angular/core';
import { Properties } from '@common/properties';
import { PropertiesLoaderService } from '@core/services/PropertiesLoaderService';

const DATA = 'features/payments-tap/data';

/** The texts of the tap flow, and the telephone number that they may name. */
@Injectable({ providedIn: 'root' })
export class PaymentTapString {
  private readonly PropertiesLoaderService = inject(PropertiesLoaderService);
  private texts = new Properties();
  private settings = new Properties();

  get contactPhone(): string {
    return this.settings.getText('Contact.Phone.Setting');
  }

  /** Never fails: a payment can be made without its texts. */
  async load(): Promise<void> {
    const read = (file: string, feature: string): Promise<Properties> =>
      this.PropertiesLoaderService.getProperties(`${DATA}/${file}`, { feature }).catch(() => new Properties());
    const [texts, settings] = await Promise.all([
      read('payment-tap-string', 'Payments'),
      read('payment-tap-control', 'PaymentsControl'),
    ]);
    this.setProperties(texts);
    this.settings = settings;
  }

  setProperties(texts: Properties): void {
    this.texts = texts;
  }

  /** A key without a text stands for an unknown error; an empty text is meant to be empty. */
  get(key: string): string {
    return this.texts.getWithDefault(key, undefined, this.texts.getText('UNKNOWN_ERROR'));
  }
}
