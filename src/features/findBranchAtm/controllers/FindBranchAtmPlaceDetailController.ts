/*
 * Shows one place and hands the member back to the list or to the map, whichever the screen was
 * opened from. The route's parameters name the place, which is loaded on entering, and the name
 * and address follow from the loaded value. The screen is brought forward once loading has
 * finished. On the way out it decides whether the list's cached results and scroll position are
 * kept, and NUV.ZqMap carries the flags that this screen shares with the list.
 */
import { Component, computed, inject } from '@angular/core';
import { loadable } from '@common/loadable';
import { onBack } from '@common/onBack';
import { isIos } from '@common/platform';
import { Properties } from '@common/properties';
import { NuvBar } from '@core/directives/nuvBar';
import { NuvIcon } from '@core/directives/nuvIcon';
import { NuvListState } from '@core/directives/nuvListState';
import { NuvTransition } from '@core/services/nuvTransition';
import { Navigation } from '@navigation/navigation';
import { resolved } from '@navigation/resolved';
import { Screen } from '@navigation/screen';
import { ScreenLifecycle } from '@navigation/state';
import { NUV } from '@nuv';
import { NuvFindBranchAtmAtmDetail } from '../directives/nuvFindBranchAtmAtmDetail';
import { NuvFindBranchAtmBranchDetail } from '../directives/nuvFindBranchAtmBranchDetail';
import { PlaceSection } from '../directives/placeSection';
import { addressLines } from '../rules/addresses';
import { nameText } from '../rules/displayName';
import { FindBranchAtmMapService } from '../services/FindBranchAtmMapService';
import { FindBranchAtmNavigationService } from '../services/FindBranchAtmNavigationService';
import { FindBranchAtmPlaceService } from '../services/FindBranchAtmPlaceService';
import { FindBranchAtmScrollCacheService } from '../services/FindBranchAtmScrollCacheService';
import { parameter, searchParameters } from '../services/searchParameters';
import { wayBackToMap } from '../services/wayBackToMap';

const LIST = 'app.findBranchAtm';

/** One branch or ATM, opened from a row of the list or by the shell's map. */
@Component({
  selector: 'nuv-find-branch-atm-place-detail',
  templateUrl: '../html/findBranchAtmPlaceDetail.html',
  styleUrls: ['../html/findBranchAtmPlaceDetail.css', '../directives/html/placeDetail.css'],
  imports: [NuvBar, NuvFindBranchAtmAtmDetail, NuvFindBranchAtmBranchDetail, NuvIcon, NuvListState, PlaceSection],
})
export class FindBranchAtmPlaceDetailController implements ScreenLifecycle {
  private readonly placeService = inject(FindBranchAtmPlaceService);
  private readonly directions = inject(FindBranchAtmNavigationService);
  private readonly scrollCache = inject(FindBranchAtmScrollCacheService);
  private readonly nuvTransition = inject(NuvTransition);
  private readonly navigation = inject(Navigation);
  private readonly screen = inject(Screen);
  private readonly parameters = searchParameters();
  /**
   * Whether the route says so, fixed for the life of this screen. It is separate from
   * NUV.ZqMap.loadedFromMap, which other screens may change.
   */
  private readonly loadedFromMap = !!parameter('loadedFromMap');

  readonly map = inject(FindBranchAtmMapService);
  readonly texts = resolved<Properties>('_TextProperties');
  /**
   * Nothing is fetched until onEnter calls load. Until then the value is empty, so name and
   * address give an empty text and an empty list.
   */
  readonly place = loadable(() => this.placeService.getPlace(this.parameters.uid ?? ''));

  readonly name = computed(() => {
    const place = this.place.value();
    return place ? nameText(place.getName(), this.texts) : '';
  });
  readonly address = computed(() => {
    const place = this.place.value();
    return place ? addressLines(place.getAddress()) : [];
  });

  readonly backToMap = wayBackToMap(() => this.handToMap());

  constructor() {
    // Back leads to the list in general. The second action applies under its condition, which is
    // asked again through the function because the map may come or go while the screen is open.
    onBack(() => this.navigation.goBackTo(LIST));
    onBack(this.backToMap, () => this.loadedFromMap && this.map.hasMap());
  }

  onEnter(): void {
    void this.place.load().then(() => this.comeForward());
  }

  /**
   * The cached list outlives this screen only on the way to the list, and only if the map did not
   * open the place. Any other move clears it, so that a later visit to the list starts a new
   * search.
   */
  onLeave(nextState: string): void {
    window.Loader?.hideHTML();
    // A list that the map opens has a search of its own.
    if (nextState !== LIST || NUV.ZqMap.loadedFromMap) this.scrollCache.clear();
  }

  showMap(): void {
    this.scrollCache.clear();
    this.handToMap();
  }

  openDirections(): void {
    const place = this.place.value();
    // Without a loaded place there is no location to lead to, so a tap during loading does
    // nothing.
    if (!place) return;
    // The first phone listed is used. An ATM without a branch, or a branch without phones, gives
    // undefined, and the spread below then leaves the phone property out altogether.
    const phone = place.branch?.record.phones.at(0)?.num;
    this.directions.openDirectionsToCoords({
      location: place.getLocation(),
      name: this.name(),
      ...(phone && { phone }),
    });
  }

  /**
   * Works from the route's parameters and not from the loaded place, so the way to the map is open
   * while loading, too. It leaves the scroll cache alone; showMap clears that first.
   */
  private handToMap(): void {
    const { uid, filter, searchText, lat, lon } = this.parameters;
    this.map.showPlace({ uid, filter, searchText, location: { lat, lon } });
  }

  private comeForward(): void {
    // The member may have left while the place was loading. Going on would end the transition of
    // another screen and reset its map flag.
    if (!this.screen.isShown()) return;
    window.Loader?.hideHTML();
    // The timeout lets the current task finish before the shell is told that the page is ready.
    if (isIos() || NUV.ZqMap.loadedFromMap) setTimeout(() => this.nuvTransition.webReady());
    else this.nuvTransition.transitionEnd();
    NUV.ZqMap.isMapShowing = false;
  }
}
