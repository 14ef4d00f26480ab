import { Injectable, inject } from '@angular/core';
import { anything, lenient, record } from '@common/shape';
import { MemberSdkAdapter } from '@core/services/memberSdkAdapter';
import { SdkLoginStatusService } from '@core/services/sdkLoginStatusService';

const pacAnswer = lenient(record({ operationStatus: anything }));

/** The host's side of a passcode's reset. It never learns the passcode. */
@Injectable({ providedIn: 'root' })
export class PaymentPasscodeResetService {
  private readonly $sdkAdapter = inject(MemberSdkAdapter);
  private readonly $sdkLoginStatusService = inject(SdkLoginStatusService);

  /** Answers whether the host has accepted the PAC. It fails only when the request does. */
  async pacValidateRequest(pac: string, mpaid?: string): Promise<boolean> {
    const answer = await this.$sdkAdapter.repeatable.callSDKPost('passcodeValidatePac', { query: { pac, mpaid } });
    return pacAnswer(answer)?.operationStatus === 'SUCCESS';
  }

  async passcodeReset(selectedCardHash: string, mpaid: string): Promise<void> {
    await this.$sdkAdapter.repeatable.callSDKPost('passcodeReset', { query: { selectedCardHash, mpaid } });
  }

  /** Asks the host, whatever the app takes for true. Fails without an answer. */
  async loginStatus(): Promise<{ authenticated: boolean }> {
    return { authenticated: await this.$sdkLoginStatusService.isConfirmed() };
  }
}
