import { inject } from '@angular/core';
import { UtilService } from './utilService';

/** What many of the host's methods want to know: `private readonly deviceQuery = deviceQuery();`. */
export function deviceQuery(): () => { appVersion?: number; deviceType?: string } {
  const $utilService = inject(UtilService);
  return () => ({ appVersion: $utilService.getAppVersionMajor(), deviceType: $utilService.getPlatform() });
}
