import { Injectable, inject } from '@angular/core';
import { boolean } from '@common/shape';
import { MemberSdkAdapter } from '@core/services/memberSdkAdapter';

@Injectable({ providedIn: 'root' })
export class PermissionService {
  private readonly $sdkAdapter = inject(MemberSdkAdapter);

  /** Whether the member may use the spending screens; null when the host does not tell. */
  get(): Promise<boolean | null> {
    return this.$sdkAdapter
      .callSDKRead('featurePermissions', 'canUsePfm')
      .then(boolean)
      .catch(() => null);
  }
}
