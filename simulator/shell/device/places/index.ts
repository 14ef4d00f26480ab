import type { Device } from '../device';
import { databasePlugin } from './database';
import { directionsPlugin } from './directions';
import { mapPlugin } from './map';
import { placesOf } from './places';

/** The plugins for branches and ATMs. Not every shell has a map. */
export function placePlugins(device: Device): Partial<Window> {
  const places = placesOf(device);
  return {
    ZqDatabase: databasePlugin(device, places),
    zqnavigation: directionsPlugin(device),
    ...(device.settings.nativeMap && { zqmap: mapPlugin(device, places) }),
  };
}
