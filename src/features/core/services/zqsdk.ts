import { InjectionToken } from '@angular/core';
import { NUV } from '@nuv';
import { zqsdk as standIn } from '@platform/zqsdk';
import { ZqSdk } from '@platform/zqsdk/types';

/** The one SDK instance of the app. It keeps the host that was configured at its first use. */
export const ZQSDK = new InjectionToken<ZqSdk>('zqsdk', {
  providedIn: 'root',
  factory: () => (window.zqsdk ?? standIn).init({ config: { domainRootUrl: NUV.AppConfig.apiBase, platform: 'mobile' } }),
});
