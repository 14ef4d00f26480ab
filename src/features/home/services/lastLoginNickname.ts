import { Injectable, inject } from '@angular/core';
import { SdkAdapter } from '@core/services/sdkAdapter';

/** What the member who signed in last on this device is called. */
@Injectable({ providedIn: 'root' })
export class LastLoginNickname {
  private readonly $sdkAdapter = inject(SdkAdapter);

  async getNickname(fallback: string): Promise<string> {
    const answer = await this.$sdkAdapter.callSDKGet<{ lastLoginNickname?: string }>('lastLoginNickname').catch(() => undefined);
    return answer?.lastLoginNickname || fallback;
  }
}
