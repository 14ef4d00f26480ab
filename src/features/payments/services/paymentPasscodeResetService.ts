import { Injectable, inject } from '@angular/core';
import { nuvEvents } from '@common/nuvEvents';
import { anything, boolean, lenient, optional, record } from '@common/shape';
import { MemberSdkAdapter } from '@core/services/memberSdkAdapter';
import { pendingSignOut } from '@core/services/pendingSignOut';
import { SdkAdapter } from '@core/services/sdkAdapter';

const pacAnswer = lenient(record({ operationStatus: anything }));
const loginStatus = record({ authenticated: optional(boolean, false) });

/** The host's side of a passcode's reset. It never learns the passcode. */
@Injectable({ providedIn: 'root' })
export class PaymentPasscodeResetService {
  private readonly $sdkAdapter = inject(SdkAdapter);
  private readonly memberAdapter = inject(MemberSdkAdapter);

  /** Answers whether the host has accepted the PAC. It fails only when the request does. */
  async pacValidateRequest(pac: string, mpaid?: string): Promise<boolean> {
    const answer = await this.memberAdapter.repeatable.callSDKPost('passcodeValidatePac', { query: { pac, mpaid } });
    return pacAnswer(answer)?.operationStatus === 'SUCCESS';
  }

  async passcodeReset(selectedCardHash: string, mpaid: string): Promise<void> {
    await this.memberAdapter.repeatable.callSDKPost('passcodeReset', { query: { selectedCardHash, mpaid } });
  }

  /** A session that the member has left is none, although the host may still hold it. */
  async loginStatus(): Promise<{ authenticated: boolean }> {
    if (pendingSignOut.isMarked()) return { authenticated: false };
    const status = await this.$sdkAdapter.callSDKGet('loginStatus').then(loginStatus);
    // The app may not know yet that the session has timed out.
    if (!status.authenticated) nuvEvents.broadcast('NUV:callRefused');
    return status;
  }
}
