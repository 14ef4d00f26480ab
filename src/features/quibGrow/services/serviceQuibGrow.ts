import { Injectable, inject } from '@angular/core';
import { boolean, lenient, record, text } from '@common/shape';
import { MemberSdkAdapter } from '@core/services/memberSdkAdapter';

/** What the host knows and says of a member who would open an account at the partner's. */
@Injectable({ providedIn: 'root' })
export class ServiceQuibGrow {
  private readonly $sdkAdapter = inject(MemberSdkAdapter);

  /** The assertion vouches for the signed-in member. */
  getSamlAuthToken() {
    return this.$sdkAdapter.callSDKGet('samlAuth').then(record({ assertion: lenient(text) }));
  }

  checkKVRTUser() {
    return this.$sdkAdapter.callSDKGet('profileType').then(record({ kvrtuser: lenient(boolean) }));
  }
}
