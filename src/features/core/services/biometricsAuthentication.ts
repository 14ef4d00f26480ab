import { Injectable } from '@angular/core';
import { asRead } from '@common/asRead';
import { platformReady } from '@platform/device/ready';
import { BiometricsPlugin } from '@platform/device/shell';

/** Answers of `readSecret` that are no secret. */
export const KEYCHAIN_CHECK_FAILED = -25293;
export const KEYCHAIN_ENTRY_GONE = -25300;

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
    return asRead(new Promise((answer) => this.plugin.checkTouchID(answer)));
  }

  readSecret(account: string): Promise<string | number | undefined> {
    return asRead(new Promise((answer) => this.plugin.readSecret(account, answer)), CHECK_LIMIT_MS);
  }

  saveSecret(account: string, secret: string): Promise<number | undefined> {
    return asRead(new Promise((answer) => this.plugin.saveSecret(account, secret, answer)));
  }

  deleteSecret(account: string): void {
    this.plugin.deleteSecret(account);
  }
}
