/*
 * Fetches the member's accounts and checks the answer's shape before any model is built from it.
 * AccountListModel then copies the data, and getAccounts flattens its memberships into one list.
 * Nothing is kept between calls, so each call sends a request and a refusal reaches the caller.
 */
import { Injectable, inject } from '@angular/core';
import { flag, lenient, number, optional, record, rows, shownText, text } from '@common/shape';
import { MemberSdkAdapter } from '@core/services/memberSdkAdapter';
import { AccountListModel } from './AccountListModel';
import { AccountModel } from './AccountModel';

/**
 * A null balance is dropped rather than read as 0, so that no false amount is shown.
 */
const account = record({
  accountId: lenient(text),
  name: shownText,
  balance: lenient(number),
  amountOnHold: lenient(number),
  pfmAvailable: flag,
  bankId: lenient(text),
  productIdString: lenient(text),
});
const membership = record({ name: shownText, accounts: optional(rows(account)) });
const memberAccounts = record({ memberships: optional(rows(membership)) });

/** The signed-in member's accounts, asked of the host each time. */
@Injectable({ providedIn: 'root' })
export class AccountsService {
  private readonly $sdkAdapter = inject(MemberSdkAdapter);

  async getAccountList(): Promise<AccountListModel> {
    return new AccountListModel(await this.$sdkAdapter.callSDKGet('memberAccounts').then(memberAccounts));
  }

  async getAccounts(): Promise<AccountModel[]> {
    return (await this.getAccountList()).getAccounts();
  }
}
