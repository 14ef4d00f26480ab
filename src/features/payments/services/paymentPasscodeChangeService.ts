import { Injectable, inject } from '@angular/core';
import { SdkAdapter } from '@core/services/sdkAdapter';
import { PaymentMarks } from '@core/services/tapFlow';
import { Vorn, VornProtection } from '@core/services/vorn';
import { CALL_FAILED } from './paymentServiceProvisionErrorCodes';

/** What the plugin says of a change. Some give the number as text. */
const CHANGED = '100';
const REFUSED = ['0', '-100'];

export type ChangeOutcome =
  | { readonly is: 'changed' | 'locked' | 'unsettled' }
  | { readonly is: 'wrong'; readonly attemptsLeft: number }
  | { readonly is: 'failed'; readonly errorCode?: unknown };

/** Has the plugin change the passcode for a member who knows the current one. */
@Injectable({ providedIn: 'root' })
export class PaymentPasscodeChangeService {
  private readonly Vorn = inject(Vorn);
  private readonly $sdkAdapter = inject(SdkAdapter);
  private readonly paymentMarks = inject(PaymentMarks);

  async change(protection: VornProtection, current: string, next: string): Promise<ChangeOutcome> {
    const refusal = await this.verify(current).catch((): ChangeOutcome => ({ is: 'unsettled' }));
    if (refusal) return refusal;

    const ids = await Promise.all([this.Vorn.getDefaultCardHash(), this.Vorn.getMpaId()]).catch(() => undefined);
    if (!ids) return this.failure();
    // The host only takes note; the plugin's change does not depend on it.
    const [cardHash, mpaId] = ids;
    this.passcodeChange(cardHash, mpaId ?? '').catch(() => undefined);
    return protection.changePasscode(current, next).then(outcomeOf, () => this.failure(CALL_FAILED));
  }

  private passcodeChange(selectedCardHash: string, mpaid: string): Promise<unknown> {
    return this.$sdkAdapter.repeatable.callSDKPost('passcodeChange', { query: { selectedCardHash, mpaid } });
  }

  /** Nothing when the passcode is right. A wrong one uses up an attempt. */
  private async verify(current: string): Promise<ChangeOutcome | undefined> {
    const attempts = await this.Vorn.getPasscodeAttempts();
    if (attempts < 1) return { is: 'locked' };
    if ((await this.Vorn.verifyPasscode(current)) !== false) return undefined;
    const attemptsLeft = attempts - 1;
    // The passcode is refused, whether or not the plugin could note that.
    this.Vorn.setPasscodeAttempts(attemptsLeft).catch(() => undefined);
    return attemptsLeft > 0 ? { is: 'wrong', attemptsLeft } : { is: 'locked' };
  }

  /** The native side's own code says more than ours. */
  private failure(errorCode?: number): ChangeOutcome {
    return { is: 'failed', errorCode: this.paymentMarks.take('operationErrorCode') || errorCode };
  }
}

function outcomeOf(status: unknown): ChangeOutcome {
  if (String(status) === CHANGED) return { is: 'changed' };
  return { is: REFUSED.includes(String(status)) ? 'locked' : 'unsettled' };
}
