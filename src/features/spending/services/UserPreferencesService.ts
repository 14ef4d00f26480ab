import { Injectable, inject } from '@angular/core';
import { lenient, list, record, text } from '@common/shape';
import { memberValue, signInTest } from '@common/signInPeriod';
import { SdkAdapter } from '@core/services/sdkAdapter';

const preference = record({ pref: text, value: lenient(text) });
export type UserPreference = ReturnType<typeof preference>;

/** Not every version of the SDK offers it. */
const METHOD = 'userPreferences';

/** What the member has chosen at the host. It holds the last answer. */
@Injectable({ providedIn: 'root' })
export class UserPreferencesService {
  private readonly $sdkAdapter = inject(SdkAdapter);
  private readonly preferences = memberValue<readonly UserPreference[]>([]);

  async get(): Promise<readonly UserPreference[]> {
    const stillSameSignIn = signInTest();
    const isOffered = this.$sdkAdapter.offers(METHOD);
    const preferences = isOffered ? await this.$sdkAdapter.callSDKGet(METHOD).then(list(preference)) : [];
    if (stillSameSignIn()) this.preferences.set(preferences);
    return preferences;
  }

  /** The preference's value; an empty text when the member has none. */
  getValueByPrefName(prefName: string): string {
    return this.preferences().find(({ pref }) => pref === prefName)?.value ?? '';
  }
}
