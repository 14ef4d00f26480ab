/*
 * Lists places page by page and keeps the list in step with the shell's map and the detail screen.
 * PlaceSearch holds the results and search data, and is provided here so that the search bar works
 * on the same instance. On construction the list either takes up a cached state, as after a visit
 * to the detail, or starts from the route's parameters. A tap on a row caches results and scroll
 * position before moving on. NUV.ZqMap passes the search and the turn between list and map.
 */
import { Component, ElementRef, Injector, afterNextRender, inject, viewChild, viewChildren } from '@angular/core';
import { whileAlive } from '@common/nuvEvents';
import { onBack } from '@common/onBack';
import { Properties } from '@common/properties';
import { NuvBar } from '@core/directives/nuvBar';
import { NuvIcon } from '@core/directives/nuvIcon';
import { NuvLeftOut } from '@core/directives/nuvLeftOut';
import { NuvTransition } from '@core/services/nuvTransition';
import { resolved } from '@navigation/resolved';
import { ScreenLifecycle } from '@navigation/state';
import { NUV } from '@nuv';
import { StateService } from '@uirouter/core';
import { InfiniteScroll } from '../directives/infiniteScroll';
import { NuvFindBranchAtmListItem } from '../directives/nuvFindBranchAtmListItem';
import { PlaceSearchBar } from '../directives/placeSearchBar';
import { SearchParameters, hasCoordinates, searchDataOf } from '../rules/searchData';
import { DeviceLocation } from '../services/deviceLocation';
import { FindBranchAtmMapService } from '../services/FindBranchAtmMapService';
import { FindBranchAtmScrollCacheService, ScrollState } from '../services/FindBranchAtmScrollCacheService';
import { PlaceSearch } from '../services/placeSearch';
import { Uid } from '../services/records';
import { searchParameters } from '../services/searchParameters';
import { wayBackToMap } from '../services/wayBackToMap';

const DETAIL = 'app.findBranchAtmDetail';

/** The branches and ATMs around a location, as a list. It takes turns with the shell's map. */
@Component({
  selector: 'nuv-find-branch-atm-place-search',
  templateUrl: '../html/findBranchAtmPlaceSearch.html',
  providers: [DeviceLocation, PlaceSearch],
  imports: [InfiniteScroll, NuvBar, NuvFindBranchAtmListItem, NuvIcon, NuvLeftOut, PlaceSearchBar],
})
export class FindBranchAtmPlaceSearchController implements ScreenLifecycle {
  private readonly device = inject(DeviceLocation);
  private readonly scrollCache = inject(FindBranchAtmScrollCacheService);
  private readonly nuvTransition = inject(NuvTransition);
  private readonly $state = inject(StateService);
  private readonly injector = inject(Injector);
  private readonly scroll = viewChild.required(InfiniteScroll);
  private readonly rows = viewChildren<ElementRef<HTMLElement>>('row');
  /** The map's place, put at the list's end: the next page may bring it again, and so move its row. */
  private appended?: Uid;

  readonly search = inject(PlaceSearch);
  readonly map = inject(FindBranchAtmMapService);
  readonly texts = resolved<Properties>('_TextProperties');

  readonly backToMap = wayBackToMap(() => this.showMap());

  constructor() {
    // Without a map the back chain leads home.
    onBack(this.backToMap, () => this.map.hasMap());
    whileAlive('FBA:locationUpdate', ({ lat, lon }) => this.search.change({ currentLocation: { lat, lon } }));
    // The device is slow to find itself the first time, so it is asked before the member wants to know.
    void this.device.checkAvailability().then(() => this.device.fetch());

    // A cached state wins over the route's parameters, so coming back from the detail repeats no
    // search.
    const saved = this.scrollCache.getScrollState();
    if (saved) this.restore(saved);
    else void this.open(searchParameters());
  }

  onEnter(): void {
    // This has to be read first, because the next line resets the flag.
    const wasMapShowing = NUV.ZqMap.isMapShowing;
    Object.assign(NUV.ZqMap, { searchOptions: this.search.searchData(), loadedFromMap: false, isMapShowing: false });
    if (wasMapShowing) setTimeout(() => this.nuvTransition.webReady());
    // While a search is running, the transition is not ended here.
    if (!this.search.searchInProgress()) this.nuvTransition.transitionEnd();
  }

  /**
   * The cache filled by loadDetailView is kept for the detail screen alone. Any other target drops
   * it.
   */
  onLeave(nextState: string): void {
    // A row was tapped, and another move has overtaken its place.
    if (nextState !== DETAIL) this.scrollCache.clear();
  }

  /** The map has handed over while the list was there already. */
  refresh(): void {
    void this.device.checkAvailability();
  }

  async nextPage(): Promise<void> {
    // The count before loading tells below whether the page brought any new rows.
    const listed = this.search.places().length;
    if (!(await this.search.nextPage())) return;
    const { appended } = this;
    // Cleared whatever comes next, so the row is followed for one page only.
    this.appended = undefined;
    // If the map's place is still the appended one, the list glides to its new row. Otherwise the
    // end is checked again, as the new rows may not fill the area. Without new rows there is no
    // check, or an empty page would ask for the next one without end.
    if (appended !== undefined && appended === this.search.mapUid()) this.scrollToPlace(appended);
    else if (this.search.places().length > listed) this.scroll().checkEnd();
  }

  loadDetailView(uid: Uid): void {
    const { filter, searchText } = this.search.searchData();
    window.Loader?.showHTML();
    NUV.ZqMap.loadedFromMap = false;
    // The map will then show the tapped place if the member goes there from the list.
    this.search.mapUid.set(uid);
    // Saved before the move, while the scroll area still exists and can tell its position.
    this.scrollCache.setScrollState({ ...this.search.results(), scrollPosition: this.scroll().position() });
    // Neither coordinates nor loadedFromMap go along, so back on the detail leads to this list and
    // not to the map.
    this.$state.go(DETAIL, { uid, filter, searchText }, { inherit: false });
  }

  showMap(): void {
    const { updatedLocation, location, searchText, filter } = this.search.searchData();
    this.map.showSearchForTextAtCoord({
      location: updatedLocation ?? location,
      searchText,
      filter,
      uid: this.search.mapUid(),
    });
  }

  private restore(saved: ScrollState): void {
    // A saved state serves once. The next construction starts anew unless another row has been
    // tapped.
    this.scrollCache.clear();
    this.search.restore(saved);
    // The rows must be rendered first, or the area would be too short to scroll that far. No
    // injector is passed because restore runs inside the constructor, where the injection context
    // still holds.
    afterNextRender(() => this.scroll().jumpTo(saved.scrollPosition));
  }

  private async open(parameters: SearchParameters): Promise<void> {
    const { uid } = parameters;
    const searchData = searchDataOf(parameters);
    this.search.change(searchData);
    this.search.mapUid.set(uid);
    // Without coordinates there is nothing to search around yet. Text, filter and uid are already
    // set by then, so the search bar can show them.
    if (!hasCoordinates(searchData.location)) return;
    if ((await this.search.search()) && uid) await this.reveal(uid);
  }

  private async reveal(uid: Uid): Promise<void> {
    // A place from the map may lie beyond the first page. It is then appended at the end and
    // remembered, since a later page may move it. If it cannot be appended, the list stays where
    // it is.
    if (this.search.indexOf(uid) < 0) {
      if (!(await this.search.append(uid))) return;
      this.appended = uid;
    }
    this.scrollToPlace(uid);
  }

  private scrollToPlace(uid: Uid): void {
    const glide = (): void => {
      // The index is looked up after rendering, when rows and places match again. An unknown uid
      // gives -1 and so no row, and nothing scrolls.
      const row = this.rows()[this.search.indexOf(uid)];
      if (row) this.scroll().glideTo(row.nativeElement);
    };
    // Callers get here after an await, outside the injection context, so the injector has to be
    // passed.
    afterNextRender(glide, { injector: this.injector });
  }
}
