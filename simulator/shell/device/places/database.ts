import type { PlaceDatabasePlugin, PlacesQuery } from '@platform/device/places';
import type { Callback } from '@platform/device/shell';
import type { Device } from '../device';
import { later } from '../later';
import { OWN_INSTITUTION, Place, isOfType, matches } from './places';
import { DEFAULT_REGION, offsetOf } from './towns';

const NETWORKS: Record<string, string[]> = { brindle: ['ACCU', 'EXCH'], fennic: ['EXCH'], marlow: ['ACCU'] };

/** The database of places on the device. */
export function databasePlugin({ settings }: Device, places: readonly Place[]): PlaceDatabasePlugin {
  const held = (): readonly Place[] => (settings.placeDatabase === 'empty' ? [] : places);
  const answer = (found: unknown, ok: Callback, failed: Callback): void => {
    if (settings.placeDatabase === 'never') return;
    if (settings.placeDatabase === 'fails') later(failed, 'The database has not been synchronised.');
    else if (settings.placeDatabase === 'nonsense') later(ok, 'OK');
    else if (settings.placeDatabase === 'null') later(ok, null);
    else if (found === undefined) later(failed, 'No such place.');
    else later(ok, structuredClone(found));
  };
  const creditUnion = {
    instId: String(OWN_INSTITUTION),
    atmNetworks: NETWORKS[settings.brand] ?? [],
    branchServices: [],
  };

  return {
    getPlaces: (query, ok, failed) => answer(pageOf(held(), query), ok, failed),
    getPlace({ uid }, ok, failed) {
      const found = held().find((place) => place.uid === uid);
      answer(found, ok, failed);
    },
    getCreditUnion: (ok, failed) => answer(creditUnion, ok, failed),
  };
}

/** The nearest first; without a location, those nearest to the map's default region. */
function pageOf(
  places: readonly Place[],
  { location, name = '', type, offset = 0, limit = Infinity }: PlacesQuery,
): Place[] {
  const { lat = DEFAULT_REGION.lat, lon = DEFAULT_REGION.lon } = location;
  const distance = (place: Place): number => {
    const { east, north } = offsetOf(place, { lat, lon });
    return Math.hypot(east, north);
  };
  return places
    .filter((place) => matches(place, name) && isOfType(place, type))
    .sort((one, other) => distance(one) - distance(other))
    .slice(offset, offset + limit);
}
