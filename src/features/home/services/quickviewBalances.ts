/*
 * Gets the balances for the preview from one of two sources and brings both into the same slide
 * form. The sign-in status at the time of the call picks the source: the member's accounts, or a
 * host call with the device's token. The host may answer that call with a status instead of
 * balances, which becomes a label key and an error mark, and sets isSavedLogin as a side effect.
 * Failures of either source are not caught here and reach the caller of read.
 */
import { Injectable, inject } from '@angular/core';
import { timeZoneName } from '@common/dateText';
import { Shape, date, either, lenient, number, oneOf, record, rows, shownText, text } from '@common/shape';
import { deviceQuery } from '@core/services/deviceQuery';
import { MemberSdkAdapter } from '@core/services/memberSdkAdapter';
import { SdkLoginStatusService } from '@core/services/sdkLoginStatusService';
import { UtilService } from '@core/services/utilService';
import { AccountsService } from '@features/accounts/nuv-Accounts';
import { balanceFlags } from './balanceFlags';
import { QuickviewAccount, QuickviewData } from './quickviewData';
import { QuickviewTokenInfo, isComplete } from './quickviewToken';

/** A balance as the host gives it to a signed-out device. */
const hostBalance = record({
  acctDesc: shownText,
  balance: lenient(record({ value: lenient(number) })),
  timestamp: lenient(date),
  productIdString: lenient(text),
});

/** The statuses with which the host withholds the balances, and whether it knows who uses the device. */
const WITHHELD = {
  207: { isSavedLogin: true, labelKey: 'ShowBalance.Intro' },
  208: { isSavedLogin: false, labelKey: 'ShowBalance.Intro.ForNotMemorizedAccount' },
  209: { isSavedLogin: true, labelKey: 'ShowBalance.Intro' },
};
/**
 * The result is a key of WITHHELD, so ofDevice can look it up without a fallback. A further status
 * needs both an entry there and its number here.
 */
const withheldStatus: Shape<keyof typeof WITHHELD> = (value, at) => oneOf(207, 208, 209)(number(value, at), at);
/**
 * One answer is an object and the other a list, which is how ofDevice tells them apart.
 */
const balancesOrStatus = either(record({ __status: withheldStatus }), rows(hostBalance));

/** A signed-in member's balances come with the accounts; a signed-out device gets them for its token. */
@Injectable({ providedIn: 'root' })
export class QuickviewBalances {
  private readonly $sdkAdapter = inject(MemberSdkAdapter);
  private readonly $sdkLoginStatusService = inject(SdkLoginStatusService);
  private readonly $utilService = inject(UtilService);
  private readonly AccountsService = inject(AccountsService);
  private readonly deviceQuery = deviceQuery();

  /**
   * Set by a withheld answer alone; balances, from either source, leave it as it was. Read it
   * after read has settled.
   */
  isSavedLogin = false;

  read(token: QuickviewTokenInfo): Promise<QuickviewData['balances']> {
    return this.$sdkLoginStatusService.isLoggedIn() ? this.ofMember() : this.ofDevice(token);
  }

  private async ofMember(): Promise<QuickviewAccount[]> {
    const accounts = await this.AccountsService.getAccounts();
    // The new fields must follow the spread, since they replace the account's own: a balance of
    // 12.5 becomes { value: 12.5 }, the form that toSlide reads.
    return accounts.map((one) => toSlide({ ...one, acctDesc: one.name, balance: { value: one.balance } }));
  }

  private async ofDevice(token: QuickviewTokenInfo): Promise<QuickviewData['balances']> {
    const device = { ...this.deviceQuery(), deviceId: this.$utilService.getDeviceID() };
    // Without a login key, a membership and a token the host is still asked, but with an empty
    // query that leaves out the device too.
    const query = isComplete(token) ? { quickViewOfflineTokenInfo: token, ...device } : {};
    const answer = await this.$sdkAdapter.callSDKRead('quickviewBalance', 'update', { query }).then(balancesOrStatus);
    if (Array.isArray(answer)) return answer.map(toSlide);
    const withheld = WITHHELD[answer.__status];
    this.isSavedLogin = withheld.isSavedLogin;
    // For 208 this gives the label "ShowBalance.Intro.ForNotMemorizedAccount". The listed function
    // recognises such an answer by the presence of balanceError.
    return { __status: answer.__status, labelKey: withheld.labelKey, balanceError: true };
  }
}

/** A balance without a time of its own was read just now. */
function toSlide(account: ReturnType<typeof hostBalance>): QuickviewAccount {
  const value = account.balance?.value;
  // A time of 0 is kept, as just a missing one is replaced. The time zone's name is then taken for
  // this same moment.
  const timestamp = account.timestamp?.getTime() ?? Date.now();
  return { ...account, balance: { value, ...balanceFlags(value) }, timestamp, timezone: timeZoneName(timestamp) };
}
