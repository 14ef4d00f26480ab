import { Injectable, inject } from '@angular/core';
import { ofMember } from '@common/ofMember';
import { endedSignIns } from '@common/signInPeriod';
import { NEVER, ObservableInput } from 'rxjs';
import { BindingWrites } from './bindingWrites';
import { BindingKind } from './lostAnswers';
import { RefusedWrites } from './refusedWrites';
import { RetryPolicy, SdkAdapter, SdkWrites } from './sdkAdapter';

/**
 * The adapter for a service that acts for the signed-in member. What it sent under a sign-in that has ended
 * never settles, be it a read or a write, an answer or a refusal.
 */
@Injectable({ providedIn: 'root' })
export class MemberSdkAdapter extends SdkAdapter {
  private readonly bindingWrites = inject(BindingWrites);
  private readonly refusedWrites = inject(RefusedWrites);

  /**
   * For a write that moves money, commits or protects the member, or makes a second record when it is sent twice.
   * A chain of calls is one:
   *
   *     return this.$sdkAdapter.binding('payment', (sdk) => sdk.callSDKPost('payBill', { query }).then(paid));
   *
   * Until it settles, the page is covered, and no menu, link, back key or reload leads away from the screen or changes it.
   * After a while the member may stop waiting, which fails as a lost answer does. The next write of a kind whose answer was
   * lost (`mayHaveActed`) first asks the member, and whoever declines gets that failure again.
   */
  binding<T>(kind: BindingKind, send: (sdk: SdkWrites) => Promise<T>, waitingText?: string): Promise<T> {
    return this.bindingWrites.run(kind, () => send(this.repeatable), waitingText);
  }

  override callSDKWithRetry<T = unknown>(generator: () => ObservableInput<T>, policy?: RetryPolicy): Promise<T> {
    const before = endedSignIns();
    return super.callSDKWithRetry(() => (endedSignIns() === before ? generator() : NEVER), policy);
  }

  protected override handOver<T>(answer: Promise<T>): Promise<T> {
    return this.bindingWrites.handOver(ofMember(answer));
  }

  protected override handOverWrite<T>(answer: Promise<T>): Promise<T> {
    return this.handOver(this.refusedWrites.follow(answer));
  }
}
