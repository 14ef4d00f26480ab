import { Injectable, inject } from '@angular/core';
import { askOnce } from '@common/askOnce';
import { signInTest } from '@common/signInPeriod';
import { deviceQuery } from '@core/services/deviceQuery';
import { SdkAdapter } from '@core/services/sdkAdapter';
import { NUV } from '@nuv';
import { QuickViewPlugin } from '@platform/device/shell';
import { QuickviewTokenInfo } from './quickviewData';

/** A desktop browser keeps the token for the life of the page. */
let keptInPage: string | undefined;
const standIn: QuickViewPlugin = {
  getQuickViewTokenInfo: (answer) => answer(keptInPage),
  persistTokenInfo: (text) => void (keptInPage = text),
};

/** The token that lets the device read balances when nobody is signed in. The host issues it, the shell keeps it. */
@Injectable({ providedIn: 'root' })
export class QuickviewToken {
  private readonly $sdkAdapter = inject(SdkAdapter);
  private readonly deviceQuery = deviceQuery();

  /** What the shell keeps; nothing when it has none. Fails without the shell's plugin. */
  kept(): Promise<QuickviewTokenInfo | undefined> {
    return new Promise((answer) => plugin().getQuickViewTokenInfo((text) => answer(parsed(text))));
  }

  async keptOrNew(): Promise<QuickviewTokenInfo> {
    return (await this.kept().catch(() => undefined)) ?? this.renew();
  }

  readonly renew = askOnce(async (): Promise<QuickviewTokenInfo> => {
    const stillSameSignIn = signInTest();
    const answer = await this.$sdkAdapter.callSDKGet<QuickviewTokenInfo>('quickviewToken', {
      query: this.deviceQuery(),
    });
    const { memberships, loginKey, token } = answer;
    if (stillSameSignIn()) plugin().persistTokenInfo(JSON.stringify({ memberships, loginKey, token }), () => undefined);
    return answer;
  });
}

export function isComplete({ loginKey, memberships, token }: Partial<QuickviewTokenInfo>): boolean {
  return !!loginKey && !!memberships?.length && !!token;
}

function plugin(): QuickViewPlugin {
  const found = window.quickview ?? (NUV.isBridgeApp ? undefined : standIn);
  if (!found) throw new Error('The shell cannot keep the quick-view token.');
  return found;
}

function parsed(text: string | null | undefined): QuickviewTokenInfo | undefined {
  try {
    return text ? (JSON.parse(text) as QuickviewTokenInfo) : undefined;
  } catch {
    return undefined;
  }
}
