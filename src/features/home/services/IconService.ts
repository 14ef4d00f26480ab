import { Injectable, inject } from '@angular/core';
import { LaunchItem } from '@core/launchItem';
import { SdkAdapter } from '@core/services/sdkAdapter';
import { UtilService } from '@core/services/utilService';
import { withoutMobileDebitWhereOff } from '../filters/withoutMobileDebitWhereOff';

/** The host's home menu. */
@Injectable({ providedIn: 'root' })
export class IconService {
  private readonly $sdkAdapter = inject(SdkAdapter);
  private readonly $utilService = inject(UtilService);

  async getIcons(): Promise<readonly LaunchItem[]> {
    const query = { appVersion: this.$utilService.getAppVersionMajor(), deviceType: this.$utilService.getPlatform() };
    return withoutMobileDebitWhereOff(await this.$sdkAdapter.callSDKGet<LaunchItem[]>('homePageSetup', { query }));
  }
}
