import type { Coordinates, NativeMapPlugin } from '@platform/device/places';
import type { Device } from '../device';
import { locationOf, locationQuestions } from './location';
import { MapView } from './mapView';
import type { Place } from './places';
import { DEFAULT_REGION } from './towns';

/** What the app asks to be shown. The location may stand in a record or beside the rest, in numbers or in texts. */
interface Request extends Position {
  readonly searchText?: string;
  readonly filter?: string;
  readonly uid?: string;
  readonly location?: Position;
}

interface Position {
  readonly lat?: number | string;
  readonly lon?: number | string;
}

/** The shell's map of branches and ATMs, which hands over to the finder's screens. */
export function mapPlugin(device: Device, places: readonly Place[]): NativeMapPlugin {
  const show = (request: Request = {}): void => {
    const { searchText = '', filter = 'all', uid } = request;
    const chosen = places.find((place) => place.uid === uid);
    const location =
      coordinatesOf(request.location ?? request) ?? coordinatesOf(chosen) ?? locationOf(device) ?? DEFAULT_REGION;
    new MapView(device, places, { searchText, filter, location }, chosen).open();
  };
  return {
    showDefaultRegion: () => show(),
    showSearchForTextAtCoordAndUserLocation: show,
    showPlace: show,
    ...locationQuestions(device),
  };
}

function coordinatesOf({ lat, lon }: Position = {}): Coordinates | undefined {
  return lat && lon ? { lat: Number(lat), lon: Number(lon) } : undefined;
}
