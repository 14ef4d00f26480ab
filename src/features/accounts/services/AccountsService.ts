import { Injectable, inject } from '@angular/core';
import { boolean, list, number, optional, record, text } from '@common/shape';
import { SdkAdapter } from '@core/services/sdkAdapter';
import { AccountListModel } from './AccountListModel';
import { AccountModel } from './AccountModel';

const account = record({
  accountId: text,
  name: optional(text, ''),
  balance: number,
  amountOnHold: optional(number),
  pfmAvailable: optional(boolean),
  bankId: optional(text),
  productIdString: optional(text),
});
const membership = record({ name: optional(text, ''), accounts: optional(list(account)) });
const memberAccounts = record({ memberships: optional(list(membership)) });

/** The signed-in member's accounts, asked of the host each time. */
@Injectable({ providedIn: 'root' })
export class AccountsService {
  private readonly $sdkAdapter = inject(SdkAdapter);

  async getAccountList(): Promise<AccountListModel> {
    return new AccountListModel(await this.$sdkAdapter.callSDKGet('memberAccounts').then(memberAccounts));
  }

  async getAccounts(): Promise<AccountModel[]> {
    return (await this.getAccountList()).getAccounts();
  }
}
