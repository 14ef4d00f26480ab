/*
 * Checks the finder's rules as plain functions, without a running screen. Tables of inputs and
 * results cover distances, network icons, times and search parameters; single cases cover the
 * order of days and the merging of pages.
 */
import { getLatLonDistanceInKm } from '../services/FindBranchAtmUtilService';
import { networkIcons } from './networkIcons';
import { formatTime, weekOf } from './openingHours';
import { searchDataOf } from './searchData';
import { withPage } from './withPage';

// A degree of latitude is 111.19 km at 0° as at 45°, while a degree of longitude shrinks with the
// cosine of the latitude, to about 78.6 km at 45°. An unknown end gives 0.
it.each([
  [{ lat: 0, lon: 0 }, { lat: 0, lon: 1 }, 111.19],
  [{ lat: 45, lon: -75 }, { lat: 45, lon: -74 }, 78.63],
  [{ lat: 45, lon: -75 }, { lat: 46, lon: -75 }, 111.19],
  [{ lat: 45, lon: -75 }, undefined, 0],
])('from %j to %j it is %d km', (from, to, km) => {
  expect(getLatLonDistanceInKm(from, to)).toBeCloseTo(km, 2);
});

// The marks follow the place's order, not the credit union's. NEW is shared in the last row but
// has no image, so halvo stands alone.
it.each([
  ['EXCH ACCU', 'ACCU EXCH', 'exchange acculink halvo'],
  ['EXCH ACCU', 'ACCU', 'acculink halvo'],
  ['ACCU EXCH', 'EXCH', 'exchange'],
  ['ACCU', '', 'halvo'],
  ['NEW', 'NEW ACCU', 'halvo'],
])('a place on %j shows to a credit union on %j: %s', (ofPlace, ofCreditUnion, marks) => {
  const icons = networkIcons(ofPlace.split(' '), ofCreditUnion.split(' '));
  expect(icons.map(({ href }) => href)).toEqual(marks.split(' ').map((mark) => `img/${mark}.svg`));
});

it.each([
  ['09:30', '9:30AM'],
  ['17:00:00', '5:00PM'],
  ['00:15', '12:15AM'],
  ['noon', 'noon'],
])('the time %s reads %s', (time, shown) => {
  expect(formatTime(time)).toBe(shown);
});

it('puts the days of a week in their order', () => {
  const days = [
    { dayOfWeek: 7, label: 'Sunday', hours: [] },
    { dayOfWeek: 1, label: 'Monday', hours: [{ o: '09:30', c: '12:00' }] },
  ];
  expect(weekOf(days)).toEqual([
    { label: 'Monday', intervals: ['9:30AM - 12:00PM'] },
    { label: 'Sunday', intervals: [] },
  ]);
});

// The uids 1 and '1' count as one place, since withPage compares them as text.
it('lists a place that comes again only at its later position', () => {
  expect(withPage<{ uid: string | number }>([{ uid: 1 }, { uid: 2 }], [{ uid: 3 }, { uid: '1' }])).toEqual([
    { uid: 2 },
    { uid: 3 },
    { uid: '1' },
  ]);
});

// One unreadable coordinate discards both, and 'ATM' in capitals is no known filter.
it.each([
  [{ lat: '49.5', lon: '-123', filter: 'atm' }, { lat: 49.5, lon: -123 }, 'atm'],
  [{ lat: '49.5', lon: 'west', filter: 'ATM' }, {}, 'all'],
  [{}, {}, 'all'],
])('the parameters %j search around %j for %s', (parameters, location, filter) => {
  const search = searchDataOf(parameters);
  expect([search.location, search.filter]).toEqual([location, filter]);
});
