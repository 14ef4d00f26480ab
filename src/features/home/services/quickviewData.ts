import { AccountModel } from '@features/accounts/nuv-Accounts';
import { QuickviewTokenInfo } from './quickviewToken';
import { AccountTransaction } from './QuickviewTransactionsService';

/** What a slide shows of an account. A signed-in member's has all fields of the account too. */
export interface QuickviewAccount extends Partial<Omit<AccountModel, 'balance'>> {
  readonly acctDesc: string;
  readonly balance: QuickviewBalance;
  /** When the balance was read. */
  readonly timestamp: number;
  readonly timezone: string;
}

export interface QuickviewBalance extends BalanceFlags {
  /** Nothing when the host's cannot be read. */
  readonly value?: number;
}

/** Style classes of an amount. */
export interface BalanceFlags {
  /** "over" and the number of dollar digits, from four on. */
  readonly balanceLengthFlag: string;
  readonly negativeBalanceFlag: '' | 'negative';
}

/** What the host answers in place of balances that it may not give. */
export interface UnavailableBalances {
  readonly __status: number;
  readonly labelKey: string;
  readonly balanceError: true;
}

export interface LastLoginRecord {
  /** Nothing when the host names no time. */
  readonly formattedDate: string | null;
  readonly timeZone: string;
  readonly channelKey?: string;
}

export interface QuickviewCategory {
  readonly categoryId: number;
  readonly name: string | null;
  /** How much of the budget is spent. */
  readonly percent?: number;
  readonly amount: number;
}

export interface QuickviewData {
  readonly token?: QuickviewTokenInfo;
  readonly settings: { readonly isShowLastLoginLink?: boolean };
  /** Nothing for a signed-out member. */
  readonly lastLoginInfo?: LastLoginRecord;
  readonly balances: readonly QuickviewAccount[] | UnavailableBalances;
  /** For each balance its transactions, the newest first; nothing when they could not be read. */
  readonly transactions?: readonly (readonly AccountTransaction[] | undefined)[];
  /** The largest first; nothing when it could not be read. */
  readonly spending?: readonly QuickviewCategory[];
  /** The same with what has kept the host too long to be waited for. */
  readonly later?: Promise<QuickviewData>;
}

/** The accounts, where the host has given balances. */
export function listed(balances: QuickviewData['balances'] | undefined): readonly QuickviewAccount[] | undefined {
  return balances && 'balanceError' in balances ? undefined : balances;
}
