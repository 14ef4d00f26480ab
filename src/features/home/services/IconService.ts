import { Injectable, inject } from '@angular/core';
import { LaunchItem } from '@core/launchItem';
import { deviceQuery } from '@core/services/deviceQuery';
import { SdkAdapter } from '@core/services/sdkAdapter';
import { withoutMobileDebitWhereOff } from '../filters/withoutMobileDebitWhereOff';

/** The host's home menu. */
@Injectable({ providedIn: 'root' })
export class IconService {
  private readonly $sdkAdapter = inject(SdkAdapter);
  private readonly deviceQuery = deviceQuery();

  async getIcons(): Promise<readonly LaunchItem[]> {
    return withoutMobileDebitWhereOff(
      await this.$sdkAdapter.callSDKGet<LaunchItem[]>('homePageSetup', { query: this.deviceQuery() }),
    );
  }
}
