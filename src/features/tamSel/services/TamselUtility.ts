import { Injectable } from '@angular/core';
import { SdkMethod } from '@platform/zqsdk/types';

/** Where the SDK looks for the card locks. */
const TamselEndpoint = '/tamsel/';
/** Where the host serves them to this app. */
const NuvTamselEndpoint = '/rest/tamsel/';

@Injectable({ providedIn: 'root' })
export class TamselUtility {
  /** Sends the method's requests to the app's own path from now on. Once for each method, before its first request. */
  overrideGetUrl(api: SdkMethod): void {
    api.url = api.url?.replace(TamselEndpoint, NuvTamselEndpoint);
  }
}
