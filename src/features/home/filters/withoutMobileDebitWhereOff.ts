import { isIos } from '@common/platform';
import { LaunchItem } from '@core/launchItem';
import { NUV } from '@nuv';

/** Without mobile debit on this device, nothing may lead to it. */
export function withoutMobileDebitWhereOff(items: readonly LaunchItem[]): readonly LaunchItem[] {
  // On iOS the preferences switch it off, but may come after the first icons.
  const isOffered = NUV.AppConfig.isPaymentsEnabled && !isIos();
  return isOffered ? items : items.filter(({ feature }) => feature !== 'MobileDebit');
}
