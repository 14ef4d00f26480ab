import { Injectable, inject } from '@angular/core';
import { AccountsService } from '@features/accounts/nuv-Accounts';
import { AccountSlide, accountSlidesOf } from './accountSlides';

/** Stands for the accounts when there are none to show. */
export interface ErrorSlide {
  readonly error: 1;
  /** They could not be loaded; else the member has none. */
  readonly hasFailed: boolean;
  readonly formattedName: '';
  readonly amountOnHold: 0;
}

export interface TransformedAccounts {
  /** The account that the member looked at last, when it is still there. */
  readonly lastViewed: string | null;
  readonly accounts: readonly (AccountSlide | ErrorSlide)[];
}

const LAST_VIEWED_KEY = 'lastAccountId';
const withoutAccounts = (hasFailed: boolean): TransformedAccounts => ({
  lastViewed: null,
  accounts: [{ error: 1, hasFailed, formattedName: '', amountOnHold: 0 }],
});

/** The member's accounts as slides. */
@Injectable({ providedIn: 'root' })
export class ServiceHomeMyMoneyAccountsTransformer {
  private readonly AccountsService = inject(AccountsService);

  /** Fails with a slide for the error, also when the member has no account. */
  async getTransformedAccounts(): Promise<TransformedAccounts> {
    const lastAccountId = sessionStorage.getItem(LAST_VIEWED_KEY);
    const list = await this.AccountsService.getAccountList().catch(() => undefined);
    const accounts = list ? accountSlidesOf(list) : [];
    if (!accounts.length) throw withoutAccounts(!list);
    return {
      lastViewed: accounts.some(({ accountId }) => accountId === lastAccountId) ? lastAccountId : null,
      accounts,
    };
  }

  /** Until the app starts anew, the card opens with this account. */
  rememberLastViewed(accountId = ''): void {
    sessionStorage.setItem(LAST_VIEWED_KEY, accountId);
  }
}
