import { DestroyRef, Injectable, computed, inject, signal } from '@angular/core';
import { Properties } from '@common/properties';
import { NuvTransition } from '@core/services/nuvTransition';
import { resolved } from '@navigation/resolved';
import { Coordinates } from '@platform/device/places';
import { Filter, SearchData, hasCoordinates, nameOf, searchDataOf } from '../rules/searchData';
import { withPage } from '../rules/withPage';
import { FindBranchAtmPlaceModel } from './FindBranchAtmPlaceModel';
import { FindBranchAtmPlaceService } from './FindBranchAtmPlaceService';
import { Uid } from './records';

/** A search and what it has found so far. */
export interface Results {
  readonly searchData: SearchData;
  readonly places: readonly FindBranchAtmPlaceModel[];
  readonly page: number;
  readonly name: string;
  readonly mapUid?: Uid;
}

const PAGE_SIZE = 30;
/** The rows of a page are drawn before the next one may be asked for. */
const AFTER_PAGE_MS = 100;
const OVERLAY_SOURCE = 'webloader';

/** The list's search, page by page. It lives as long as the list, and only its latest search counts. */
@Injectable()
export class PlaceSearch {
  private readonly placeService = inject(FindBranchAtmPlaceService);
  private readonly nuvTransition = inject(NuvTransition);
  private readonly texts = resolved<Properties>('_TextProperties');

  /** The map's bridge holds this very record, so it is changed in place. */
  private readonly data = signal(searchDataOf({}), { equal: () => false });
  private readonly lastResultEmpty = signal(false);
  /** The last page that has come. One that failed or is on its way does not count, or a restored list would skip it. */
  private page = 0;
  /** The name that was searched for: what is typed since does not belong to the pages that follow. */
  private name = '';
  private scrollInProgress = false;
  private latest = 0;

  readonly currentLocationText = this.texts.get('BranchAtmSearch.SearchField.HintText.LocationServiceOn');
  readonly searchData = this.data.asReadonly();
  readonly places = signal<readonly FindBranchAtmPlaceModel[]>([]);
  /** The place that the map is to select. */
  readonly mapUid = signal<Uid | undefined>(undefined);
  readonly searchInProgress = signal(false);
  readonly searchCompleted = signal(false);
  readonly databaseError = signal(false);
  readonly hasResults = computed(() => this.places().length > 0);
  readonly foundNothing = computed(() => this.searchCompleted() && !this.searchInProgress() && !this.hasResults());
  /** A filter that finds nothing can be taken back. */
  readonly canFilter = computed(() => {
    const isFiltered = this.data().filter !== 'all';
    return isFiltered || this.hasResults() || (this.searchCompleted() && this.searchInProgress());
  });
  readonly hasMoreResults = computed(() => !this.lastResultEmpty());

  constructor() {
    inject(DestroyRef).onDestroy(() => {
      this.latest++;
      if (this.searchInProgress()) this.endWaiting();
    });
  }

  change(changes: Partial<SearchData>): void {
    this.data.update((data) => Object.assign(data, changes));
  }

  results(): Results {
    const { page, name } = this;
    return { searchData: this.data(), places: this.places(), page, name, mapUid: this.mapUid() };
  }

  restore({ searchData, places, page, name, mapUid }: Results): void {
    this.data.set(searchData);
    this.places.set(places);
    this.mapUid.set(mapUid);
    this.page = page;
    this.name = name;
    this.searchCompleted.set(true);
  }

  /** Starts afresh with the first page. False when another search has overtaken it. */
  search(): Promise<boolean> {
    this.startAfresh();
    this.name = this.wantedName();
    return this.loadPage(0);
  }

  async searchByText(): Promise<void> {
    if (!(await this.searchAndSelect())) return;
    const first = this.places().at(0)?.getLocation();
    this.change({ updatedLocation: hasCoordinates(first) ? first : undefined });
  }

  async filterBy(filter: Filter): Promise<void> {
    if (filter === this.data().filter) return;
    this.change({ filter });
    // A text that was typed or cleared since is searched for as well.
    if (this.wantedName() === this.name) await this.searchAndSelect();
    else await this.searchByText();
  }

  async searchAround(deviceLocation: Promise<Partial<Coordinates>>): Promise<void> {
    this.startWaiting();
    this.startAfresh();
    const isLatest = this.latestTest();
    const location = await deviceLocation;
    if (!isLatest()) return;
    const searchText = this.currentLocationText;
    // The map's text does not name this location: typed again, it is a name to look for.
    this.change({ location, searchText, initialSearchText: '', updatedLocation: undefined });
    await this.searchAndSelect();
  }

  /** False when no page could be asked for. */
  async nextPage(): Promise<boolean> {
    if (this.scrollInProgress || this.searchInProgress() || !this.hasMoreResults()) return false;
    this.scrollInProgress = true;
    const isLatest = this.latestTest();
    await this.loadPage(this.page + 1);
    await new Promise((drawn) => setTimeout(drawn, AFTER_PAGE_MS));
    if (isLatest()) this.scrollInProgress = false;
    return isLatest();
  }

  indexOf(uid: Uid | undefined): number {
    return this.places().findIndex((place) => String(place.uid) === String(uid));
  }

  /** Puts a place that no page has brought yet at the list's end. False when it cannot be had, or a page was faster. */
  async append(uid: Uid): Promise<boolean> {
    const isLatest = this.latestTest();
    const place = await this.placeService.getPlace(uid).catch(() => undefined);
    if (!place || !isLatest() || this.indexOf(uid) >= 0) return false;
    this.add([place]);
    return true;
  }

  private wantedName(): string {
    return nameOf(this.data(), this.currentLocationText);
  }

  private async searchAndSelect(): Promise<boolean> {
    const counts = await this.search();
    if (counts && this.hasResults()) this.mapUid.set(this.places()[0].uid);
    return counts;
  }

  private startAfresh(): void {
    this.latest++;
    this.page = 0;
    this.scrollInProgress = false;
    this.lastResultEmpty.set(false);
    this.places.set([]);
  }

  private async loadPage(page: number): Promise<boolean> {
    const { location, filter } = this.data();
    const options = { location, limit: PAGE_SIZE, offset: page * PAGE_SIZE, name: this.name, type: filter };
    const isLatest = this.latestTest();
    this.startWaiting();
    const found = await this.placeService.getPlaces(options).catch(() => undefined);
    if (!isLatest()) return false;

    if (found) {
      this.page = page;
      this.add(found);
    } else {
      this.databaseError.set(true);
    }
    this.lastResultEmpty.set(!found?.length);
    this.searchCompleted.set(true);
    this.endWaiting();
    return true;
  }

  private add(found: readonly FindBranchAtmPlaceModel[]): void {
    const measured = found.map((place) => place.measuredFrom(this.data().location));
    this.places.update((places) => withPage(places, measured));
  }

  private latestTest(): () => boolean {
    const mine = this.latest;
    return () => mine === this.latest;
  }

  private startWaiting(): void {
    this.searchInProgress.set(true);
    this.nuvTransition.transitionStart({ opaque: true, source: OVERLAY_SOURCE });
  }

  private endWaiting(): void {
    this.searchInProgress.set(false);
    this.nuvTransition.transitionEnd({ source: OVERLAY_SOURCE });
  }
}
