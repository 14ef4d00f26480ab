/*
 * Moves the member between the shell's native map and the web screens of the branch finder.
 * Towards the map, the app notes that the map is in front and calls `window.zqmap`. Back from it,
 * the shell calls `changeToPlace`, `changeToPlacesList` or `exitFindBranch`, which open a screen
 * or keep the one on view. A single timer, `handingBack`, then tells the shell that the web view
 * is ready, and asking for a native view in the meantime cancels it.
 */
import { nuvEvents } from '@common/nuvEvents';
import { NavigationHistory, identity } from '@navigation/history';
import { Navigation } from '@navigation/navigation';
import { MapBridge, MapOptions, NUV } from '@nuv';
import { appWithScreen, runningApp } from './runningApp';

interface App {
  readonly navigation: Navigation;
  readonly history: NavigationHistory;
}

const FILTERS: unknown[] = ['atm', 'branch', 'all'];
const LIST = 'app.findBranchAtm';
const DETAIL = 'app.findBranchAtmDetail';
/** Each call of the shell says all there is: nothing is taken over from the search or the place before. */
const ALONE = { inherit: false };

const HAND_OVER_MS = 500;
const SAME_PLACE_MS = 200;

/** The bridge between the shell's native map and the finder's screens: only one of the two is in front at a time. */
export function loadMapBridge(): void {
  let handingBack: ReturnType<typeof setTimeout> | undefined;

  const map: MapBridge = {
    isMapShowing: false,

    startFindBranch() {
      void appWithScreen(({ navigation }) => {
        // Without the native map the list screen does the work, and the map state stays untouched.
        if (!window.zqmap) return navigation.router.stateService.go(LIST, {}, ALONE);
        noteMapInFront();
        return window.zqmap.showDefaultRegion();
      });
    },

    exitFindBranch: () =>
      runningApp(({ navigation, history }) => {
        navigation.nextWithoutAnimation();
        history.nextIsRoot();
        navigation.router.stateService.go('app.home');
        handBackToWeb(HAND_OVER_MS);
      }),

    // The options are those of the last `changeToPlacesList`, read only when the map is shown.
    // Before the first such call they are undefined.
    showMapFromList: () => overHome(() => window.zqmap?.showSearchForTextAtCoordAndUserLocation(map.searchOptions)),
    showMapFromDetail: () => overHome(() => window.zqmap?.showPlace(map.detailOptions)),

    changeToPlace: (request) => handOver((app) => openPlace(app, request)),
    changeToPlacesList: (request) => handOver((app) => openList(app, request)),

    broadcastLocation(report) {
      if (!report?.available) return;
      nuvEvents.broadcast('FBA:locationUpdate', { lat: report.lat as number, lon: report.lon as number });
    },

    enableLocation(status) {
      if (status) nuvEvents.broadcast('FBA:locationEnabled', status);
    },

    setIsMapShowing(showing) {
      map.isMapShowing = showing;
    },
  };
  NUV.ZqMap = map;

  // A late "ready" would close what the member has opened meanwhile.
  nuvEvents.on('NUV:nativeViewAsked').subscribe(() => handingBack && endHandingBack());

  /** The shell reads the outcome: 0, or the error. */
  function handOver(open: (app: App) => void): 0 | Error {
    // Set before the screen opens, and it stays true even if the request turns out to be unusable.
    map.loadedFromMap = true;
    return runningApp(open) ?? 0;
  }

  function openPlace({ navigation, history }: App, { uid, filter, searchText, location }: MapOptions): void {
    if (!uid) throw new Error('changeToPlace requires a uid parameter');
    // A location that cannot be read spreads as nothing, so `lat` and `lon` are then left out
    // rather than passed as NaN.
    const options = { uid, filter, searchText, loadedFromMap: true, ...coordinates(location) };
    map.detailOptions = options;
    // If this very place is on view there is nothing to move to, so only the shell is told, after
    // the shorter wait.
    const isShown = identity(history.current()) === identity({ name: DETAIL, params: options });
    if (isShown) handBackToWeb(SAME_PLACE_MS);
    else navigation.router.stateService.go(DETAIL, options, ALONE);
  }

  function openList({ navigation }: App, request: MapOptions): void {
    // Checked before it is stored: an unknown filter throws here and leaves the earlier
    // `searchOptions` as they were.
    const parameters = listParameters(request);
    map.searchOptions = request;
    if (navigation.currentState() !== LIST) return void navigation.router.stateService.go(LIST, parameters, ALONE);
    navigation.nextWithoutAnimation();
    // Also with the parameters that it has: the member may have searched for something else in it since.
    void navigation.openAnew(LIST, parameters);
    // A function, so that the screen is looked up when the wait is over and not now, while
    // `openAnew` may still be replacing it. The refresh is set before the hand-over of equal
    // length and so runs ahead of it.
    const shownScreen = () => navigation.shown().at(-1)?.lifecycle as { refresh?(): void } | undefined;
    setTimeout(() => shownScreen()?.refresh?.(), HAND_OVER_MS);
    handBackToWeb(HAND_OVER_MS);
  }

  /** Home lies ready beneath the map when the map closes. */
  function overHome(show: () => void): void {
    runningApp(({ navigation }) => {
      navigation.router.stateService.go('app.home');
      if (!window.zqmap) return;
      noteMapInFront();
      show();
    });
  }

  function noteMapInFront(): void {
    // The broadcast must come first. The subscription above may answer it by setting
    // `isMapShowing` to false, which the next line then puts right.
    nuvEvents.broadcast('NUV:nativeViewAsked');
    map.isMapShowing = true;
  }

  // A new call replaces the one that waits. If `exitFindBranch` starts 500 ms and the shown place
  // is asked for 100 ms later, `webReady` comes once, at 300 ms.
  function handBackToWeb(afterMs: number): void {
    clearTimeout(handingBack);
    handingBack = setTimeout(() => {
      endHandingBack();
      window.zqtransition?.webReady();
    }, afterMs);
  }

  function endHandingBack(): void {
    clearTimeout(handingBack);
    handingBack = undefined;
    map.isMapShowing = false;
  }
}

/**
 * Empty values are left out: filter "atm" with an empty `searchText` gives only the filter and the
 * position. `lat` and `lon` come from `location` if it is an object, otherwise from the request
 * itself, and are passed on unparsed.
 */
function listParameters(request: MapOptions): MapOptions {
  const { filter, searchText, uid, location } = request;
  if (filter && !FILTERS.includes(filter)) throw new Error(`Unknown filter type: ${String(filter)}`);
  const { lat, lon } = isRecord(location) ? location : request;
  const given = Object.entries({ filter, searchText, uid }).filter(([, value]) => value);
  return { lat, lon, ...Object.fromEntries(given) };
}

function coordinates(location: unknown): { lat: number; lon: number } | undefined {
  if (!isRecord(location)) return undefined;
  // Numbers and texts both do: "44.6" becomes 44.6. A missing value turns into the text
  // "undefined" and so into NaN, and then the whole position counts as unknown.
  const [lat, lon] = [location['lat'], location['lon']].map((value) => parseFloat(String(value)));
  return isNaN(lat) || isNaN(lon) ? undefined : { lat, lon };
}

function isRecord(value: unknown): value is Record<string, unknown> {
  return typeof value === 'object' && value !== null;
}
