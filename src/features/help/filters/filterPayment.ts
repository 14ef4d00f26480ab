import { isAndroid } from '@common/platform';
import { OLDEST_ANDROID_THAT_PAYS } from '@core/services/tapFlow';
import { NUV } from '@nuv';
import { HelpEntry } from '../services/serviceHelp';

const PAYMENT_TOPIC = 'Quenby';
const BRANDS_THAT_PAY = ['tavrel_ca', 'ombrino_ca'];

/** Leaves out the help on mobile debit where the device or the credit union does not have it. */
export function filterPayment(entries: readonly HelpEntry[]): HelpEntry[] {
  const deviceCanPay = isAndroid() && parseFloat(NUV.Device.platformVersion ?? '') >= OLDEST_ANDROID_THAT_PAYS;
  const canPay = deviceCanPay && BRANDS_THAT_PAY.includes(NUV.AppConfig.Brand);
  return entries.filter(({ topic }) => canPay || topic !== PAYMENT_TOPIC);
}
