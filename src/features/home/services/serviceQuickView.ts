import { Injectable, inject } from '@angular/core';
import { askAhead } from '@common/askAhead';
import { atMost } from '@common/atMost';
import { dayText } from '@common/localDay';
import { whileAlive } from '@common/nuvEvents';
import { boolean, lenient, record } from '@common/shape';
import { deviceQuery } from '@core/services/deviceQuery';
import { MemberSdkAdapter } from '@core/services/memberSdkAdapter';
import { SdkLoginStatusService } from '@core/services/sdkLoginStatusService';
import { READ_LIMIT_MS } from '@platform/zqsdk/http';
import { FIRST_DAY, TODAY, dateOfDay } from './balanceSeries';
import { LastLogin } from './lastLogin';
import { QuickviewBalances } from './quickviewBalances';
import { LastLoginRecord, QuickviewCategory, QuickviewData, listed } from './quickviewData';
import { QuickviewToken, QuickviewTokenInfo, isComplete } from './quickviewToken';
import { AccountTransaction, QuickviewTransactionsService } from './QuickviewTransactionsService';
import { TopCategories } from './topCategories';

interface Cache {
  settings?: QuickviewData['settings'];
  lastLoginInfo?: LastLoginRecord;
  transactions?: readonly AccountTransaction[];
  spending?: readonly QuickviewCategory[];
  combined?: QuickviewData;
  combinedWithTransactions?: QuickviewData;
  isOutdated?: boolean;
}

type Entry<K extends keyof Cache> = NonNullable<Cache[K]>;
type Basics = Pick<QuickviewData, 'balances' | 'settings' | 'lastLoginInfo'>;

/** How long balances that have come wait for the transactions and the spending. */
const DETAILS_MS = 4000;

const previewSettings = record({ isShowLastLoginLink: lenient(boolean) });

/** What the balance previews show. It is kept until the member signs in or out, so that home shows it at once. */
@Injectable({ providedIn: 'root' })
export class ServiceQuickView {
  private readonly $sdkAdapter = inject(MemberSdkAdapter);
  private readonly $sdkLoginStatusService = inject(SdkLoginStatusService);
  private readonly QuickviewTransactionsService = inject(QuickviewTransactionsService);
  private readonly token = inject(QuickviewToken);
  private readonly balances = inject(QuickviewBalances);
  private readonly lastLogin = inject(LastLogin);
  private readonly topCategories = inject(TopCategories);
  private readonly deviceQuery = deviceQuery();

  /** A sign-in and a sign-out begin another one, so that no answer from before gets into it. */
  private cache: Cache = {};
  private index = 0;
  private readonly ofDevice = askAhead(() => this.combined(false));

  constructor() {
    whileAlive('NUV:loginBegun', () => (this.cache = {}));
    whileAlive('NUV:logout', () => (this.cache = { settings: this.cache.settings }));
    whileAlive('QUICKVIEW:reload', () => (this.cache.isOutdated = true));
  }

  async getCombinedData(force = false, dateFormat?: string): Promise<QuickviewData> {
    if (this.cache.combined && !force) return this.cache.combined;
    return force || this.$sdkLoginStatusService.isLoggedIn() ? this.combined(force, dateFormat) : this.ofDevice();
  }

  /** Where the device has its token, its balances can be on their way before a preview asks for them. */
  async readAhead(): Promise<void> {
    // Without the shell's plugin the preview finds out for itself.
    const token = await this.token.kept().catch(() => undefined);
    if (token && isComplete(token) && !this.$sdkLoginStatusService.isLoggedIn()) this.ofDevice.ahead();
  }

  /** With the last 15 days of each account and the top spending categories, for a signed-in member on a tablet. */
  async getCombinedDataWithTransactions(force = false, dateFormat?: string): Promise<QuickviewData> {
    if (this.cache.combinedWithTransactions && !force) return this.cache.combinedWithTransactions;
    const { cache } = this;
    const token = await this.token.keptOrNew();
    const lastDays = this.kept('transactions', force, () => this.lastTransactions()).catch(() => undefined);
    const categories = this.kept('spending', force, () => this.topCategories.read()).catch(() => undefined);
    const basics = await this.basics(token, force, dateFormat);
    const withDetails = async (ms: number): Promise<QuickviewData> => {
      const [ofAllAccounts, spending] = await Promise.all([atMost(ms, lastDays), atMost(ms, categories)]);
      return { ...basics, token, transactions: ofAllAccounts && byAccount(basics.balances, ofAllAccounts), spending };
    };
    const data = await withDetails(DETAILS_MS);
    const isWhole = data.transactions && data.spending;
    // What could not be read is asked for again at the next visit.
    keepNewest(cache, isWhole ? { combinedWithTransactions: data } : {});
    return isWhole ? data : { ...data, later: withDetails(READ_LIMIT_MS) };
  }

  /** Home has asked for a reload, and no newer balances have come since. */
  isOutdated(): boolean {
    return this.cache.isOutdated === true;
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

  private async combined(force: boolean, dateFormat?: string): Promise<QuickviewData> {
    const { cache } = this;
    const token = await this.token.keptOrNew();
    const data = { ...(await this.basics(token, force, dateFormat)), ...(isComplete(token) && { token }) };
    keepNewest(cache, { combined: data });
    return data;
  }

  /** Balances are read anew each time. A signed-out device has no last sign-in. */
  private async basics(token: QuickviewTokenInfo, force: boolean, dateFormat?: string): Promise<Basics> {
    const isLoggedIn = this.$sdkLoginStatusService.isLoggedIn();
    const [balances, settings, lastLoginInfo] = await Promise.all([
      this.balances.read(token),
      this.kept('settings', force, () => this.settings()),
      isLoggedIn ? this.kept('lastLoginInfo', force, () => this.lastLogin.read(dateFormat)) : undefined,
    ]);
    return { balances, settings, lastLoginInfo };
  }

  private settings(): Promise<QuickviewData['settings']> {
    return this.$sdkAdapter.callSDKGet('quickviewSettings', { query: this.deviceQuery() }).then(previewSettings);
  }

  private lastTransactions(): Promise<readonly AccountTransaction[]> {
    return this.QuickviewTransactionsService.getTransactions({
      fromDate: dayText(dateOfDay(FIRST_DAY)),
      toDate: dayText(dateOfDay(TODAY)),
    });
  }

  /** The cache's entry, or an answer that takes its place. */
  private async kept<K extends keyof Cache>(name: K, force: boolean, read: () => Promise<Entry<K>>): Promise<Entry<K>> {
    const { cache } = this;
    const known = cache[name];
    if (known && !force) return known;
    delete cache[name];
    return (cache[name] = await read());
  }
}

/** Newer balances have been shown: no record with older ones may come back. */
function keepNewest(cache: Cache, { combined, combinedWithTransactions }: Cache): void {
  Object.assign(cache, { combined, combinedWithTransactions, isOutdated: false });
}

function byAccount(balances: QuickviewData['balances'], transactions: readonly AccountTransaction[]) {
  return listed(balances)?.map(({ accountId }) =>
    accountId === undefined ? undefined : transactions.filter((one) => one.accountId === accountId),
  );
}
