import { Injectable } from '@angular/core';

/** A call of the set-up has failed. */
export const CALL_FAILED = 500;
/** The host does not offer mobile debit on the member's account. */
export const NOT_ON_ACCOUNT = 403;

/** What the plugin reports of an activation. */
const ACTIVATION_CODES = [4001, 4002, 4003, 4004, 4005, 4007, 4008];
/** 4051 to 4069: what it reports of a passcode's check, reset or change. */
const PASSCODE_CODES = Array.from({ length: 19 }, (_, i) => 4051 + i);

const KNOWN_CODES = [...ACTIVATION_CODES, ...PASSCODE_CODES, CALL_FAILED, NOT_ON_ACCOUNT].map(String);
const UNKNOWN_ERROR = '0000';

/** The code of the last failure, from the screen that failed to the error screen that shows it. */
@Injectable({ providedIn: 'root' })
export class PaymentServiceProvisionErrorCodes {
  private activeErrorCode: unknown;

  /** Without a code it clears the active one. */
  setErrorCode(code?: unknown): void {
    this.activeErrorCode = code;
  }

  /** Empty without an active code. It is shown as markup, so nothing that the native side has reported goes into it. */
  getErrorCode(): string {
    if (!this.activeErrorCode) return '';
    const known = KNOWN_CODES.find((code) => code === String(this.activeErrorCode));
    return `(Error code ${known ?? UNKNOWN_ERROR})`;
  }

  isCustomError(): boolean {
    return this.activeErrorCode === NOT_ON_ACCOUNT;
  }
}
