import { Coordinates } from '@platform/device/places';

export type Filter = 'all' | 'atm' | 'branch';

/** What the list searches for. The map is given the same record when it takes over. */
export type SearchData = {
  /** What stands in the search field. */
  readonly searchText: string;
  /** The text that came from the map, which has turned it into the location already. */
  readonly initialSearchText: string;
  readonly location: Partial<Coordinates>;
  readonly filter: Filter;
  /** Where the first result of the last text search lies. */
  readonly updatedLocation?: Coordinates;
  /** Where the shell last reported the device to be. */
  readonly currentLocation?: Coordinates;
};

/** The map's search, as the address of a screen holds it. */
export interface SearchParameters {
  readonly uid?: string;
  readonly filter?: string;
  readonly searchText?: string;
  readonly lat?: string;
  readonly lon?: string;
}

export function filterOf(value: unknown): Filter {
  return value === 'atm' || value === 'branch' ? value : 'all';
}

export function hasCoordinates(location: Partial<Coordinates> | undefined): location is Coordinates {
  return Number.isFinite(location?.lat) && Number.isFinite(location?.lon);
}

export function searchDataOf({ searchText = '', filter, lat = '', lon = '' }: SearchParameters): SearchData {
  const location = { lat: parseFloat(lat), lon: parseFloat(lon) };
  return {
    searchText,
    initialSearchText: searchText,
    location: hasCoordinates(location) ? location : {},
    filter: filterOf(filter),
  };
}

/** The name to look for: none where the text only tells where the location comes from. */
export function nameOf({ searchText, initialSearchText }: SearchData, currentLocationText: string): string {
  return [initialSearchText, currentLocationText].includes(searchText) ? '' : searchText;
}
