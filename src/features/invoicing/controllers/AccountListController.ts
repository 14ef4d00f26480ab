/*
 * Loads the chequing accounts and lets the member pick one, which is written to the shared invoice
 * data before the screen goes back to the money request.
 */
import { Component } from '@angular/core';
import { loadable } from '@common/loadable';
import { NuvBar } from '@core/directives/nuvBar';
import { NuvListState } from '@core/directives/nuvListState';
import { DepositAccount } from '../services/records';
import { InvoicingScreen } from './InvoicingScreen';

/** The member chooses the account into which requested money goes. */
@Component({ selector: 'nuv-account-list', templateUrl: '../html/accountList.html', imports: [NuvBar, NuvListState] })
export class AccountListController extends InvoicingScreen {
  protected override readonly stepBefore = 'app.invoicing-sendRequestMoney';

  readonly accounts = loadable(async () => {
    const memberships = await this.$serviceInvoicing.getAllChequingAccounts();
    // Only the first membership's accounts are offered; with no membership the list is empty and
    // not an error.
    return memberships.at(0)?.accountList ?? [];
  });

  constructor() {
    // The shell reports the list of fee accounts under the same name.
    super('SelectAccountController - Select Account on term & conditions', 'selectAccount');
  }

  selectAccount(account: DepositAccount): void {
    // The choice is stored before the move, so that the screen gone back to can find it.
    this.$serviceInvoicing.updateInvoiceEufData(account);
    void this.moves.backTo('app.invoicing-sendRequestMoney');
  }

  protected override setUp(): void {
    void this.accounts.load();
  }
}
