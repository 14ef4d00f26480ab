/*
 * Registers the business with the account chosen to pay the fee. Set-up loads the accounts into
 * the working invoice, where SelectAccountController reads them and leaves the choice that appears
 * here as selectedAccount. Agreeing looks up the details of that account, adds its micr to the
 * registration and opens the success screen if the registration succeeds.
 */
import { Component, computed } from '@angular/core';
import { loadable } from '@common/loadable';
import { oneAtATime } from '@common/oneAtATime';
import { answerOf } from '@common/settled';
import { NuvBar } from '@core/directives/nuvBar';
import { NuvIcon } from '@core/directives/nuvIcon';
import { NuvListState } from '@core/directives/nuvListState';
import { NuvUnanswered } from '@core/directives/nuvUnanswered';
import { RichText } from '@core/directives/richText';
import { InvoicingScreen } from './InvoicingScreen';

/** The member chooses the account that pays the fee, and agrees to the terms. */
@Component({
  selector: 'nuv-terms-conditions',
  templateUrl: '../html/termsConditions.html',
  styleUrl: '../html/termsConditions.css',
  imports: [NuvBar, NuvIcon, NuvListState, NuvUnanswered, RichText],
})
export class TermsConditionsController extends InvoicingScreen {
  protected override readonly stepBefore = 'app.invoicing-expired';
  private readonly working = this.$serviceInvoicing.getInvoiceData();

  readonly selectedAccount = this.working.selectedAccount.asReadonly();
  readonly accounts = loadable(async () => {
    const { memberships } = await this.$serviceInvoicing.getMemberAccounts();
    // Only the first membership counts, and of its accounts those with the payBill permission. An
    // account without permissions is left out, and no membership at all gives an empty list.
    const accounts = memberships.at(0)?.accounts.filter(({ permissions }) => permissions?.payBill) ?? [];
    // Shared through the working invoice, because the account screen does not load a list of its
    // own.
    this.working.accountList.set(accounts);
    return accounts;
  });
  /** Until the host has answered, an empty list would say that the member has no accounts. */
  readonly knowsAccounts = computed(() => !!this.accounts.value() || this.working.accountList().length > 0);

  readonly agree = oneAtATime(async () => {
    const account = this.selectedAccount();
    // With no account chosen no request is made, and the next line ends the attempt.
    const details = account && (await answerOf(this.$serviceInvoicing.getMemberAccountDetail(account.accountId)));
    // Checked before registering, so a member who left during the lookup is not enrolled.
    if (!details || !this.isOnView()) return;
    const micr = details.find(({ key }) => key === 'micr')?.value ?? '';
    // A copy, so the micr does not get into the registration data kept in the working invoice.
    const registration = { ...this.working.invoiceRegisterBusiness(), micr };
    const registering = this.$serviceInvoicing.registerBusiness(registration);
    if (await this.questions.succeedsOrTells('enrolment', registering))
      this.moves.open('app.invoicing-registeredSuccess');
  });

  constructor() {
    super('TermsConditionsController - Terms & Conditions', 'TermsConditions');
  }

  protected override setUp(): void {
    void this.accounts.load();
  }
}
