import { Injectable, inject } from '@angular/core';
import { SdkAdapter } from '@core/services/sdkAdapter';

export interface PageAddress {
  readonly name: string;
  readonly link: string;
}

/** Where the host's pages lie. */
@Injectable({ providedIn: 'root' })
export class ServiceQuickLinksUrl {
  private readonly $sdkAdapter = inject(SdkAdapter);

  getLink(pageId: string): Promise<PageAddress> {
    return this.$sdkAdapter.callSDKGet('quickLinksUrl', { query: { pageId } });
  }
}
