import { Injectable } from '@angular/core';
import { SdkRequest } from '@platform/zqsdk/types';
import { throwError } from 'rxjs';
import { SIGNED_OUT, pendingSignOut } from './pendingSignOut';
import { SdkAdapter } from './sdkAdapter';

/**
 * The adapter for what home reads of the member: home lives through a sign-out and needs its reads to settle,
 * so the caller takes a `signInTest`. Everything else behind the sign-in uses `MemberSdkAdapter`.
 */
@Injectable({ providedIn: 'root' })
export class SessionSdkAdapter extends SdkAdapter {
  /** The host may still hold the session that the member has left: it is not used. */
  override request(apiMethod: string, operation: string, ...given: unknown[]): SdkRequest {
    return pendingSignOut.isMarked() ? throwError(() => SIGNED_OUT) : super.request(apiMethod, operation, ...given);
  }
}
