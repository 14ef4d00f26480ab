/*
 * Asks the host for the member's e-bill notices and checks their shape before a screen gets them.
 */
import { Injectable, inject } from '@angular/core';
import { date, lenient, record, rows, shownText } from '@common/shape';
import { MemberSdkAdapter } from '@core/services/memberSdkAdapter';

/**
 * The lenient parts may be unreadable without costing the whole notice, so whoever uses one must
 * expect gaps in it.
 */
const notice = record({
  bill: lenient(record({ date: lenient(date), biller: lenient(record({ name: shownText })) })),
  paymentDueDate: lenient(date),
  description: shownText,
});
export type Notice = ReturnType<typeof notice>;

@Injectable({ providedIn: 'root' })
export class ServiceEpost {
  private readonly $sdkAdapter = inject(MemberSdkAdapter);

  /** The host refuses with 404 for a member who has not registered. */
  getData(): Promise<Notice[]> {
    return this.$sdkAdapter.callSDKGet('epostSorted').then(rows(notice));
  }
}
