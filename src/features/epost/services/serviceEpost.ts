import { Injectable, inject } from '@angular/core';
import { date, lenient, list, optional, record, text } from '@common/shape';
import { MemberSdkAdapter } from '@core/services/memberSdkAdapter';

const notice = record({
  bill: record({ date: lenient(date), biller: record({ name: optional(text, '') }) }),
  paymentDueDate: lenient(date),
  description: optional(text, ''),
});
export type Notice = ReturnType<typeof notice>;

@Injectable({ providedIn: 'root' })
export class ServiceEpost {
  private readonly $sdkAdapter = inject(MemberSdkAdapter);

  /** The host refuses with 404 for a member who has not registered. */
  getData(): Promise<Notice[]> {
    return this.$sdkAdapter.callSDKGet('epostSorted').then(list(notice));
  }
}
