import { Injectable, InjectionToken } from '@angular/core';

/** What paying at a terminal offers to the rest of the app. */
export interface TapFlow {
  enablePayment(): Promise<{ requiresPasscode: boolean }>;
  showPasscodeRequired(message?: string): void;
  showPaymentCountdown(): void;
}

/** Loads the tap flow when it is first needed. */
export const TAP_FLOW = new InjectionToken<() => Promise<TapFlow>>('tap flow');

/** Marks that the tap flow and the mobile-debit screens set, and that launches and the back button read. */
@Injectable({ providedIn: 'root' })
export class PaymentMarks {
  /** The view that the tap flow showed last; it is kept after it has closed. */
  $paymentModal?: { isShown(): boolean };
  /** The member resets the passcode from within a payment. */
  paymentFlowPasscodeResetIsOn = false;
}
