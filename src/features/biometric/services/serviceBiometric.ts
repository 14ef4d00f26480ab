import { Injectable, inject } from '@angular/core';
import { BiometricSettings, KeychainEntry } from '@core/services/biometricSignIn';
import { SdkAdapter } from '@core/services/sdkAdapter';

interface OfDevice {
  readonly deviceId?: string;
}

/** What the host keeps of a member's biometric sign-in on a device. */
@Injectable({ providedIn: 'root' })
export class ServiceBiometric {
  private readonly $sdkAdapter = inject(SdkAdapter);

  getSetting(query: OfDevice): Promise<Partial<BiometricSettings>> {
    return this.$sdkAdapter.callSDKGet('biometricSettings', { query });
  }

  /** Switches it on. Refused with 430 when the PAC is wrong, and with 433 when it is so for the third time. */
  addSetting(query: OfDevice & { readonly pac: string }): Promise<KeychainEntry> {
    return this.$sdkAdapter.callSDKPost('touchID', { query });
  }

  /** Switches it off. An update, since the answer to a removal would not name the login key whose keychain entry is to go. */
  deleteSetting(query: OfDevice): Promise<Pick<KeychainEntry, 'loginKey'>> {
    return this.$sdkAdapter.callSDKUpdate('touchID', { query });
  }
}
