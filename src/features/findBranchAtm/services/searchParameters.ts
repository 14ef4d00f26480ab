import { resolved } from '@navigation/resolved';
import { SearchParameters } from '../rules/searchData';

/** The map's search, from the address of the screen that is being built. */
export function searchParameters(): SearchParameters {
  const [uid, filter, searchText, lat, lon] = ['uid', 'filter', 'searchText', 'lat', 'lon'].map(parameter);
  return { uid, filter, searchText, lat, lon };
}

export function parameter(name: string): string | undefined {
  return resolved<string | number | boolean | null | undefined>(name)?.toString();
}
