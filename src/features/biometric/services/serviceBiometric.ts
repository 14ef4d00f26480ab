import { Injectable, inject } from '@angular/core';
import { boolean, optional, record, text } from '@common/shape';
import { signInTest } from '@common/signInPeriod';
import { KeychainEntry, keychainEntry, partOfKeychainEntry } from '@core/services/biometricSignIn';
import { SIGNED_OUT } from '@core/services/pendingSignOut';
import { RefusedWrites } from '@core/services/refusedWrites';
import { SdkAdapter } from '@core/services/sdkAdapter';
import { SdkLoginStatusService } from '@core/services/sdkLoginStatusService';

interface OfDevice {
  readonly deviceId?: string;
}
type WithPac = OfDevice & { readonly pac: string };

const setting = record({ isBiometricLoginEnabled: boolean, nickname: optional(text) });
export type MemberSetting = ReturnType<typeof setting>;

/** What the host keeps of a member's biometric sign-in on a device. */
@Injectable({ providedIn: 'root' })
export class ServiceBiometric {
  private readonly $sdkAdapter = inject(SdkAdapter);
  private readonly $sdkLoginStatusService = inject(SdkLoginStatusService);
  private readonly refusedWrites = inject(RefusedWrites);

  getSetting(query: OfDevice): Promise<MemberSetting> {
    return this.$sdkAdapter.callSDKGet('biometricSettings', { query }).then(setting);
  }

  /**
   * Switches it on. Refused with 430 when the PAC is wrong, with 433 when it is so for the third time, and with 401
   * where the host says that nobody is signed in.
   */
  addSetting(query: WithPac): Promise<KeychainEntry> {
    return this.refusedWrites.follow(this.switchOn(query));
  }

  /** Switches it off. An update, since the answer to a removal would not name the login key whose keychain entry is to go. */
  deleteSetting(query: OfDevice): Promise<Partial<KeychainEntry>> {
    const answer = this.$sdkAdapter.repeatable.callSDKUpdate('touchID', { query });
    return this.refusedWrites.follow(answer).then(partOfKeychainEntry);
  }

  private async switchOn(query: WithPac): Promise<KeychainEntry> {
    // Not every host can say it. The PAC then goes to be judged, unless somebody has signed in or out since.
    const isKnown = await this.$sdkLoginStatusService.isConfirmed().catch(signInTest());
    if (!isKnown) throw SIGNED_OUT;
    return keychainEntry(await this.$sdkAdapter.repeatable.callSDKPost('touchID', { query }));
  }
}
