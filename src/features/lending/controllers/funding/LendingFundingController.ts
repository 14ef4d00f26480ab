/*
 * Keeps the funding details and the chosen payment in signals that the inner screens read. A
 * frequency can be turned into a payment once load has filled the details.
 */
import { Component, inject, signal } from '@angular/core';
import { NuvOutlet } from '@navigation/nuvOutlet';
import { ScreenLifecycle } from '@navigation/state';
import { lendingMoves } from '../../services/lendingMoves';
import { Payment, getPaymentFrequencyType } from '../../services/loanOffer';
import { FundingDetails, ServiceLending } from '../../services/serviceLending';

/** Around the two funding screens: it fetches the details for each, and carries the chosen payment between them. */
@Component({ selector: 'nuv-lending-funding', template: '<nuv-outlet />', imports: [NuvOutlet] })
export class LendingFundingController implements ScreenLifecycle {
  private readonly $serviceLending = inject(ServiceLending);
  private readonly moves = lendingMoves();

  readonly fundingDetails = signal<FundingDetails | undefined>(undefined);
  readonly selectedPayment = signal<Payment | undefined>(undefined);

  onEnterWithin(): void {
    void this.moves.underCover(this.load());
  }

  setSelectedPayment(frequency: unknown): void {
    // Looks the frequency up among the payments of the offer. A new load does not touch the
    // result, which stays the payment found in the earlier details.
    this.selectedPayment.set(getPaymentFrequencyType(this.fundingDetails()?.offer.payments, frequency));
  }

  private async load(): Promise<void> {
    this.fundingDetails.set(await this.$serviceLending.getFundingDetails());
  }
}
