import { Injectable, computed, inject, signal } from '@angular/core';
import { memberValue } from '@common/signInPeriod';
import { PaymentMarks } from '@core/services/tapFlow';
import { Navigation } from '@navigation/navigation';

export const SET_PASSCODE = 'app.payment.payment_set_passcode';
export const PROVE_PAC = 'app.payment.payment_reset_passcode_login';
const RESET_OFFERED = 'app.payment.payment_current_passcode_errors';

interface Right {
  /** The new passcode replaces a forgotten one, and is no step of setting up a card. */
  readonly isReset: boolean;
}

/**
 * The right to choose a passcode without the present one, and with it what the choice is for. It lasts until the passcode
 * is set, or the member goes anywhere else. `PaymentGuard` asks the host before it is used.
 */
@Injectable({ providedIn: 'root' })
export class PasscodeRight {
  private readonly paymentMarks = inject(PaymentMarks);

  /** The host has taken the member's PAC, or the phone has no passcode yet. */
  private readonly proven = memberValue<Right | undefined>(undefined);
  /** The host knew nobody when the passcode was to be set: whomever it knows later has signed in since. */
  private readonly awaitsSignIn = signal(false);

  readonly resetFlag = computed(() => this.proven()?.isReset ?? this.awaitsSignIn());

  constructor() {
    const elsewhere = ({ name = '' } = {}): boolean => ![SET_PASSCODE, PROVE_PAC, RESET_OFFERED].includes(name);
    inject(Navigation).router.transitionService.onSuccess({ to: elsewhere }, (move) => {
      // A sign-in and a sign-out build the screens anew, which is no move of the member's.
      if (!move.options().reload) this.end();
    });
  }

  give(right: Right): void {
    this.proven.set(right);
  }

  giveWithNextSignIn(): void {
    this.awaitsSignIn.set(true);
  }

  isProven(): boolean {
    return !!this.proven();
  }

  isHeld(): boolean {
    return this.isProven() || this.awaitsSignIn();
  }

  /** The member came to pay, so the way back from the new passcode leads home and not to the settings. */
  beginResetFromPayment(): void {
    this.paymentMarks.paymentFlowPasscodeResetIsOn = true;
  }

  private end(): void {
    this.proven.set(undefined);
    this.awaitsSignIn.set(false);
    this.paymentMarks.paymentFlowPasscodeResetIsOn = false;
  }
}
