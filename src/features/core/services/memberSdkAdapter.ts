import { Injectable } from '@angular/core';
import { endedSignIns, ofMember } from '@common/ofMember';
import { NEVER, ObservableInput } from 'rxjs';
import { RetryPolicy, SdkAdapter } from './sdkAdapter';

/**
 * The adapter for a service that acts for the signed-in member. What it sent under a sign-in that has ended
 * never settles, be it a read or a write, an answer or a refusal.
 */
@Injectable({ providedIn: 'root' })
export class MemberSdkAdapter extends SdkAdapter {
  override callSDKWithRetry<T = unknown>(generator: () => ObservableInput<T>, policy?: RetryPolicy): Promise<T> {
    const before = endedSignIns();
    return super.callSDKWithRetry(() => (endedSignIns() === before ? generator() : NEVER), policy);
  }

  protected override handOver<T>(answer: Promise<T>): Promise<T> {
    return ofMember(answer);
  }
}
