import { Injectable, inject, signal } from '@angular/core';
import { memberValue } from '@common/signInPeriod';
import { PaymentMarks } from '@core/services/tapFlow';

const PAC_TRIES = 3;

/** What the screens of the set-up hand on to each other. How far the set-up has come is the plugin's to keep. */
@Injectable({ providedIn: 'root' })
export class PaymentService {
  private readonly paymentMarks = inject(PaymentMarks);

  /** The masked number of the chosen card. */
  readonly cardValue = memberValue('');
  readonly deviceId = signal('');
  /** The next passcode replaces a forgotten one, and is not a step of the first set-up. It outlasts the sign-in that may come between. */
  readonly resetFlag = signal(false);
  /** How many more PACs the member may try in order to reset the passcode. */
  readonly passwordRetries = memberValue(PAC_TRIES);
  /** The screen that signs the member out has done so. It is built anew with the sign-out, and must not do it again. */
  readonly isSignedOutForPacs = signal(false);

  restorePasswordRetries(): void {
    this.passwordRetries.set(PAC_TRIES);
  }

  /** The member came to pay, so the way back from the new passcode leads home and not to the settings. */
  beginResetFromPayment(): void {
    this.resetFlag.set(true);
    this.paymentMarks.paymentFlowPasscodeResetIsOn = true;
  }
}
