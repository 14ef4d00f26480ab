import { InjectionToken } from '@angular/core';
import { NUV } from '@nuv';
import { zqsdk as standIn } from '@platform/zqsdk';
import { ZqSdk } from '@platform/zqsdk/types';

/** The one SDK instance of the app. It keeps the host that was configured at its first use. */
export const ZQSDK = new InjectionToken<ZqSdk>('zqsdk', {
  providedIn: 'root',
  factory: () => {
    const sdk = (window.zqsdk ?? standIn).init({
      config: { domainRootUrl: NUV.AppConfig.apiBase, platform: 'mobile' },
    });
    // Asked along with the first screen's texts, so that the bar offers the right way, in or out, from the first moment.
    void sdk.api.authentication.refreshAuthStatus();
    return sdk;
  },
});
