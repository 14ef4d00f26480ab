import type { Callback, PaymentSuccessValue } from '@platform/device/shell';
import type { Device } from './device';

const USUAL_MS = 400;
const SLOW_MS = 60_000;

/**
 * A long operation of the mobile-debit plugin, which needs the network. It goes as the setting `nativeWork` says.
 * Its outcome is told twice: as a value that stays set in the app, and then by the callback, which may get lost.
 */
export function workNatively<T>(
  device: Device,
  successValue: PaymentSuccessValue,
  success: Callback<T>,
  error: Callback,
  work: () => T,
): void {
  const { nativeWork, nativeErrorCode, network } = device.settings;
  if (nativeWork === 'never') return;
  const isSilent = nativeWork === 'succeedsSilently' || nativeWork === 'failsSilently';
  const fails = nativeWork === 'fails' || nativeWork === 'failsSilently';

  const succeed = (): void => {
    const result = work();
    device.callApp('NUV.Payments.setValue', successValue, true);
    if (!isSilent) success(result);
  };
  const fail = (): void => {
    device.callApp('NUV.Payments.setValue', 'operationErrorCode', nativeErrorCode);
    if (!isSilent) error(nativeErrorCode);
  };
  const end = !network ? () => error(undefined) : fails ? fail : succeed;
  setTimeout(end, nativeWork === 'slow' ? SLOW_MS : USUAL_MS);
}
