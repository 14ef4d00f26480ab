import { Injectable, signal } from '@angular/core';
import { memberValue } from '@common/signInPeriod';

const PAC_TRIES = 3;

/** What the screens of the set-up hand on to each other. How far the set-up has come is the plugin's to keep. */
@Injectable({ providedIn: 'root' })
export class PaymentService {
  /** The masked number of the chosen card. */
  readonly cardValue = memberValue('');
  readonly deviceId = signal('');
  /** How many more PACs the member may try in order to reset the passcode. */
  readonly passwordRetries = memberValue(PAC_TRIES);
  /** The screen that signs the member out has done so. It is built anew with the sign-out, and must not do it again. */
  readonly isSignedOutForPacs = signal(false);

  restorePasswordRetries(): void {
    this.passwordRetries.set(PAC_TRIES);
  }
}
