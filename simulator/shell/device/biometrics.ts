/*
 * Plays the biometric lock of a device. The secrets form one record in the device's memory, by
 * account, and the `biometrics` setting decides how a check ends. Results go through `later`, as
 * codes or as the secret itself.
 */
import type { BiometricsPlugin } from '@platform/device/shell';
import type { Device } from './device';
import { later } from './later';

const FAILED = -25293;
const NO_ENTRY = -25300;
const NONE_ENROLLED = -7;

const KEYCHAIN = 'keychain';
const USED = 'biometricsUsed';

export function biometricsPlugin({ settings, memory, views }: Device): BiometricsPlugin {
  return {
    // Tells whether a secret was ever saved, not whether one is there: deleting a secret leaves
    // this mark alone.
    isBiometricLoginEnabled: (callback) => later(callback, memory.read(USED) ? 'YES' : 'NO'),
    checkTouchID: (callback) => later(callback, settings.biometrics === 'notEnrolled' ? NONE_ENROLLED : 0),
    readSecret(account, callback) {
      const secret = memory.readRecord(KEYCHAIN)[account];
      const matches = settings.biometrics === 'match';
      if (secret !== undefined) views.glance(matches ? 'Face ID ✓' : 'Face ID: no match');
      // A missing entry is reported whatever the setting; only an existing one depends on the
      // match.
      later(callback, secret === undefined ? NO_ENTRY : matches ? secret : FAILED);
    },
    saveSecret(account, secret, callback) {
      memory.keepRecord(KEYCHAIN, { ...memory.readRecord(KEYCHAIN), [account]: secret });
      memory.keep(USED, 'true');
      later(callback, 0);
    },
    deleteSecret(account) {
      const { [account]: _, ...others } = memory.readRecord(KEYCHAIN);
      memory.keepRecord(KEYCHAIN, others);
    },
  };
}

/** A face or fingerprint was added or removed, so the device gives none of its secrets out any more. */
export function changeBiometrics({ memory }: Device): void {
  // The mark under `USED` is not forgotten here.
  memory.forget(KEYCHAIN);
}
