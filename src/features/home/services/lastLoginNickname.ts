/*
 * Fetches the nickname through askOnce and hides a failed request from the caller, who gets the
 * fallback instead.
 */
import { Injectable, inject } from '@angular/core';
import { askOnce } from '@common/askOnce';
import { lenient, record, text } from '@common/shape';
import { MemberSdkAdapter } from '@core/services/memberSdkAdapter';

const nickname = record({ lastLoginNickname: lenient(text) });

/** What the member who signed in last on this device is called. */
@Injectable({ providedIn: 'root' })
export class LastLoginNickname {
  private readonly $sdkAdapter = inject(MemberSdkAdapter);
  private readonly askHost = askOnce(() => this.$sdkAdapter.callSDKGet('lastLoginNickname').then(nickname));

  async getNickname(fallback: string): Promise<string> {
    const answer = await this.askHost().catch(() => undefined);
    // An empty nickname gives way to the fallback too, which a check for undefined alone would not
    // do.
    return answer?.lastLoginNickname || fallback;
  }
}
