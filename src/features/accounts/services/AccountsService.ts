import { Injectable, inject } from '@angular/core';
import { SdkAdapter } from '@core/services/sdkAdapter';
import { AccountListModel, MemberAccounts } from './AccountListModel';
import { AccountModel } from './AccountModel';

/** The signed-in member's accounts, asked of the host each time. */
@Injectable({ providedIn: 'root' })
export class AccountsService {
  private readonly $sdkAdapter = inject(SdkAdapter);

  async getAccountList(): Promise<AccountListModel> {
    return new AccountListModel(await this.$sdkAdapter.callSDKGet<MemberAccounts>('memberAccounts'));
  }

  async getAccounts(): Promise<AccountModel[]> {
    return (await this.getAccountList()).getAccounts();
  }
}
