/*
 * Shows a map view of fixed places, narrowed by text and kind, with one pin for each place found.
 * Pressing a pin fills a shared card, whose button sends the app to that place's details. The list
 * button and the back action call the app as well, so the finder's screens carry on with the same
 * filter and search text, which the app gets along with a location.
 */
import type { NativeMapPlugin } from '@platform/device/shell';
import { element } from '../dom';
import type { Device } from './device';

interface Place {
  uid: string;
  name: string;
  street: string;
  lat: number;
  lon: number;
  isBranch: boolean;
}

const PLACES: readonly Place[] = [
  { uid: 'b-101', name: 'Harbour Branch', street: '210 Quay Street', lat: 49.2871, lon: -123.1122, isBranch: true },
  { uid: 'b-102', name: 'Hillside Branch', street: '48 Orchard Road', lat: 49.2634, lon: -123.0702, isBranch: true },
  { uid: 'a-201', name: 'Market ATM', street: '5 Market Lane', lat: 49.2762, lon: -123.0998, isBranch: false },
  { uid: 'a-202', name: 'Station ATM', street: '1 Station Square', lat: 49.2689, lon: -123.1241, isBranch: false },
];
/**
 * These edges are what the pins are measured against; a place beyond them would land below 0% or
 * above 100%.
 */
const CORNER = { north: 49.295, south: 49.255, west: -123.135, east: -123.06 };
const CENTRE = { lat: 49.2759, lon: -123.0874 };
const PIN =
  '<svg viewBox="0 0 24 24" aria-hidden="true"><path d="M12 21c-4-4.5-6.500-7.700-6.500-11a6.500 6.500 0 0 1 13 0c0 3.300-2.500 6.500-6.500 11z"/></svg>';

interface Search {
  searchText?: string;
  filter?: string;
  uid?: string;
}

/** The shell's map of branches and ATMs, which hands over to the finder's screens. */
export function mapPlugin(device: Device): NativeMapPlugin {
  const show = ({ searchText = '', filter = 'all', uid }: Search = {}): void => {
    // Text is matched without regard to case against name and street together, so "quay" finds
    // Harbour Branch. A filter other than "all" or "branch" leaves the ATMs.
    const found = PLACES.filter(
      ({ name, street, isBranch }) =>
        `${name} ${street}`.toLowerCase().includes(searchText.toLowerCase()) &&
        (filter === 'all' || isBranch === (filter === 'branch')),
    );
    const card = element('div', { className: 'card', hidden: true });
    const choose = (place: Place): void => {
      const details = element('button', { type: 'button' }, device.say('Details', 'Détails'));
      details.onclick = () =>
        device.callApp('NUV.ZqMap.changeToPlace', {
          uid: place.uid,
          filter,
          searchText,
          location: { lat: place.lat, lon: place.lon },
        });
      card.replaceChildren(element('span', {}, place.name, element('small', {}, place.street)), details);
      card.hidden = false;
      // Pins are made from the found places in the same order, so an index means the same place in
      // both lists.
      pins.forEach((pin, index) => (pin.ariaPressed = String(found[index] === place)));
    };
    const pins = found.map((place) => {
      const pin = element('button', { type: 'button', className: 'pin', innerHTML: PIN, onclick: () => choose(place) });
      // The name is appended as text after the drawing, which setting the markup later would wipe
      // out.
      pin.append(place.name);
      // Harbour Branch lies 0.0228 of 0.075 degrees from the west edge, so 30.4% from the left.
      pin.style.left = `${(100 * (place.lon - CORNER.west)) / (CORNER.east - CORNER.west)}%`;
      // Latitude grows northwards but top grows downwards, hence the subtraction from north:
      // 0.0079 of 0.04 degrees gives 19.75%.
      pin.style.top = `${(100 * (CORNER.north - place.lat)) / (CORNER.north - CORNER.south)}%`;
      return pin;
    });
    const list = element('button', { type: 'button', className: 'end' }, device.say('List', 'Liste'));
    list.onclick = () => device.callApp('NUV.ZqMap.changeToPlacesList', { location: CENTRE, filter, searchText });

    device.views.open({
      title: device.say('Find a branch', 'Trouver une succursale'),
      content: element('div', { className: 'map' }, ...pins, card),
      action: list,
      back: () => device.callApp('NUV.ZqMap.exitFindBranch'),
      leavesBackKeyToApp: true,
    });
    // Only found places are looked through, so a uid that the text or filter rules out opens no
    // card.
    const chosen = found.find((place) => place.uid === uid);
    if (chosen) choose(chosen);
  };
  return { showDefaultRegion: () => show(), showSearchForTextAtCoordAndUserLocation: show, showPlace: show };
}
