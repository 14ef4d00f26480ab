import { Injectable, inject } from '@angular/core';
import { dayText } from '@common/localDay';
import { whileAlive } from '@common/nuvEvents';
import { signInTest } from '@common/signInPeriod';
import { deviceQuery } from '@core/services/deviceQuery';
import { LocalStorage } from '@core/services/localStorage';
import { SdkAdapter } from '@core/services/sdkAdapter';
import { SdkLoginStatusService } from '@core/services/sdkLoginStatusService';
import { FIRST_DAY, TODAY, startOfDay } from './balanceSeries';
import { LastLogin } from './lastLogin';
import { QuickviewBalances } from './quickviewBalances';
import {
  AccountTransaction,
  LastLoginRecord,
  QuickviewCategory,
  QuickviewData,
  QuickviewTokenInfo,
  listed,
} from './quickviewData';
import { QuickviewToken, isComplete } from './quickviewToken';
import { QuickviewTransactionsService } from './QuickviewTransactionsService';
import { TopCategories } from './topCategories';

interface Cache {
  settings?: QuickviewData['settings'];
  lastLoginInfo?: LastLoginRecord;
  transactions?: readonly AccountTransaction[];
  spending?: readonly QuickviewCategory[];
  combined?: QuickviewData;
  combinedWithTransactions?: QuickviewData;
}

/** What the balance previews show. It is kept until the member signs in or out, so that home shows it at once. */
@Injectable({ providedIn: 'root' })
export class ServiceQuickView {
  private readonly $sdkAdapter = inject(SdkAdapter);
  private readonly $sdkLoginStatusService = inject(SdkLoginStatusService);
  private readonly QuickviewTransactionsService = inject(QuickviewTransactionsService);
  private readonly $localStorage = inject(LocalStorage);
  private readonly token = inject(QuickviewToken);
  private readonly balances = inject(QuickviewBalances);
  private readonly lastLogin = inject(LastLogin);
  private readonly topCategories = inject(TopCategories);
  private readonly deviceQuery = deviceQuery();

  private cache: Cache = {};
  private index = 0;

  constructor() {
    whileAlive('NUV:login', () => {
      this.cache = {};
      // With an older token the host says at sign-out what the device may see.
      this.token.renew().catch(() => undefined);
    });
    whileAlive('NUV:logout', () => (this.cache = { settings: this.cache.settings }));
  }

  getCombinedData(force = false, dateFormat?: string): Promise<QuickviewData> {
    return this.kept('combined', force, async () => {
      const token = await this.token.keptOrNew();
      return { ...(await this.basics(token, force, dateFormat)), ...(isComplete(token) && { token }) };
    });
  }

  /** With the last 15 days of each account and the top spending categories, for a signed-in member on a tablet. */
  getCombinedDataWithTransactions(force = false, dateFormat?: string): Promise<QuickviewData> {
    const read = async (): Promise<QuickviewData> => {
      const token = await this.token.keptOrNew();
      const [basics, transactions, spending] = await Promise.all([
        this.basics(token, force, dateFormat),
        this.kept('transactions', force, () => this.lastTransactions()).catch(() => undefined),
        this.kept('spending', force, () => this.topCategories.read()).catch(() => undefined),
      ]);
      const ofAccount = (id?: string) => transactions?.filter(({ accountId }) => accountId === id) ?? [];
      return {
        ...basics,
        token,
        spending,
        transactions: transactions && listed(basics.balances)?.map(({ accountId }) => ofAccount(accountId)),
      };
    };
    // What could not be read is asked for again at the next visit.
    return this.kept(
      'combinedWithTransactions',
      force,
      read,
      ({ transactions, spending }) => !!transactions && !!spending,
    );
  }

  /** Lets the device read balances once the member has signed out; empty when there is none. */
  async getLastQuickViewToken(): Promise<string> {
    const kept = await this.token.kept().catch(() => Promise.reject('Can not get last quickview token.'));
    return kept?.token ?? '';
  }

  /** The slide that was on view last. */
  getIndex(): number {
    return this.index;
  }

  setIndex(index: number): void {
    this.index = index;
  }

  /** The host knows who uses this device. */
  isSavedLogin(): boolean {
    return this.balances.isSavedLogin;
  }

  /** "false" from the time when the shell asks for a new token until the next sign-in. */
  getTokenRefreshed(): string | undefined {
    return this.$localStorage.get('TokenRefreshFinished');
  }

  setTokenRefreshed(refreshed: 'true' | 'false'): void {
    this.$localStorage.set('TokenRefreshFinished', refreshed);
  }

  /** "true" once a member has signed in on this device. */
  getLastLoginSuccess(): string | undefined {
    return this.$localStorage.get('LastLoginSuccess');
  }

  setLastLoginSuccess(): void {
    this.$localStorage.set('LastLoginSuccess', 'true');
  }

  /** Balances are read anew each time. A signed-out device has no last sign-in. */
  private async basics(
    token: QuickviewTokenInfo,
    force: boolean,
    dateFormat?: string,
  ): Promise<Pick<QuickviewData, 'balances' | 'settings' | 'lastLoginInfo'>> {
    const [balances, settings, lastLoginInfo] = await Promise.all([
      this.balances.read(token),
      this.kept('settings', force, () =>
        this.$sdkAdapter.callSDKGet<QuickviewData['settings']>('quickviewSettings', { query: this.deviceQuery() }),
      ),
      this.$sdkLoginStatusService.isLoggedIn()
        ? this.kept('lastLoginInfo', force, () => this.lastLogin.read(dateFormat))
        : undefined,
    ]);
    return { balances, settings, lastLoginInfo };
  }

  private lastTransactions(): Promise<readonly AccountTransaction[]> {
    return this.QuickviewTransactionsService.getTransactions({
      fromDate: dayText(startOfDay(FIRST_DAY)),
      toDate: dayText(startOfDay(TODAY)),
    });
  }

  /** The cache's entry, or an answer that it then holds. What was asked before a sign-in or sign-out is not held. */
  private async kept<K extends keyof Cache, Entry extends NonNullable<Cache[K]>>(
    name: K,
    force: boolean,
    read: () => Promise<Entry>,
    isWhole?: (answer: Entry) => boolean,
  ): Promise<Entry> {
    const known = this.cache[name] as Entry | undefined;
    if (known && !force) return known;
    const stillSameSignIn = signInTest();
    const answer = await read();
    if (stillSameSignIn() && (isWhole?.(answer) ?? true)) this.cache[name] = answer;
    return answer;
  }
}
