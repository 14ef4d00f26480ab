import { Injectable } from '@angular/core';
import { asRead } from '@common/asRead';
import { platformReady } from '@platform/device/ready';
import { BiometricsPlugin } from '@platform/device/shell';

/** Answers of `readSecret` that are no secret. */
export const KEYCHAIN_CHECK_FAILED = -25293;
export const KEYCHAIN_ENTRY_GONE = -25300;

/** Some plugins give a code as text, or write out that there is nothing. No secret looks like either. */
const CODE_AS_TEXT = /^(0|-\d+)$/;
const NOTHING_AS_TEXT = /^\(?(null|nil|undefined)\)?$/;

/** The member's own part in the biometric check. */
const CHECK_LIMIT_MS = 60_000;

const noPlugin: BiometricsPlugin = {
  isBiometricLoginEnabled: (answer) => answer(undefined),
  checkTouchID: (answer) => answer(undefined),
  readSecret: (_, answer) => answer(undefined),
  saveSecret: (_, _secret, answer) => answer(undefined),
  deleteSecret: () => undefined,
};

/**
 * The shell's biometrics plugin with its keychain, as promises. Without it every question is answered with nothing;
 * one that the plugin leaves open fails.
 */
@Injectable({ providedIn: 'root' })
export class BiometricsAuthentication {
  private plugin = noPlugin;

  constructor() {
    void platformReady().then(() => void (this.plugin = window.BiometricsAuthentication ?? noPlugin));
  }

  isBiometricLoginEnabled(): Promise<string | undefined> {
    return asRead(new Promise((answer) => this.plugin.isBiometricLoginEnabled(answer)));
  }

  checkTouchID(): Promise<number | undefined> {
    const code = new Promise<number | undefined>((answer) => this.plugin.checkTouchID(answer));
    return asRead(code).then(withNumber);
  }

  readSecret(account: string): Promise<string | number | undefined> {
    const secret = new Promise<string | number | undefined>((answer) => this.plugin.readSecret(account, answer));
    return asRead(secret, CHECK_LIMIT_MS).then(withNumber);
  }

  saveSecret(account: string, secret: string): Promise<number | undefined> {
    const code = new Promise<number | undefined>((answer) => this.plugin.saveSecret(account, secret, answer));
    return asRead(code).then(withNumber);
  }

  deleteSecret(account: string): void {
    this.plugin.deleteSecret(account);
  }
}

function withNumber<T>(answer: T): T | number | undefined {
  if (typeof answer !== 'string') return answer;
  const text = answer.trim();
  if (NOTHING_AS_TEXT.test(text)) return undefined;
  return CODE_AS_TEXT.test(text) ? Number(text) : answer;
}
