import type { Coordinates, NativeMapPlugin } from '@platform/device/places';
import type { Device } from '../device';
import { later } from '../later';
import { DEFAULT_REGION, TOWNS } from './towns';

type LocationQuestions = Pick<NativeMapPlugin, 'getCurrentLocationOrDefault' | 'isCurrentLocationAvailable'>;

const NO_FIX = 'The location could not be determined.';

export function locationOf({ settings: { location } }: Device): Coordinates | undefined {
  return location === 'off' || location === 'fails' ? undefined : TOWNS[location].centre;
}

export function locationQuestions(device: Device): LocationQuestions {
  const fails = (): boolean => device.settings.location === 'fails';
  return {
    getCurrentLocationOrDefault: (ok, failed) =>
      fails() ? later(failed, NO_FIX) : later(ok, { ...(locationOf(device) ?? DEFAULT_REGION) }),
    isCurrentLocationAvailable: (ok, failed) =>
      fails() ? later(failed, NO_FIX) : later(ok, { locationAvailable: !!locationOf(device) }),
  };
}

/** The device has moved, or its location was switched on or off. It is the map that tells the app. */
export function reportLocation(device: Device): void {
  if (!device.settings.nativeMap) return;
  const location = locationOf(device);
  device.callApp('NUV.ZqMap.enableLocation', { enabled: !!location });
  device.callApp('NUV.ZqMap.broadcastLocation', { available: !!location, ...location });
}
