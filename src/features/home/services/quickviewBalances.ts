import { Injectable, inject } from '@angular/core';
import { timeZoneName } from '@common/dateText';
import { signInTest } from '@common/signInPeriod';
import { deviceQuery } from '@core/services/deviceQuery';
import { SdkAdapter } from '@core/services/sdkAdapter';
import { SdkLoginStatusService } from '@core/services/sdkLoginStatusService';
import { UtilService } from '@core/services/utilService';
import { AccountsService } from '@features/accounts/nuv-Accounts';
import { balanceFlags } from './balanceFlags';
import { QuickviewAccount, QuickviewData, QuickviewTokenInfo } from './quickviewData';
import { isComplete } from './quickviewToken';

/** A balance as the host gives it to a signed-out device. */
type HostBalance = Pick<QuickviewAccount, 'acctDesc' | 'timestamp' | 'productIdString'> & {
  readonly balance: { readonly value: number };
};

/** The statuses with which the host withholds the balances, and whether it knows who uses the device. */
const WITHHELD: Record<number, { isSavedLogin: boolean; labelKey: string } | undefined> = {
  207: { isSavedLogin: true, labelKey: 'ShowBalance.Intro' },
  208: { isSavedLogin: false, labelKey: 'ShowBalance.Intro.ForNotMemorizedAccount' },
  209: { isSavedLogin: true, labelKey: 'ShowBalance.Intro' },
};

/** A signed-in member's balances come with the accounts; a signed-out device gets them for its token. */
@Injectable({ providedIn: 'root' })
export class QuickviewBalances {
  private readonly $sdkAdapter = inject(SdkAdapter);
  private readonly $sdkLoginStatusService = inject(SdkLoginStatusService);
  private readonly $utilService = inject(UtilService);
  private readonly AccountsService = inject(AccountsService);
  private readonly deviceQuery = deviceQuery();

  isSavedLogin = false;

  read(token: QuickviewTokenInfo): Promise<QuickviewData['balances']> {
    return this.$sdkLoginStatusService.isLoggedIn() ? this.ofMember() : this.ofDevice(token);
  }

  private async ofMember(): Promise<QuickviewAccount[]> {
    const accounts = await this.AccountsService.getAccounts();
    const timestamp = Date.now();
    return accounts.map((account) =>
      toSlide({ ...account, acctDesc: account.name, balance: { value: account.balance }, timestamp }),
    );
  }

  private async ofDevice(token: QuickviewTokenInfo): Promise<QuickviewData['balances']> {
    const stillSameSignIn = signInTest();
    const query = isComplete(token)
      ? { quickViewOfflineTokenInfo: token, ...this.deviceQuery(), deviceId: this.$utilService.getDeviceID() }
      : {};
    const answer = await this.$sdkAdapter.callSDKUpdate<HostBalance[] | { __status: number }>('quickviewBalance', {
      query,
    });
    if (Array.isArray(answer)) return answer.map(toSlide);
    const withheld = WITHHELD[answer.__status];
    if (!withheld) throw answer;
    if (stillSameSignIn()) this.isSavedLogin = withheld.isSavedLogin;
    return { __status: answer.__status, labelKey: withheld.labelKey, balanceError: true };
  }
}

function toSlide<A extends HostBalance>(account: A): A & QuickviewAccount {
  const { value } = account.balance;
  return { ...account, balance: { value, ...balanceFlags(value) }, timezone: timeZoneName(account.timestamp) };
}
