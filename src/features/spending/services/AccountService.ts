import { Injectable, inject } from '@angular/core';
import { boolean, joined, lenient, number, optional, record, rows, shownText, text } from '@common/shape';
import { memberValue } from '@common/signInPeriod';
import { MemberSdkAdapter } from '@core/services/memberSdkAdapter';

const spendingAccount = record({
  accountId: text,
  name: shownText,
  accountNumber: lenient(text),
  balance: lenient(number),
  currency: lenient(text),
  /** `gotoCollabria` marks a credit card of the partner. */
  permissions: lenient(record({ gotoCollabria: lenient(boolean) })),
});
export type SpendingAccount = ReturnType<typeof spendingAccount>;

/** A membership, named by its number, or another institution. */
const financialAccount = record({ name: shownText, accounts: optional(rows(spendingAccount), []) });
export type FinancialAccount = ReturnType<typeof financialAccount>;

const memberAccounts = record({
  memberships: optional(rows(financialAccount), []),
  partnerAccounts: optional(rows(financialAccount), []),
  externalAccounts: optional(rows(financialAccount), []),
  manualAccounts: lenient(rows(financialAccount)),
  consolidatedLogins: lenient(rows(financialAccount)),
});
type MemberAccounts = ReturnType<typeof memberAccounts>;

/** The accounts whose spending the member can look at. It holds the last answer. */
@Injectable({ providedIn: 'root' })
export class AccountService {
  private readonly $sdkAdapter = inject(MemberSdkAdapter);
  private readonly held = memberValue<MemberAccounts>({ memberships: [], partnerAccounts: [], externalAccounts: [] });

  async get(): Promise<MemberAccounts> {
    const accounts = await this.$sdkAdapter.callSDKGet('memberAccounts').then(memberAccounts);
    this.held.set(accounts);
    return accounts;
  }

  getFinancialAccounts(): FinancialAccount[] {
    const { memberships, partnerAccounts, externalAccounts } = this.held();
    return joined([memberships, partnerAccounts, externalAccounts]);
  }

  /** Also of the accounts that are not offered for choice; an empty text for an unknown one. */
  getAccountNameById(id: string): string {
    const { manualAccounts = [], consolidatedLogins = [] } = this.held();
    const all = [...this.getFinancialAccounts(), ...manualAccounts, ...consolidatedLogins];
    return all.flatMap(({ accounts }) => accounts).findLast(({ accountId }) => accountId === id)?.name ?? '';
  }
}
