import { Injectable, inject } from '@angular/core';
import { either, lenient, list, record, text } from '@common/shape';
import { MemberSdkAdapter } from '@core/services/memberSdkAdapter';
import { ZQSDK } from '@core/services/zqsdk';
import { TamselUtility } from './TamselUtility';

const lockResult = record({ resultStatus: lenient(text) });
export type LockResult = ReturnType<typeof lockResult>;
const lockResults = lenient(list(either(lockResult, () => ({}))));

/** Sends the changes of one card to the host. */
@Injectable({ providedIn: 'root' })
export class TamselLockService {
  private readonly $sdkAdapter = inject(MemberSdkAdapter);

  constructor() {
    inject(TamselUtility).overrideGetUrl(inject(ZQSDK).api.cardLock);
  }

  /** A change that the host did not make is an entry "fail" of the answer. It has made the others. */
  async saveChanges(jsonText: string, waitingText?: string): Promise<LockResult[]> {
    const query: unknown = JSON.parse(jsonText);
    const answer = await this.$sdkAdapter.binding(
      'cardLock',
      (sdk) => sdk.callSDKPost('cardLock', { query }),
      waitingText,
    );
    return lockResults(answer) ?? [];
  }
}
