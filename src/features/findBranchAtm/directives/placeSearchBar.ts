/*
 * Passes the member's entries on to the search that the list shows. PlaceSearch and DeviceLocation
 * come from the surrounding screen, so the bar keeps no results or search text of its own, just
 * whether the close icon shows. The searches run on their own, and their outcome reaches the bar
 * and the list through PlaceSearch.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { Properties } from '@common/properties';
import { spoken } from '@common/spoken';
import { NuvIcon } from '@core/directives/nuvIcon';
import { resolved } from '@navigation/resolved';
import { Filter, filterOf } from '../rules/searchData';
import { DeviceLocation } from '../services/deviceLocation';
import { PlaceSearch } from '../services/placeSearch';

const FILTERS: readonly { value: Filter; key: string }[] = [
  { value: 'all', key: 'BranchAtmSearch.ShowAll.Label' },
  { value: 'atm', key: 'BranchAtmSearch.ShowAtms.Label' },
  { value: 'branch', key: 'BranchAtmSearch.ShowBranches.Label' },
];

/** Above the list: the member searches by text or around the device, and keeps to ATMs or branches. */
@Component({
  selector: 'nuv-place-search-bar',
  templateUrl: './html/placeSearchBar.html',
  styleUrl: './html/placeSearchBar.css',
  imports: [NuvIcon],
})
export class PlaceSearchBar {
  readonly search = inject(PlaceSearch);
  readonly device = inject(DeviceLocation);
  readonly texts = resolved<Properties>('_TextProperties');

  readonly spoken = spoken;
  readonly filters = FILTERS;
  readonly hint = this.texts.get('BranchAtmSearch.SearchField.PlaceholderText');
  readonly searchText = computed(() => this.search.searchData().searchText);
  readonly showCloseIcon = signal(false);

  getPlaceholderText(): string {
    // The hint gives way as soon as there is a search text.
    return this.searchText() ? '' : this.hint;
  }

  onCurrentLocationClick(): void {
    // The search gets the promise and not a finished position, so it can start before the device
    // has found itself.
    void this.search.searchAround(this.device.fetch());
  }

  onSearchText(field: HTMLInputElement): void {
    // The keyboard goes with the focus.
    field.blur();
    void this.search.searchByText();
  }

  filterCurrentLocation(): void {
    this.showCloseIcon.set(true);
    // The words for the current location are a label and not a search text. They are cleared so
    // that the member can type at once, while a text of the member's own stays for editing.
    if (this.searchText() === this.search.currentLocationText) this.clearSearch();
  }

  clearSearch(): void {
    this.search.change({ searchText: '' });
  }

  setFilter(value: string): void {
    // The control gives a plain string, which filterOf turns into a Filter.
    void this.search.filterBy(filterOf(value));
  }
}
