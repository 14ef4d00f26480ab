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
  private view = new AbortController();

  constructor() {
    whileAlive('paymentstap.transactionFailed', () => void this.show(this.texts.failed, 'OK'));
  }

  /** The passcode cannot be entered here yet, and the device pays nothing without it. */
  showPasscodeRequired(message?: string): void {
    void this.show(`${message || this.texts.overHundred} ${notYet()}`, 'OK');
  }

  async showPaymentCountdown(): Promise<void> {
    // The view that takes the countdown's place may be that of the next payment.
    if (await this.show(this.texts.hold, this.texts.cancel)) this.interacService.disablePayment();
  }

  /** Takes the place of the view shown before. Answers whether the member closed it. */
  private async show(message: string, button: string): Promise<boolean> {
    this.view.abort();
    const view = (this.view = new AbortController());
    this.paymentMarks.$paymentModal = { isShown: () => !view.signal.aborted };
    await popup({ title: this.texts.title, message, buttons: [button], until: view.signal });
    const byMember = !view.signal.aborted;
    view.abort();
    return byMember;
  }
}
