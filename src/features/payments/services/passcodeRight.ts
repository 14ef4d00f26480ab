import { Injectable, inject } from '@angular/core';
import { ofMember } from '@common/ofMember';
import { memberValue } from '@common/signInPeriod';
import { Navigation } from '@navigation/navigation';
import { PaymentPasscodeResetService } from './paymentPasscodeResetService';

export const SET_PASSCODE = 'app.payment.payment_set_passcode';
const RESET_OFFERED = 'app.payment.payment_current_passcode_errors';

/**
 * The right to choose the passcode that guards the phone's payments. The host alone gives it, for a proof that is fresh:
 * the app may take a session for alive that has timed out, and whoever holds the phone then is perhaps not the member.
 * It lasts until the passcode is set, or the member goes anywhere else.
 */
@Injectable({ providedIn: 'root' })
export class PasscodeRight {
  private readonly paymentPasscodeResetService = inject(PaymentPasscodeResetService);

  /** The host has taken the member's PAC, or given the member a card that has no passcode yet. */
  private readonly isProven = memberValue(false);
  /** The host knew nobody when the passcode was to be reset: whomever it knows later has signed in since. */
  private awaitsSignIn = false;

  constructor() {
    const elsewhere = ({ name = '' } = {}): boolean => ![SET_PASSCODE, RESET_OFFERED].includes(name);
    inject(Navigation).router.transitionService.onSuccess({ to: elsewhere }, () => this.end());
  }

  give(): void {
    this.isProven.set(true);
  }

  giveWithNextSignIn(): void {
    this.awaitsSignIn = true;
  }

  /** Whether the member may open the screen. The passcode itself needs `isConfirmed`. */
  isHeld(): boolean {
    return this.isProven() || this.awaitsSignIn;
  }

  /** Asks the host whether the member is signed in still, or by now. Fails without an answer. */
  async isConfirmed(): Promise<boolean> {
    const { authenticated } = await ofMember(this.paymentPasscodeResetService.loginStatus());
    return authenticated && this.isHeld();
  }

  private end(): void {
    this.isProven.set(false);
    this.awaitsSignIn = false;
  }
}
