import { InjectionToken } from '@angular/core';
import { NUV } from '@nuv';
import { zqsdk as standIn } from '@platform/zqsdk';
import { ZqSdk } from '@platform/zqsdk/types';
import { Observable } from 'rxjs';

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

/** Whether the member is signed in at the host, as the SDK tells it. Each subscription takes a new stream from the SDK. */
export function authenticationState(sdk: ZqSdk): Observable<boolean> {
  return new Observable((listener) => {
    sdk.api.authentication.getAuthenticationState().subscribe(
      (signedIn) => listener.next(signedIn),
      (failure) => listener.error(failure),
      () => listener.complete(),
    );
  });
}
