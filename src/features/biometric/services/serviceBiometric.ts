import { Injectable, inject } from '@angular/core';
import { boolean, optional, record, text } from '@common/shape';
import { KeychainEntry, keychainEntry, partOfKeychainEntry } from '@core/services/biometricSignIn';
import { SdkAdapter } from '@core/services/sdkAdapter';

interface OfDevice {
  readonly deviceId?: string;
}

const setting = record({ isBiometricLoginEnabled: boolean, nickname: optional(text) });
export type MemberSetting = ReturnType<typeof setting>;

/** What the host keeps of a member's biometric sign-in on a device. */
@Injectable({ providedIn: 'root' })
export class ServiceBiometric {
  private readonly $sdkAdapter = inject(SdkAdapter);

  getSetting(query: OfDevice): Promise<MemberSetting> {
    return this.$sdkAdapter.callSDKGet('biometricSettings', { query }).then(setting);
  }

  /** Switches it on. Refused with 430 when the PAC is wrong, and with 433 when it is so for the third time. */
  addSetting(query: OfDevice & { readonly pac: string }): Promise<KeychainEntry> {
    return this.$sdkAdapter.repeatable.callSDKPost('touchID', { query }).then(keychainEntry);
  }

  /** Switches it off. An update, since the answer to a removal would not name the login key whose keychain entry is to go. */
  deleteSetting(query: OfDevice): Promise<Partial<KeychainEntry>> {
    return this.$sdkAdapter.repeatable.callSDKUpdate('touchID', { query }).then(partOfKeychainEntry);
  }
}
