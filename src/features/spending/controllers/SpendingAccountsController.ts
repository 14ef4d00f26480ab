/*
 * Lets the member pick a group, an account or all accounts, stores the pick in the remembered
 * selection and goes back. Groups and accounts load on their own, so that one list can show
 * without the other. The accounts are left out when the name of the previous state contains
 * "budget".
 */
import { Component, computed, inject } from '@angular/core';
import { loadable } from '@common/loadable';
import { currencyText } from '@common/money';
import { oneAtATime } from '@common/oneAtATime';
import { NuvBar } from '@core/directives/nuvBar';
import { NuvIcon } from '@core/directives/nuvIcon';
import { NuvLeftOut } from '@core/directives/nuvLeftOut';
import { NuvListState } from '@core/directives/nuvListState';
import { NavigationHistory } from '@navigation/history';
import { AccountService, SpendingAccount } from '../services/AccountService';
import { GroupService } from '../services/GroupService';
import { ALL_ACCOUNTS, RememberedSelection } from '../services/rememberedSelection';
import { ANALYSES, returnAfresh } from '../services/returnAfresh';
import { noSpendingData, spendingTexts } from '../services/spendingTexts';

/** The member narrows the figures to a group of accounts or to one account, or widens them to all. */
@Component({
  selector: 'nuv-spending-accounts',
  templateUrl: '../html/spending-change-account.html',
  styles: '.grow > span { display: block; }',
  imports: [NuvBar, NuvIcon, NuvLeftOut, NuvListState],
})
export class SpendingAccountsController {
  private readonly AccountService = inject(AccountService);
  private readonly GroupService = inject(GroupService);
  private readonly selection = inject(RememberedSelection);
  private readonly goBack = returnAfresh(...ANALYSES);

  readonly texts = spendingTexts();
  readonly noAccounts = noSpendingData();
  readonly allAccounts = { groupId: ALL_ACCOUNTS };
  /** Budgets belong to groups. */
  readonly offersAccounts = !inject(NavigationHistory).back()?.name.includes('budget');

  readonly groups = loadable(() => this.GroupService.get());
  /**
   * The accounts can be listed only once get() has resolved; its own result is dropped.
   */
  readonly sections = loadable(() => this.AccountService.get().then(() => this.AccountService.getFinancialAccounts()));
  /**
   * One answer is enough. An empty array counts as one too, since it is truthy.
   */
  readonly hasAnyAnswer = computed(() => Boolean(this.groups.value() ?? this.sections.value()));

  /**
   * The choice is stored before the way back is taken, so that the analysis finds it there.
   */
  readonly choose = oneAtATime(async (choice: { accountId: string } | { groupId: string | number }) => {
    this.selection.chooseAccounts(choice);
    await this.goBack();
  });

  constructor() {
    void this.groups.load();
    // When this is skipped, sections keeps no value and hasAnyAnswer hangs on the groups alone.
    if (this.offersAccounts) void this.sections.load();
  }

  nameOf({ name, accountNumber, permissions }: SpendingAccount): string {
    return permissions?.gotoCollabria && accountNumber ? `${name} ${accountNumber}` : name;
  }

  /** The partner's credit card shows what is owed as a positive amount. */
  balanceOf({ balance, currency, permissions }: SpendingAccount): string {
    // Only a missing balance gives an empty text; a balance of 0 is still shown as an amount.
    if (balance === undefined) return '';
    // Subtracting from 0 turns -25 into 25 and, unlike a unary minus, leaves 0 as 0 and not as -0.
    const amount = currencyText(permissions?.gotoCollabria ? 0 - balance : balance);
    return currency === 'USD' ? `${amount} ${currency}` : amount;
  }
}
