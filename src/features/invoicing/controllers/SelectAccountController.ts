/*
 * Offers the accounts held in the working invoice and stores the one picked there as
 * selectedAccount. Nothing is loaded here: TermsConditionsController fills accountList beforehand
 * and reads the choice afterwards.
 */
import { Component } from '@angular/core';
import { spoken } from '@common/spoken';
import { NuvBar } from '@core/directives/nuvBar';
import { NuvLeftOut } from '@core/directives/nuvLeftOut';
import { ZqCurrency } from '@core/filters/zqcurrency';
import { FeeAccount } from '../services/records';
import { InvoicingScreen } from './InvoicingScreen';

/** The accounts from which the fee can be paid. */
@Component({
  selector: 'nuv-select-account',
  templateUrl: '../html/selectAccount.html',
  imports: [NuvBar, NuvLeftOut, ZqCurrency],
})
export class SelectAccountController extends InvoicingScreen {
  protected override readonly stepBefore = 'app.invoicing-termsConditions';
  private readonly working = this.$serviceInvoicing.getInvoiceData();

  readonly spoken = spoken;
  /**
   * Read-only for the template, since the list belongs to the terms screen that sets it.
   */
  readonly accountList = this.working.accountList.asReadonly();

  constructor() {
    super('SelectAccountController - Select Account on term & conditions', 'selectAccount');
  }

  selectAccount(account: FeeAccount): void {
    // Stored before the move, so the terms screen finds the new account when it appears.
    this.working.selectedAccount.set(account);
    void this.moves.backTo('app.invoicing-termsConditions');
  }
}
