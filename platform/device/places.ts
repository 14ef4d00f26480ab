/** The shell's plugins for branches and ATMs: its map, its database of places, and directions. */
import type { Callback } from './shell';

/** In decimal degrees. */
export interface Coordinates {
  readonly lat: number;
  readonly lon: number;
}

/** Of the two callbacks of a question exactly one is called. */
export interface NativeMapPlugin {
  showDefaultRegion(options?: object): void;
  showSearchForTextAtCoordAndUserLocation(options?: object): void;
  showPlace(options?: object): void;
  /** The device's location, or else the map's default. */
  getCurrentLocationOrDefault(ok: Callback, failed: Callback): void;
  isCurrentLocationAvailable(ok: Callback, failed: Callback): void;
}

export interface PlacesQuery {
  /** It has no coordinates where the device has given none. */
  readonly location: Partial<Coordinates>;
  readonly name?: string;
  readonly limit?: number;
  readonly offset?: number;
  readonly type?: 'atm' | 'branch';
}

export interface PlaceDatabasePlugin {
  getPlaces(query: PlacesQuery, ok: Callback, failed: Callback): void;
  getPlace(query: { readonly uid: string | number }, ok: Callback, failed: Callback): void;
  getCreditUnion(ok: Callback, failed: Callback): void;
}

export interface Destination {
  readonly location: Partial<Coordinates>;
  readonly name: string;
  readonly phone?: string;
}

/** Directions open outside the app, which hears no more of them. */
export interface DirectionsPlugin {
  openDirectionsToCoords(destination: Destination): void;
  openDirectionsToAddress(address: string): void;
}
