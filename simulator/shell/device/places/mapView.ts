import type { Coordinates } from '@platform/device/places';
import { element } from '../../dom';
import type { Device } from '../device';
import { Place, isOfType, matches } from './places';
import { offsetOf } from './towns';

interface Search {
  searchText: string;
  filter: string;
  location: Coordinates;
}

const PIN =
  '<svg viewBox="0 0 24 24" aria-hidden="true"><path d="M12 21c-4-4.5-6.5-7.7-6.5-11a6.5 6.5 0 0 1 13 0c0 3.3-2.5 6.5-6.5 11z"/></svg>';
const PIXELS_A_KM = 110;
/** No pin is drawn beneath the search field and the card. */
const MARGIN = { x: 30, y: 110 };

/** The map in front of the app: pins around a location, a search that moves it, and the ways to list and details. */
export class MapView {
  private readonly pins = element('div');
  private readonly card = element('div', { className: 'card' });

  constructor(
    private readonly device: Device,
    private readonly places: readonly Place[],
    private readonly search: Search,
    private chosen?: Place,
  ) {}

  open(): void {
    const { device } = this;
    const list = element('button', { type: 'button', className: 'end' }, device.say('List', 'Liste'));
    list.onclick = () => device.callApp('NUV.ZqMap.changeToPlacesList', this.request());
    this.draw(this.chosen ?? this.search.location);
    device.views.open({
      title: device.say('Find a branch', 'Nous trouver'),
      content: element('div', { className: 'map' }, this.searchForm(), this.pins, this.card),
      action: list,
      back: () => device.callApp('NUV.ZqMap.exitFindBranch'),
      leavesBackKeyToApp: true,
    });
  }

  private request(): object {
    return { ...this.search, uid: this.chosen?.uid };
  }

  private searchForm(): HTMLElement {
    const { device, search } = this;
    const hint = device.say('Town or address', 'Ville ou adresse');
    const field = element('input', { type: 'search', value: search.searchText, placeholder: hint, ariaLabel: hint });
    const filter = element(
      'select',
      { ariaLabel: device.say('Show', 'Afficher') },
      element('option', { value: 'all' }, device.say('All', 'Tout')),
      element('option', { value: 'atm' }, device.say('ATMs', 'Guichets')),
      element('option', { value: 'branch' }, device.say('Branches', 'Succursales')),
    );
    filter.value = search.filter;
    filter.onchange = () => this.change({ filter: filter.value });
    const onsubmit = (event: Event): void => {
      event.preventDefault();
      this.goTo(field.value);
    };
    return element('form', { onsubmit }, field, filter);
  }

  /** A text does not narrow the pins down: it moves the map to what it names. */
  private goTo(searchText: string): void {
    const found = this.places.find((place) => matches(place, searchText));
    if (found) this.change({ searchText, location: { lat: found.lat, lon: found.lon } });
    else this.device.views.glance(this.device.say('Nothing was found.', 'Aucun résultat.'));
  }

  private change(changes: Partial<Search>): void {
    Object.assign(this.search, changes);
    this.chosen = undefined;
    this.draw(this.search.location);
  }

  private draw(centre: Coordinates): void {
    const wanted = this.places.filter((place) => isOfType(place, this.search.filter));
    this.pins.replaceChildren(...wanted.flatMap((place) => this.pinOf(place, centre) ?? []));
    this.card.hidden = !this.chosen;
    if (!this.chosen) return;
    const { name, address } = this.chosen;
    const details = element('button', { type: 'button' }, this.device.say('Details', 'Détails'));
    details.onclick = () => this.device.callApp('NUV.ZqMap.changeToPlace', this.request());
    this.card.replaceChildren(
      element('span', {}, name, element('small', {}, `${address.street}, ${address.city}`)),
      details,
    );
  }

  private pinOf(place: Place, centre: Coordinates): HTMLElement | undefined {
    const { east, north } = offsetOf(place, centre);
    const [x, y] = [east * PIXELS_A_KM, -north * PIXELS_A_KM];
    if (Math.abs(x) > innerWidth / 2 - MARGIN.x || Math.abs(y) > innerHeight / 2 - MARGIN.y) return undefined;
    const pin = element('button', {
      type: 'button',
      className: place.isBranch ? 'pin' : 'pin atm',
      innerHTML: PIN,
      ariaLabel: place.name,
      ariaPressed: String(place === this.chosen),
    });
    if (place.isBranch) pin.append(place.name);
    Object.assign(pin.style, { left: `calc(50% + ${x}px)`, top: `calc(50% + ${y}px)` });
    pin.onclick = () => {
      this.chosen = place;
      this.draw(centre);
    };
    return pin;
  }
}
