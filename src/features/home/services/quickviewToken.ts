import { Injectable, inject } from '@angular/core';
import { asRead } from '@common/asRead';
import { askOnce } from '@common/askOnce';
import { whileAlive } from '@common/nuvEvents';
import { anything, id, json, lenient, list, optional, record, text } from '@common/shape';
import { signInTest } from '@common/signInPeriod';
import { deviceQuery } from '@core/services/deviceQuery';
import { LocalStorage } from '@core/services/localStorage';
import { MemberSdkAdapter } from '@core/services/memberSdkAdapter';
import { NUV } from '@nuv';
import { pluginWhenReady } from '@platform/device/ready';
import { QuickViewPlugin } from '@platform/device/shell';

const tokenInfo = record({
  memberships: optional(list(anything), []),
  loginKey: optional(id, ''),
  token: optional(text, ''),
});
/** Lets a signed-out device read the balances of one saved login. */
export type QuickviewTokenInfo = ReturnType<typeof tokenInfo>;

/** What cannot be read is no token: the host is asked for one. */
const storedToken = lenient(json(tokenInfo));

const NO_TOKEN: QuickviewTokenInfo = { memberships: [], loginKey: '', token: '' };
/** "true" from a sign-in until its own token is kept: the one before may be another member's. */
const OUTDATED = 'quickviewTokenOutdated';

/** A desktop browser keeps the token for the life of the page. */
let keptInPage: string | undefined;
const standIn: QuickViewPlugin = {
  getQuickViewTokenInfo: (answer) => answer(keptInPage),
  persistTokenInfo: (stored) => void (keptInPage = stored),
};

/** The token that lets the device read balances when nobody is signed in. The host issues it, the shell keeps it, every sign-in replaces it. */
@Injectable({ providedIn: 'root' })
export class QuickviewToken {
  private readonly $sdkAdapter = inject(MemberSdkAdapter);
  private readonly $localStorage = inject(LocalStorage);
  private readonly deviceQuery = deviceQuery();

  constructor() {
    whileAlive('NUV:loginBegun', () => this.$localStorage.set(OUTDATED, true));
    // After a failure the device shows no balances until the next sign-in.
    whileAlive('NUV:login', () => void this.renew().catch(() => undefined));
  }

  /** What the shell keeps; nothing when it has none. Fails without the shell's plugin, and when that does not answer. */
  async kept(): Promise<QuickviewTokenInfo | undefined> {
    const keeper = await plugin();
    // Asked before and after, so that what the shell gives is from the time when it held.
    const wasOutdated = this.isOutdated();
    const stored = await asRead(
      new Promise<string | null | undefined>((answer) => keeper.getQuickViewTokenInfo(answer)),
    );
    return wasOutdated || this.isOutdated() ? NO_TOKEN : storedToken(stored);
  }

  async keptOrNew(): Promise<QuickviewTokenInfo> {
    return (await this.kept()) ?? this.renew();
  }

  private readonly renew = askOnce(async (): Promise<QuickviewTokenInfo> => {
    const stillSameSignIn = signInTest();
    const answer = await this.$sdkAdapter.callSDKGet('quickviewToken', { query: this.deviceQuery() }).then(tokenInfo);
    const keeper = await plugin();
    if (stillSameSignIn()) this.keep(answer, keeper);
    return answer;
  });

  private keep({ memberships, loginKey, token }: QuickviewTokenInfo, keeper: QuickViewPlugin): void {
    keeper.persistTokenInfo(JSON.stringify({ memberships, loginKey, token }), () => undefined);
    this.$localStorage.set(OUTDATED, false);
  }

  private isOutdated(): boolean {
    return this.$localStorage.get(OUTDATED) === 'true';
  }
}

export function isComplete({ loginKey, memberships, token }: QuickviewTokenInfo): boolean {
  return !!loginKey && memberships.length > 0 && !!token;
}

async function plugin(): Promise<QuickViewPlugin> {
  const found = (await pluginWhenReady('quickview')) ?? (NUV.isBridgeApp ? undefined : standIn);
  if (!found) throw new Error('The shell cannot keep the quick-view token.');
  return found;
}
