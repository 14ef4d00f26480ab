import { Injectable, inject } from '@angular/core';
import { PaymentReplenishmentService } from './paymentReplenishmentService';

/** What the tap flow asks of the card's issuer. */
@Injectable({ providedIn: 'root' })
export class ZqSpApiService {
  private readonly paymentReplenishmentService = inject(PaymentReplenishmentService);

  /** The reason may be "suspended" or "deleted". The host has no method that tells it, so none is known. */
  getReasonForCardDecline(): Promise<{ reason?: string }> {
    return Promise.resolve({});
  }

  /** Nobody waits for the top-up. */
  refreshPaymentAvailability(): void {
    void this.paymentReplenishmentService.replenish();
  }
}
