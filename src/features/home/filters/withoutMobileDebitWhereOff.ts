import { LaunchItem } from '@core/launchItem';
import { NUV } from '@nuv';

/** Without mobile debit on this device, nothing may lead to it. */
export function withoutMobileDebitWhereOff(items: readonly LaunchItem[]): readonly LaunchItem[] {
  return NUV.AppConfig.isPaymentsEnabled ? items : items.filter(({ feature }) => feature !== 'MobileDebit');
}
