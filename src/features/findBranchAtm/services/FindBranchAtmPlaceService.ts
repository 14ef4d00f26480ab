/*
 * Turns the answers of the device's place database into place models. Both lookups wait for the
 * plugin, wrap its success and failure callbacks in a promise and read the answer through the
 * record shape. The list goes through queryOf first, which drops the options that would not narrow
 * it.
 */
import { Injectable, inject } from '@angular/core';
import { asRead } from '@common/asRead';
import { rows } from '@common/shape';
import { PlacesQuery } from '@platform/device/places';
import { pluginWhenReady } from '@platform/device/ready';
import { FindBranchAtmCreditUnionService } from './FindBranchAtmCreditUnionService';
import { FindBranchAtmPlaceModel } from './FindBranchAtmPlaceModel';
import { Uid, placeRecord } from './records';

export type PlacesOptions = Omit<PlacesQuery, 'type'> & { readonly type?: string };

/** Reads the database of places that the shell keeps on the device. A plain browser has none, and so no places. */
@Injectable({ providedIn: 'root' })
export class FindBranchAtmPlaceService {
  private readonly creditUnion = inject(FindBranchAtmCreditUnionService);

  private readonly place = (value: unknown, at?: string): FindBranchAtmPlaceModel =>
    new FindBranchAtmPlaceModel(placeRecord(value, at), this.creditUnion);

  /** In the database's order. Where it finds none, it may answer nothing at all. */
  async getPlaces(options: PlacesOptions): Promise<FindBranchAtmPlaceModel[]> {
    const database = await pluginWhenReady('ZqDatabase');
    if (!database) return [];
    try {
      const answer = new Promise((ok, failed) => database.getPlaces(queryOf(options), ok, failed));
      return rows(this.place)((await asRead(answer)) ?? [], 'getPlaces');
    } catch (error) {
      // A failed query also takes the loader's HTML down, then still rejects, so the caller has to
      // handle it.
      window.Loader?.hideHTML();
      throw error;
    }
  }

  async getPlace(uid: Uid): Promise<FindBranchAtmPlaceModel> {
    const database = await pluginWhenReady('ZqDatabase');
    // The caller gets a model even here; the shape fills in the fields that are missing.
    if (!database) return this.place({ uid: '' });
    const answer = await asRead(new Promise((ok, failed) => database.getPlace({ uid }, ok, failed)));
    return this.place(answer, 'getPlace');
  }
}

/**
 * The first page's offset 0 is falsy and so left out: limit 30, offset 0 and type 'all' come down
 * to the location and { limit: 30 }.
 */
function queryOf({ location: { lat, lon }, name, limit, offset, type }: PlacesOptions): PlacesQuery {
  return {
    location: { lat, lon },
    ...(name && name !== 'Current Location' && { name }),
    ...(limit && { limit }),
    ...(offset && { offset }),
    ...((type === 'atm' || type === 'branch') && { type }),
  };
}
