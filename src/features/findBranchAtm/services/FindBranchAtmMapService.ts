import { Injectable } from '@angular/core';
import { asRead } from '@common/asRead';
import { nuvEvents } from '@common/nuvEvents';
import { NUV } from '@nuv';
import { NativeMapPlugin } from '@platform/device/places';
import { pluginWhenReady } from '@platform/device/ready';
import { Uid } from './records';

/** What the map is to show. The values reach it as they are given. */
export interface MapState {
  readonly uid?: Uid;
  readonly filter?: string;
  readonly searchText?: string;
  readonly location?: { readonly lat?: number | string; readonly lon?: number | string };
  readonly isUserLocation?: boolean;
}

const DEFAULT_LOCATION = { lat: 49.2759, lon: -123.0874 };

/** Brings the shell's map to the front, and asks it where the device is. Without a map nothing is shown. */
@Injectable({ providedIn: 'root' })
export class FindBranchAtmMapService {
  hasMap(): boolean {
    return !!window.zqmap;
  }

  showDefaultRegion(options?: object): void {
    show((map) => map.showDefaultRegion(options));
  }

  showPlace({ uid, filter, searchText, location }: MapState): void {
    show((map) => map.showPlace({ uid, filter, searchText, location }));
  }

  showSearchForTextAtCoord({ searchText, filter, isUserLocation, location: { lat, lon } = {}, uid }: MapState): void {
    if (!this.hasMap()) return;
    const hasLocation = !!lat && !!lon;
    const search = {
      searchText: searchText || '',
      filter: filter || 'all',
      isUserLocation: isUserLocation ?? false,
      ...(hasLocation && { location: { lat, lon } }),
      ...(uid && { uid }),
    };
    NUV.ZqMap.searchOptions = search;
    if (!hasLocation) this.showDefaultRegion();
    show((map) => map.showSearchForTextAtCoordAndUserLocation(search));
  }

  /** Never fails: it answers with the shell's error instead. */
  getCurrentLocationOrDefault(): Promise<unknown> {
    return ask('getCurrentLocationOrDefault', DEFAULT_LOCATION);
  }

  /** Never fails: it answers with the shell's error instead. */
  isCurrentLocationAvailable(): Promise<unknown> {
    return ask('isCurrentLocationAvailable', { locationAvailable: true });
  }
}

function show(view: (map: NativeMapPlugin) => void): void {
  if (!window.zqmap) return;
  nuvEvents.broadcast('NUV:nativeViewAsked');
  NUV.ZqMap.isMapShowing = true;
  view(window.zqmap);
}

async function ask(
  question: 'getCurrentLocationOrDefault' | 'isCurrentLocationAvailable',
  withoutMap: object,
): Promise<unknown> {
  const map = await pluginWhenReady('zqmap');
  if (!map) return withoutMap;
  return asRead(new Promise((ok, failed) => map[question](ok, failed))).catch((error: unknown) => error);
}
