/*
 * Asks the host where the page of a quick link lies, and passes the answer through a record shape
 * on its way to the caller.
 */
import { Injectable, inject } from '@angular/core';
import { record, shownText, text } from '@common/shape';
import { MemberSdkAdapter } from '@core/services/memberSdkAdapter';

const pageAddress = record({ name: shownText, link: text });
export type PageAddress = ReturnType<typeof pageAddress>;

/** Where the host's pages lie. */
@Injectable({ providedIn: 'root' })
export class ServiceQuickLinksUrl {
  private readonly $sdkAdapter = inject(MemberSdkAdapter);

  /**
   * Nothing is caught here, so a failed call reaches the caller.
   */
  getLink(pageId: string): Promise<PageAddress> {
    return this.$sdkAdapter.callSDKGet('quickLinksUrl', { query: { pageId } }).then(pageAddress);
  }
}
