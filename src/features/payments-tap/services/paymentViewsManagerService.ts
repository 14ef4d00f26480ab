import { Injectable, inject } from '@angular/core';
import { whileAlive } from '@common/nuvEvents';
import { popup } from '@common/popup';
import { isFrench } from '@common/spoken';
import { notYet } from '@core/notYet';
import { PaymentMarks } from '@core/services/tapFlow';
import { InteracService } from './interacService';

const ENGLISH = {
  title: 'Quenby',
  hold: 'Hold phone to Point of Sale terminal',
  overHundred: 'A passcode is required for transactions over $100.',
  failed: 'Your transaction cannot be completed at this time.',
  cancel: 'Cancel',
};
const FRENCH: typeof ENGLISH = {
  title: 'Quenby',
  hold: 'Approchez le téléphone du terminal de paiement',
  overHundred: 'Un code est requis pour les opérations de plus de 100 $.',
  failed: 'Votre opération ne peut être effectuée en ce moment.',
  cancel: 'Annuler',
};

/** What the member sees while paying at a terminal. */
@Injectable({ providedIn: 'root' })
export class PaymentViewsManagerService {
  private readonly interacService = inject(InteracService);
  private readonly paymentMarks = inject(PaymentMarks);
  private readonly texts = isFrench() ? FRENCH : ENGLISH;

  constructor() {
    whileAlive('paymentstap.transactionFailed', () => void this.show(this.texts.failed, 'OK'));
  }

  /** The passcode cannot be entered here yet, and the device pays nothing without it. */
  showPasscodeRequired(message?: string): void {
    void this.show(`${message || this.texts.overHundred} ${notYet()}`, 'OK');
  }

  async showPaymentCountdown(): Promise<void> {
    await this.show(this.texts.hold, this.texts.cancel);
    this.interacService.disablePayment();
  }

  private async show(message: string, button: string): Promise<void> {
    let isShown = true;
    this.paymentMarks.$paymentModal = { isShown: () => isShown };
    await popup({ title: this.texts.title, message, buttons: [button] });
    isShown = false;
  }
}
