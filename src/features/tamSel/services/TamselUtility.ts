import { Injectable } from '@angular/core';
import { SdkDataStore, SdkMethod } from '@platform/zqsdk/types';

/** Where the SDK looks for the card locks. */
const TamselEndpoint = '/tamsel/';
/** Where the host serves them to this app. */
const NuvTamselEndpoint = '/rest/tamsel/';

@Injectable({ providedIn: 'root' })
export class TamselUtility {
  /** Sends the method's requests to the app's own path from now on. Once for each method, before its first request. */
  overrideGetUrl(api: SdkMethod | undefined): void {
    const dataStore = Object.values(api ?? {}).find(buildsUrl);
    if (!dataStore) return console.error('The SDK has no address to replace: the host will not find the card locks.');
    const url = dataStore._getUrl().replace(TamselEndpoint, NuvTamselEndpoint);
    dataStore._getUrl = () => url;
  }
}

/** The SDK does not name the member that holds a method's data store. */
function buildsUrl(member: SdkMethod[string]): member is SdkDataStore {
  return member instanceof Object && '_getUrl' in member;
}
