import { Injectable, inject } from '@angular/core';
import { anything, optional, record, rows, text } from '@common/shape';
import { memberValue } from '@common/signInPeriod';
import { MemberSdkAdapter } from '@core/services/memberSdkAdapter';

/** Each has a value of its own kind, of which only the one asked for is read. */
const preference = record({ pref: anything, value: anything });
export type UserPreference = ReturnType<typeof preference>;

/** Not every version of the SDK offers it. */
const METHOD = 'userPreferences';

/** What the member has chosen at the host. It holds the last answer. */
@Injectable({ providedIn: 'root' })
export class UserPreferencesService {
  private readonly $sdkAdapter = inject(MemberSdkAdapter);
  private readonly preferences = memberValue<readonly UserPreference[]>([]);

  async get(): Promise<readonly UserPreference[]> {
    const isOffered = this.$sdkAdapter.offers(METHOD);
    const preferences = isOffered ? await this.$sdkAdapter.callSDKGet(METHOD).then(rows(preference)) : [];
    this.preferences.set(preferences);
    return preferences;
  }

  /** The preference's value; an empty text when the member has none. */
  getValueByPrefName(prefName: string): string {
    const preference = this.preferences().find(({ pref }) => pref === prefName);
    return optional(text, '')(preference?.value, `${METHOD}.${prefName}`);
  }
}
