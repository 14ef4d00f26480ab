/*
 * Offers the accounts from the funding details and submits the chosen one with the payment
 * frequency picked on the screen before. Both the details and the payment live in the surrounding
 * funding controller. The status in the host's answer decides where the member goes next.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { NuvField, NuvSelect } from '@core/forms';
import { NuvBar } from '@core/directives/nuvBar';
import { NuvLeftOut } from '@core/directives/nuvLeftOut';
import { needs } from '@navigation/needs';
import { LendingFooter } from '../../directives/lendingFooter';
import { lendingHandleNav } from '../../directives/lendingHandleNav';
import { lendingMoves } from '../../services/lendingMoves';
import { lendingProperties } from '../../services/lendingProperties';
import { ServiceLending } from '../../services/serviceLending';
import { words } from '../../services/words';
import { LendingFundingController } from './LendingFundingController';

/** The member chooses the account that receives the loan and makes the payments. */
@Component({
  selector: 'nuv-lending-funding-account-details',
  templateUrl: '../../html/funding/lending-funding-account-details.html',
  imports: [LendingFooter, NuvBar, NuvField, NuvLeftOut, NuvSelect],
})
export class LendingFundingAccountDetailsController {
  private readonly $serviceLending = inject(ServiceLending);
  private readonly funding = inject(LendingFundingController);
  private readonly moves = lendingMoves();

  readonly texts = lendingProperties('Lending.Funding');
  readonly noAccountMessage = words('You have no account that can receive this loan. Please contact your branch.');
  /**
   * Undefined while the details have not arrived, and an empty list when they name no account. The
   * two must stay apart, or the message about having no account could show during loading.
   */
  readonly accounts = computed(() => {
    const accounts = this.funding.fundingDetails()?.fundingAccounts;
    return accounts?.map(({ accountId, accountName }) => ({ value: accountId, label: accountName }));
  });
  readonly selectedAccount = signal<string | number | undefined>(undefined);

  readonly goToNext = lendingHandleNav(
    async () => {
      const accountId = this.selectedAccount();
      const paymentFrequencyType = this.funding.selectedPayment()?.paymentFrequencyType.frequencyType;
      // The account is compared with undefined, so an id of 0 would still count as chosen. Without
      // a payment nothing is sent.
      if (accountId === undefined || !paymentFrequencyType) return;
      const { status } = await this.$serviceLending.submitFundingDetails({ accountId, paymentFrequencyType });
      await this.moves.goOn(status);
    },
    { step: 'loanFunding' },
  );

  constructor() {
    // The payment is held in memory, so this screen can be opened without one. The way back leads
    // to the screen where it is chosen.
    needs(this.funding.selectedPayment, () => this.moves.go('app.lending.funding.fundingdetails'));
  }
}
