/*
 * Runs the place and map services against a fake shell, with the database and the map offered per
 * test as plugins. List queries stay open until their callback is called, so a test that wants a
 * result starts the query, lets it settle, answers it and then awaits the outcome. Single places
 * and the credit union are answered at once. Tests that offer no plugin show what a plain browser
 * gets.
 */
import { TestBed } from '@angular/core/testing';
import { isPartial } from '@common/shape';
import { NUV } from '@nuv';
import { Callback } from '@platform/device/shell';
import { FakeShell, settled } from '@testing/fakeShell';
import { FakePlaces, OTHER_ATM, OWN_ATM, branchPlace } from '../testing/fakePlaces';
import { FindBranchAtmCreditUnionService } from './FindBranchAtmCreditUnionService';
import { FindBranchAtmMapService } from './FindBranchAtmMapService';
import { FindBranchAtmPlaceCacheService } from './FindBranchAtmPlaceCacheService';
import { FindBranchAtmPlaceService } from './FindBranchAtmPlaceService';

const location = { lat: 49, lon: -123 };

let shell: FakeShell;
let database: FakePlaces;

beforeEach(() => {
  shell = new FakeShell();
  database = new FakePlaces();
  // NUV outlives a test, so the map's state is put back before the next one.
  Object.assign(NUV, { ZqMap: { isMapShowing: false } });
});
afterEach(() => vi.useRealTimers());

const places = () => TestBed.inject(FindBranchAtmPlaceService);
const map = () => TestBed.inject(FindBranchAtmMapService);
const creditUnionIsLoaded = () =>
  expect.poll(() => TestBed.inject(FindBranchAtmCreditUnionService).isLoaded()).toBe(true);

describe('the places', () => {
  it.each([
    [{ name: 'Current Location', limit: 30, offset: 0, type: 'all' }, { limit: 30 }],
    [
      { name: 'Quay', offset: 30, type: 'atm' },
      { name: 'Quay', offset: 30, type: 'atm' },
    ],
  ])('with the options %j are asked for with %j', async (options, query) => {
    shell.offers('ZqDatabase', database.plugin);
    const found = places().getPlaces({ location, ...options });
    // The query reaches the plugin only after the wait for it, so asked is still empty before
    // this.
    await settled();
    // Strict equality also rejects a key that is present but undefined, so options left out must
    // be truly absent.
    expect(database.queries()).toStrictEqual([{ location, ...query }]);
    database.asked[0].ok(null);
    expect(await found).toEqual([]);
  });

  it('are listed without one that has no uid', async () => {
    shell.offers('ZqDatabase', database.plugin);
    const found = places().getPlaces({ location });
    await settled();
    database.asked[0].ok([branchPlace('b'), { ...branchPlace('c'), uid: null }]);
    expect((await found).map(({ uid }) => uid)).toEqual(['b']);
    expect(isPartial(await found)).toBe(true);
  });

  it('are none without a database', async () => {
    expect(await places().getPlaces({ location })).toEqual([]);
    expect((await places().getPlace('7')).getName()).toEqual({ text: '' });
  });

  it('fail when the database never answers', async () => {
    // The fake clock has to be in place before the query starts, or the wait would run in real
    // time.
    vi.useFakeTimers();
    shell.offers('ZqDatabase', database.plugin);
    const outcome = places()
      .getPlaces({ location })
      .catch(() => 'failed');
    await vi.advanceTimersByTimeAsync(20_000);
    expect(await outcome).toBe('failed');
  });

  it('take other names and icons once the credit union is known', async () => {
    database.atmNetworks = ['EXCH'];
    // OWN_ATM carries instId 5, the one getCreditUnion answers with, and OTHER_ATM carries 9.
    database.places = [
      branchPlace('b'),
      { uid: 'own', isAtm: 1, atm: OWN_ATM },
      { uid: 'other', isAtm: 1, atm: OTHER_ATM },
    ];
    shell.offers('ZqDatabase', database.plugin);
    const found = await Promise.all(['b', 'own', 'other'].map((uid) => places().getPlace(uid)));
    // A function, so that the same models are read twice: their names follow the credit union
    // service and are not fixed when the models are made.
    const shown = () => found.map((place) => [place.getName(), ...place.getNetworkIcons().map(({ href }) => href)]);

    const unknownAtm = [{ key: 'Results.HalvoATM.Name' }, 'img/halvo.svg'];
    expect(shown()).toEqual([[{ text: 'b' }], unknownAtm, unknownAtm]);
    await creditUnionIsLoaded();
    expect(shown()).toEqual([
      [{ text: 'b' }, 'img/exchange.svg'],
      [{ key: 'Results.InternalATM.Name' }],
      [{ key: 'Results.SurchargeFreeATM.Name' }],
    ]);
  });

  it('are held in pages of 75', async () => {
    const cache = TestBed.inject(FindBranchAtmPlaceCacheService);
    const place = await places().getPlace('');
    cache.setResults(Array.from({ length: 151 }, () => place));
    // 151 places make 75 + 75 + 1, so three pages, and page 2 holds the last one. A page of -1 or
    // NaN still gives a full page.
    expect([cache.getPageCount(), ...[-1, NaN, 2].map((page) => cache.getPage(page).length)]).toEqual([3, 75, 75, 1]);
  });
});

describe('the map', () => {
  // A latitude of 0 is treated like a missing location.
  it.each([[undefined], [{ lat: 0, lon: -123 }]])('shows its default region first when the location is %j', (given) => {
    shell.offers('zqmap');
    map().showSearchForTextAtCoord({ location: given, uid: '7' });
    const search = { searchText: '', filter: 'all', isUserLocation: false, uid: '7' };
    expect(shell.heard).toEqual([
      ['zqmap.showDefaultRegion', undefined],
      ['zqmap.showSearchForTextAtCoordAndUserLocation', search],
    ]);
    expect(NUV.ZqMap).toEqual({ isMapShowing: true, searchOptions: search });
  });

  it('answers with its error when it cannot tell the location', async () => {
    // Nothing rejects: the failure callback's text becomes the answer, so callers must check what
    // they got.
    shell.offers('zqmap', { getCurrentLocationOrDefault: (_: Callback, failed: Callback) => failed('No fix') });
    expect(await map().getCurrentLocationOrDefault()).toBe('No fix');
  });

  it('never counts as showing where there is none, and the location is a fixed one', async () => {
    // No plugin is offered here, so neither call may mark the map as showing.
    map().showSearchForTextAtCoord({ location });
    map().showPlace({ uid: '7' });
    expect(NUV.ZqMap).toEqual({ isMapShowing: false });
    expect(await map().getCurrentLocationOrDefault()).toEqual({ lat: 49.2759, lon: -123.0874 });
  });
});
