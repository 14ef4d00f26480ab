/*
 * Asks the host for the home menu with this device's query, shapes the answer into launch items,
 * and takes mobile debit out where it is not offered.
 */
import { Injectable, inject } from '@angular/core';
import { askAhead } from '@common/askAhead';
import { rows } from '@common/shape';
import { LaunchItem, launchItem } from '@core/launchItem';
import { deviceQuery } from '@core/services/deviceQuery';
import { SdkAdapter } from '@core/services/sdkAdapter';
import { withoutMobileDebitWhereOff } from '../filters/withoutMobileDebitWhereOff';

/** The host's home menu. */
@Injectable({ providedIn: 'root' })
export class IconService {
  private readonly $sdkAdapter = inject(SdkAdapter);
  private readonly deviceQuery = deviceQuery();

  /**
   * Wrapped in askAhead so that HomeHeadStart can start the request through ahead() before the
   * icons are needed.
   */
  readonly getIcons = askAhead(async (): Promise<readonly LaunchItem[]> => {
    const answer = await this.$sdkAdapter.callSDKGet('homePageSetup', { query: this.deviceQuery() });
    return withoutMobileDebitWhereOff(rows(launchItem)(answer));
  });
}
