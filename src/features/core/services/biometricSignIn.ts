import { Injectable, inject } from '@angular/core';
import { atMost } from '@common/atMost';
import { showBusy } from '@common/busy';
import { pause } from '@common/pause';
import { isAndroid } from '@common/platform';
import { anything, optional, record, text } from '@common/shape';
import { signInTest } from '@common/signInPeriod';
import { NUV } from '@nuv';
import { BiometricsAuthentication, KEYCHAIN_CHECK_FAILED, KEYCHAIN_ENTRY_GONE } from './biometricsAuthentication';
import { Dialogs } from './dialogs';
import { LocalStorage } from './localStorage';
import { PropertiesLoaderService } from './PropertiesLoaderService';
import { SdkAdapter } from './sdkAdapter';

const biometricSettings = record({ isSupportedByCU: anything, isBiometricLoginEnabled: anything, loginKey: text });
type BiometricSettings = ReturnType<typeof biometricSettings>;

/** The enciphered PAC and the login key under which the device's keychain holds it. */
export const keychainEntry = record({ loginKey: text, encryptedPac1: text });
export type KeychainEntry = ReturnType<typeof keychainEntry>;

/** What the host names after a write that it has carried out, if anything. */
export const partOfKeychainEntry = optional(record({ loginKey: optional(text), encryptedPac1: optional(text) }), {});

/** With OAuth, what an older sign-in left on the device is removed once before biometrics may be used. */
const OAUTH_SETTING = 'oauthBiometricSetting';
const CLEANUP_REQUIRED = 'cleanupRequired';
const COMPLETED = 'completed';

const DIALOG_DELAY_MS = 700;
/** After that the member signs in with the PAC, though the host may yet act on the attempt. */
const HOST_WAIT_MS = 20_000;

/** Signing in with a fingerprint or the face, on iOS: the keychain gives up the enciphered PAC, and the host takes it. */
@Injectable({ providedIn: 'root' })
export class BiometricSignIn {
  private readonly $sdkAdapter = inject(SdkAdapter);
  private readonly BiometricsAuthentication = inject(BiometricsAuthentication);
  private readonly PropertiesLoaderService = inject(PropertiesLoaderService);
  private readonly dialogs = inject(Dialogs);
  private readonly $localStorage = inject(LocalStorage);

  /** The host refused the stored PAC, so it is renewed at the next sign-in. */
  private updatePac = false;
  /** The keychain lost the PAC since fingerprints or faces were added or removed. */
  private fingerprintUpdated = false;

  /** False while the clean-up that comes with OAuth is still to be done. */
  mayBeAttempted(): boolean {
    if (!isOAuthEnabled()) return true;
    const setting = this.$localStorage.get(OAUTH_SETTING);
    if (!setting) this.$localStorage.set(OAUTH_SETTING, CLEANUP_REQUIRED);
    return setting === COMPLETED;
  }

  renewPacAtNextSignIn(): void {
    this.updatePac = true;
  }

  /** Signs the member in, or fails. The key is empty when the host is to find it by the device. */
  async signIn(loginKey: string): Promise<unknown> {
    if (isAndroid()) throw new Error('No biometric sign-in on Android');
    const uncover = showBusy();
    return this.attempt(loginKey).finally(uncover);
  }

  /** Keeps the device's PAC in step with the host, after each sign-in. */
  async upkeep(): Promise<void> {
    if (isAndroid()) return;
    try {
      if (isOAuthEnabled() && this.$localStorage.get(OAUTH_SETTING) === CLEANUP_REQUIRED) await this.cleanUp();
      else if (this.updatePac || this.fingerprintUpdated) await this.renewPac();
    } catch {
      // It is tried again after the next sign-in.
    }
  }

  private async attempt(loginKey: string): Promise<unknown> {
    const query = { deviceId: NUV.Device.uuid, loginKey };
    const settings = await this.$sdkAdapter.callSDKGet('biometricSettings', { query }).then(biometricSettings);
    await this.checkSupport(settings);
    const secret = await this.BiometricsAuthentication.readSecret(settings.loginKey);
    if (secret === KEYCHAIN_CHECK_FAILED)
      return this.failAfterDialog('biometric.login.error.title', 'biometric.login.error.message');
    if (secret === KEYCHAIN_ENTRY_GONE) {
      this.fingerprintUpdated = true;
      return this.failAfterDialog('biometric.touchid.updated.title', 'biometric.touchid.updated.message');
    }
    if (typeof secret !== 'string' || !secret) throw new Error('No secret in the keychain');
    return this.signInAtHost(settings.loginKey, secret);
  }

  private async checkSupport({ isSupportedByCU, isBiometricLoginEnabled }: BiometricSettings): Promise<void> {
    if (isSupportedByCU !== true || isBiometricLoginEnabled !== true) throw new Error('Biometric sign-in is off');
    if ((await this.BiometricsAuthentication.isBiometricLoginEnabled()) === 'NO')
      throw new Error('A new installation needs the PAC first');
    if ((await this.BiometricsAuthentication.checkTouchID()) !== 0) throw new Error('The device has no biometrics');
  }

  private async signInAtHost(loginKey: string, encryptedPac1: string): Promise<unknown> {
    const query = { deviceId: NUV.Device.uuid, loginKey, encryptedPac1 };
    const signingIn = this.$sdkAdapter.repeatable.callSDKPost('biometricLogin', { query }).then(partOfKeychainEntry);
    const nobodyCameSince = signInTest();
    const answer = await atMost(HOST_WAIT_MS, signingIn);
    if (!answer) {
      const keepKeyAlone = (late: ReturnType<typeof partOfKeychainEntry>): Promise<void> => {
        // Nobody knows of the session that has begun with it.
        if (nobodyCameSince()) NUV.fireLogoutEvent();
        return this.keepNewKey(loginKey, late);
      };
      signingIn.then(keepKeyAlone).catch(() => undefined);
      throw new Error('The host has not answered the biometric sign-in');
    }
    window.AppConfig?.syncCookieFromNSHTTPCookieStorage?.();
    window.AppConfig?.createSession?.();
    await this.keepNewKey(loginKey, answer);
    NUV.fireLoginEvent();
    return answer;
  }

  /** The host may have changed the key; the old one is of no use any more. */
  private async keepNewKey(loginKey: string, answer: ReturnType<typeof partOfKeychainEntry>): Promise<void> {
    if (answer.encryptedPac1) await this.save(keychainEntry({ loginKey, ...answer }));
  }

  private async save({ loginKey, encryptedPac1 }: KeychainEntry): Promise<void> {
    const code = await this.BiometricsAuthentication.saveSecret(loginKey, encryptedPac1);
    if (code !== 0) throw code;
  }

  private async failAfterDialog(title: string, message: string): Promise<never> {
    await pause(DIALOG_DELAY_MS);
    const texts = await this.PropertiesLoaderService.getPropertiesAtOnce('features/core/data/biometric-login-error', {
      feature: 'BiometricLogin',
    });
    await this.dialogs.alert(texts.get(message), texts.get(title), texts.get('biometric.login.error.button'));
    throw new Error('The keychain gave no secret');
  }

  private async cleanUp(): Promise<void> {
    this.$localStorage.set(OAUTH_SETTING, COMPLETED);
    const query = { deviceId: NUV.Device.uuid };
    const { loginKey } = await this.$sdkAdapter.repeatable
      .callSDKUpdate('touchID', { query })
      .then(partOfKeychainEntry);
    if (loginKey) this.BiometricsAuthentication.deleteSecret(loginKey);
  }

  private async renewPac(): Promise<void> {
    const stillSameSignIn = signInTest();
    const query = { deviceId: NUV.Device.uuid };
    const renewed = await this.$sdkAdapter.repeatable
      .callSDKUpdate('biometricUpdatePac', { query })
      .then(keychainEntry);
    if (!stillSameSignIn()) return;
    await this.save(renewed);
    this.updatePac = this.fingerprintUpdated = false;
  }
}

function isOAuthEnabled(): boolean {
  return NUV.AppConfig.isOAuthEnabled === 'true';
}
