import { inject } from '@angular/core';
import { NuvBar } from '@core/directives/nuvBar';
import { RichText } from '@core/directives/richText';
import { PaymentLogo } from '../directives/paymentLogo';
import { PaymentController } from './PaymentController';

/** What the template of every screen within the frame uses. */
export const PAYMENT_PAGE = [NuvBar, PaymentLogo, RichText] as const;

/** A screen within the frame of mobile debit. */
export abstract class PaymentScreen {
  readonly texts = inject(PaymentController).TextProperties;
  readonly logo = inject(PaymentController).interacLog;
}
