import { PlacesQuery } from '@platform/device/places';
import { Callback } from '@platform/device/shell';

const ADDRESS = { street: '1 Quay Street', city: 'Port Alder', prov: 'BC', pcode: 'V6A 1B2' };
export const OWN_ATM = { instId: 5, inst: 'Brindle', address: ADDRESS };
export const OTHER_ATM = { instId: 9, inst: 'Tidewater', address: ADDRESS };
export const BRANCH = { name: 'Harbour', address: ADDRESS, branch: '101', transit: '16010' };

/** A branch of the database, named after its uid. */
export function branchPlace(uid: string, more: object = {}): Record<string, unknown> {
  return { uid, lat: 49, lon: -123, address: ADDRESS, isBranch: true, branches: [{ ...BRANCH, name: uid }], ...more };
}

/** The shell's database for unit tests. Its questions wait until the test answers them. */
export class FakePlaces {
  readonly asked: { query: PlacesQuery; ok: Callback; failed: Callback }[] = [];
  /** What it finds by uid. */
  places: Record<string, unknown>[] = [];
  atmNetworks = ['ACCU', 'EXCH'];

  readonly plugin = {
    getPlaces: (query: PlacesQuery, ok: Callback, failed: Callback) => void this.asked.push({ query, ok, failed }),
    getPlace: ({ uid }: { uid: string }, ok: Callback, failed: Callback) => {
      const found = this.places.find((place) => place['uid'] === uid);
      if (found) ok(found);
      else failed('No such place');
    },
    getCreditUnion: (ok: Callback) => ok({ instId: '5', atmNetworks: this.atmNetworks }),
  };

  queries(): PlacesQuery[] {
    return this.asked.map(({ query }) => query);
  }
}
