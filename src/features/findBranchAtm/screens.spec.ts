/*
 * Drives the list and the place screen through the page and the back action, against a fake shell
 * and a fake place database. A test opens a screen, and a search then stays open until answer()
 * replies, which lets replies come late, fail or arrive out of order. The tests judge by what the
 * page shows, which queries reached the database and which operations the shell heard. Shell,
 * database and app are shared variables, built anew before each test, while NUV and window are
 * globals that some tests change directly.
 */
import { TestBed } from '@angular/core/testing';
import { nuvEvents } from '@common/nuvEvents';
import { screenBackAction } from '@common/onBack';
import { Properties } from '@common/properties';
import { PropertiesLoaderService } from '@core/services/PropertiesLoaderService';
import { NUV } from '@nuv';
import { Callback } from '@platform/device/shell';
import { FakeHost } from '@testing/fakeHost';
import { FakeShell } from '@testing/fakeShell';
import { FeatureVisit, featureVisit } from '@testing/featureVisit';
import { findBranchAtmStates } from './nuv-FindBranchAtm';
import { FindBranchAtmCreditUnionService } from './services/FindBranchAtmCreditUnionService';
import { BRANCH, FakePlaces, OTHER_ATM, OWN_ATM, branchPlace } from './testing/fakePlaces';

const TEXTS = new Properties({
  'BranchAtmSearch.SearchField.HintText.LocationServiceOn': 'Position actuelle',
  'FBA.NotReachableNoAtmData.Message': 'No database',
  'Results.NoSearchLocationFound.Error.Heading': 'No results',
  'Results.InternalATM.Name': 'Our ATM',
  'Results.HalvoATM.Name': 'halvo ATM',
  'Results.OperatedBy.text': 'Operated by',
  'AtmDetails.services.DEP.Label': 'Accepts Deposits',
  'AtmDetails.hours.H24.Label': '24 Hour Access',
});
const HOME = { name: 'app.home', url: '/home' };
/**
 * HERE is where the list opens by default and DEVICE is what the shell reports, so the location in
 * a query tells which of the two the screen used.
 */
const HERE = { lat: 49, lon: -123 };
const DEVICE = { lat: 50, lon: -120 };
const LOCATE = '.line > .round';
const ATMS = '.segments :nth-child(2)';

let shell: FakeShell;
let database: FakePlaces;
let app: FeatureVisit;

beforeEach(async () => {
  database = new FakePlaces();
  shell = new FakeShell({ platform: 'Android' })
    .offers('webvjump')
    .offers('zqtransition')
    .offers('zqnavigation')
    .offers('ZqDatabase', database.plugin)
    .offers('zqmap', {
      showPlace: () => undefined,
      showSearchForTextAtCoordAndUserLocation: () => undefined,
      isCurrentLocationAvailable: (ok: Callback) => ok({ locationAvailable: true }),
      getCurrentLocationOrDefault: (ok: Callback) => ok(DEVICE),
    });
  const loader = { provide: PropertiesLoaderService, useValue: { getLatestProperties: () => Promise.resolve(TEXTS) } };
  app = await featureVisit([HOME, ...findBranchAtmStates], [new FakeHost().provider, loader]);
  NUV.ZqMap.exitFindBranch = vi.fn();
  // Until the credit union has loaded, getInstId() gives '-1' and its own ATMs would be named as
  // foreign ones. The loading runs through setTimeout, so it has to be polled for.
  await expect.poll(() => TestBed.inject(FindBranchAtmCreditUnionService).isLoaded()).toBe(true);
});
// The test of the back action fakes the clock. Left faked, it would hold up the setTimeout on
// which the next test's credit union waits.
afterEach(() => vi.useRealTimers());

const names = () => app.texts('.row b');
const shown = () => app.texts('.content').join();
/**
 * Gives the argument of each call to one operation, so an empty list means that it was not called.
 */
const heard = (wanted: string) => shell.heard.filter(([operation]) => operation === wanted).map(([, given]) => given);

/**
 * Replies to one recorded question, by default the latest; 0 is the first and 1 the second. Where
 * there is no such question, nothing is sent.
 */
async function answer(found: unknown, question = -1): Promise<void> {
  database.asked.at(question)?.ok(found);
  await app.rest();
}

/**
 * The places go into the database for a later reading by uid, and are also the answer to the open
 * search. As params is spread last, passing DEVICE moves the search away from HERE.
 */
async function openList(places: Record<string, unknown>[], params: object = {}): Promise<void> {
  database.places = places;
  await app.go('findBranchAtm', { ...HERE, ...params });
  await answer(places);
}

async function submit(value: string): Promise<void> {
  await app.type('input', value);
  app.find('form').dispatchEvent(new Event('submit'));
  await app.rest();
}

/**
 * The position is moved first and the scroll event then sent by hand; whether a page is asked for
 * is up to the screen.
 */
async function scrollDown(): Promise<void> {
  const area = app.find('.content');
  area.scrollTop += 1;
  area.dispatchEvent(new Event('scroll'));
  await app.rest();
}

async function back(): Promise<void> {
  screenBackAction()?.();
  await app.rest();
}

describe('the list', () => {
  // Even with a place found there is no distance to show, since measuredFrom() needs coordinates
  // at both ends.
  it('neither searches nor says anything without a location', async () => {
    await app.go('findBranchAtm');
    expect([database.asked, shown()]).toEqual([[], '']);
    await submit('Quay');
    await answer([branchPlace('a')]);
    expect(shown()).not.toContain('km');
  });

  // nameOf() withholds a text that only explains the location: 'Port Alder' came with the map's
  // coordinates, and 'Position actuelle' goes with the device's. So of the three queries just the
  // middle one has a name.
  it('looks for a name only when the member has typed one', async () => {
    await openList([branchPlace('a')], { searchText: 'Port Alder' });
    await submit('Quay');
    await app.tap(LOCATE);
    expect(database.queries()).toEqual([
      { location: HERE, limit: 30 },
      { location: HERE, limit: 30, name: 'Quay' },
      { location: DEVICE, limit: 30 },
    ]);
    expect(NUV.ZqMap.searchOptions).toMatchObject({ location: DEVICE, searchText: 'Position actuelle' });
  });

  // The word that came with the map's location becomes a name to look for, because the list no
  // longer searches around that location.
  it('looks for the name of the map’s town once the list has moved to the device', async () => {
    await openList([branchPlace('a')], { searchText: 'Northfield' });
    await app.tap(LOCATE);
    await answer([branchPlace('b')]);
    await submit('Northfield');
    expect(database.queries().at(-1)).toEqual({ location: DEVICE, limit: 30, name: 'Northfield' });
  });

  // The buttons are missing when the first, unfiltered search finds nothing. Under the ATM filter
  // they stay despite an empty answer, or the member could not get back to the other kinds.
  // Choosing the first segment drops the type but keeps the name 'Quay'.
  it('offers another filter where one finds nothing, and while it searches', async () => {
    const filters = () => app.texts('.segments button').length;
    await openList([]);
    expect(filters()).toBe(0);
    await submit('Quay');
    await answer([branchPlace('a')]);
    await app.tap(ATMS);
    expect(filters()).toBe(3);
    await answer([]);
    await app.tap('.segments :first-child');
    expect([filters(), database.queries().at(-1)]).toEqual([3, { location: HERE, limit: 30, name: 'Quay' }]);
  });

  // 'Qua' is typed but not submitted, so the query for the next page has no name. Its offset of 30
  // skips the 30 places that the first query could bring.
  it('goes on with the search that it shows, whatever was typed since', async () => {
    await openList([branchPlace('a')]);
    await app.type('input', 'Qua');
    await scrollDown();
    expect(database.queries().at(-1)).toEqual({ location: HERE, limit: 30, offset: 30 });
  });

  // asked[1] is the request for the page, after the first search at 0. On coming back that page
  // must count neither as read nor as still awaited, so the scroll asks for offset 30 again.
  it.each([
    ['was on its way', () => undefined],
    ['had failed', () => database.asked[1].failed('Locked')],
  ])('asks again for a page that %s when a place was opened', async (_, outcome) => {
    await openList([branchPlace('a')]);
    await scrollDown();
    outcome();
    await app.tap('.row');
    await back();
    await scrollDown();
    expect(database.queries().map(({ offset }) => offset)).toEqual([undefined, 30, 30]);
  });

  // The questions are 0 for the first search, 1 for its page, 2 for 'Quay' and 3 for the page of
  // that. Number 1 is still open when 3 goes out, so waiting for one search must not block the
  // other, and the late answer to 1 must not add a row.
  it('turns the pages of a new search while a page of the former one is still out', async () => {
    await openList([branchPlace('a')]);
    await scrollDown();
    await submit('Quay');
    await answer([branchPlace('b')]);
    await scrollDown();
    await answer([branchPlace('late')], 1);
    expect([names(), database.queries().at(-1)]).toMatchObject([['b'], { name: 'Quay', offset: 30 }]);
  });

  // The overtaken answer may neither fill the list nor end the transition, which ends once, with
  // the answer to the search that counts.
  it('drops the answer to a search that another has overtaken', async () => {
    await app.go('findBranchAtm', HERE);
    await submit('Quay');
    await answer([branchPlace('old')], 0);
    expect([names(), heard('webvjump.transitionEnd')]).toEqual([[], []]);
    await answer([branchPlace('new')]);
    expect([names(), heard('webvjump.transitionEnd')]).toEqual([['new'], [{ source: 'webloader' }]]);
  });

  it('takes the overlay with it when it is left while searching', async () => {
    await app.go('findBranchAtm', HERE);
    await app.go('home');
    expect(shell.operations().at(-1)).toBe('webvjump.transitionEnd');
  });

  // An answer that is no list counts as a failure too. The empty answer to 'Mill' would by itself
  // read 'No results', but a failure once seen keeps its message.
  it('tells nothing found from a database that fails, and does not forget the failure', async () => {
    await openList([]);
    expect(shown()).toBe('No results');
    await submit('Quay');
    await answer('nonsense');
    expect(shown()).toBe('No database');
    await submit('Mill');
    await answer([]);
    expect(shown()).toBe('No database');
  });

  // Without a filter, a place with both is named and marked as a branch. It lies 0.02284° north of
  // HERE, and 0.02284 × 111.19 km is 2.54 km, shown as 2.5km. 'bare' has no branch entry, so its
  // name comes from the place itself.
  it('names each kind of place, and the operator of another institution’s ATM', async () => {
    const places = [
      branchPlace('Both', { isAtm: true, atm: OWN_ATM, lat: 49.02284 }),
      branchPlace('own', { isBranch: false, isAtm: true, atm: OWN_ATM }),
      branchPlace('other', { isBranch: false, isAtm: true, atm: OTHER_ATM }),
      branchPlace('bare', { name: 'Bare', branches: undefined }),
    ];
    const icons = () => [...app.page.querySelectorAll<HTMLImageElement>('.kind')].map(({ alt }) => alt);
    await openList(places);
    expect(names()).toEqual(['Both', 'Our ATM', 'halvo ATM', 'Bare']);
    expect(icons()).toEqual(['[Branch]', '[ATM]', '[ATM]', '[Branch]']);
    expect(shown().match(/Operated by \w+/g)).toEqual(['Operated by Tidewater']);
    expect(shown()).toContain('1 Quay Street, Port Alder, BC, V6A 1B2 (2.5km)');

    // Under the ATM filter the same place bears the ATM mark. The second tap on the filter already
    // chosen sends no query, hence just two types.
    await app.tap(ATMS);
    await answer(places.slice(0, 1));
    await app.tap(ATMS);
    expect([icons(), database.queries().map(({ type }) => type)]).toEqual([['[ATM]'], [undefined, 'atm']]);
  });

  it('offers the current location only while the device tells it', async () => {
    const isOff = () => app.find<HTMLButtonElement>(LOCATE).disabled;
    await app.go('findBranchAtm');
    expect(isOff()).toBe(false);
    nuvEvents.broadcast('FBA:locationEnabled', { enabled: false });
    await app.rest();
    expect(isOff()).toBe(true);
    // On resume the device is asked again, and the fake shell says yes. The reply comes through
    // promises, so the button is polled.
    document.dispatchEvent(new Event('resume'));
    await expect.poll(isOff).toBe(false);
  });

  // This shell holds its replies back in asked, so that the broadcast comes before them. The
  // length of 1 shows that a question really was open when the late false arrived.
  it('believes what the device tells rather than a late answer from before', async () => {
    const asked: Callback[] = [];
    shell.offers('zqmap', {
      isCurrentLocationAvailable: (ok: Callback) => asked.push(ok),
      getCurrentLocationOrDefault: (ok: Callback) => ok(DEVICE),
    });
    await app.go('findBranchAtm');
    nuvEvents.broadcast('FBA:locationEnabled', { enabled: true });
    asked.forEach((ok) => ok({ locationAvailable: false }));
    await app.rest();
    expect([asked.length, app.find<HTMLButtonElement>(LOCATE).disabled]).toEqual([1, false]);
  });

  // A text search moves the map to its first result, 'far', rather than to HERE. With the text
  // emptied and the filter changed the map opens at HERE again, and after a tap on the locate
  // button at DEVICE.
  it('shows the map where the last search has led', async () => {
    await openList([branchPlace('a')]);
    await submit('Cedar');
    await answer([branchPlace('far', { lat: 51, lon: -121 })]);
    await app.tap('.footer button');
    await app.type('input', '');
    await app.tap(ATMS);
    await answer([branchPlace('here')]);
    await app.tap('.footer button');
    await app.tap(LOCATE);
    await answer([branchPlace('near')]);
    await app.tap('.footer button');
    expect(heard('zqmap.showSearchForTextAtCoordAndUserLocation')).toMatchObject([
      { searchText: 'Cedar', location: { lat: 51, lon: -121 }, uid: 'far' },
      { searchText: '', location: HERE, uid: 'here' },
      { location: DEVICE, uid: 'near' },
    ]);
  });

  it('goes back to the map once within two seconds, and from the map out of the finder', async () => {
    await openList([branchPlace('a')]);
    // The clock is faked only once the list is open. The back action then runs at 0, 1999 and 2000
    // ms: the first shows the map, the second is ignored and the third leaves the finder.
    vi.useFakeTimers();
    screenBackAction()?.();
    vi.advanceTimersByTime(1999);
    screenBackAction()?.();
    expect(NUV.ZqMap.exitFindBranch).not.toHaveBeenCalled();
    vi.advanceTimersByTime(1);
    screenBackAction()?.();
    expect(heard('zqmap.showSearchForTextAtCoordAndUserLocation')).toHaveLength(1);
    expect(NUV.ZqMap.exitFindBranch).toHaveBeenCalledOnce();
  });

  // Going back from a place resumes the list, as the paging test above relies on. The ways of
  // leaving given here must drop that kept search, or 'old' would reappear.
  it.each([
    ['for another screen', () => app.go('home')],
    ['for the map', () => app.tap('.footer .second')],
    ['for a list that the map opens', () => (NUV.ZqMap.loadedFromMap = true)],
  ])('does not come back with an old search after a place was left %s', async (_, leave) => {
    await openList([branchPlace('old')]);
    await app.tap('.row');
    await leave();
    await openList([branchPlace('new')], DEVICE);
    expect(names()).toEqual(['new']);
  });

  // The click is not awaited, so the move home starts while the one to the place may still be
  // under way. The search must not be kept in this case either.
  it('does not come back with an old search after another move has overtaken a tap on a row', async () => {
    await openList([branchPlace('old')]);
    app.find('.row').click();
    await app.go('home');
    await openList([branchPlace('new')], DEVICE);
    expect(names()).toEqual(['new']);
  });
});

describe('a place', () => {
  // The last operation depends on both platform and origin: of these rows, only Android without
  // the map behind it ends with webvjump.transitionEnd.
  it.each([
    ['iOS', false, 'zqtransition.webReady'],
    ['Android', true, 'zqtransition.webReady'],
    ['Android', false, 'webvjump.transitionEnd'],
  ])('that cannot be read still comes forward on %s (from the map: %s)', async (platform, loadedFromMap, last) => {
    NUV.Device.platform = platform;
    // isMapShowing starts as true, so the false expected below has to come from opening the
    // screen.
    Object.assign(NUV.ZqMap, { loadedFromMap, isMapShowing: true });
    await app.go('findBranchAtmDetail', { uid: 'gone' });
    await expect.poll(() => shell.operations().at(-1)).toBe(last);
    expect([NUV.ZqMap.isMapShowing, app.texts('.footer :enabled')]).toEqual([false, []]);
    expect(shown()).toContain('could not be loaded');
  });

  it.each([
    [
      { isAtm: true, atm: OTHER_ATM, branches: [{ ...BRANCH, phones: [{ num: '555-0100' }, { num: '555-0101' }] }] },
      { name: 'Harbour', phone: '555-0100' },
    ],
    [{ isBranch: false, isAtm: true, atm: OWN_ATM }, { name: 'Our ATM' }],
  ])('is shown and found under one name: %#', async (place, destination) => {
    database.places = [branchPlace('7', place)];
    await app.go('findBranchAtmDetail', { uid: '7' });
    await app.tap('.footer :last-child.main');
    expect(app.texts('.stack > header')).toEqual([destination.name]);
    // toStrictEqual also rejects a phone key that holds undefined, so for the ATM the key must be
    // left out altogether. Of the branch's two phones the first is used.
    expect(heard('zqnavigation.openDirectionsToCoords')).toStrictEqual([{ location: HERE, ...destination }]);
  });

  // A branch without an address borrows that of the place. The ATM counts as the credit union's
  // own though its instId is the number 5 here: isCUATM() compares with ===, so both ids must have
  // been brought to one type.
  it.each([
    ['neither a branch nor an ATM', { name: 'Harbour', branches: [] }, 'Harbour'],
    ['a branch without an address', { branches: [{ name: 'Harbour', address: null }] }, 'Harbour'],
    ['an ATM in place of its branch', { branches: [], isAtm: true, atm: { instId: 5 } }, 'Our ATM'],
  ])('with %s has its name and address', async (_, place, name) => {
    database.places = [branchPlace('7', place)];
    await app.go('findBranchAtmDetail', { uid: '7' });
    expect(app.texts('.stack > header')).toEqual([name]);
    expect(app.texts('li')).toEqual(['1 Quay Street', 'Port Alder, BC V6A 1B2']);
  });

  it('that the map opened leads back to the map, though its plugin came after the place', async () => {
    const { zqmap } = window;
    // The map is away while the place opens and returns before the back action, so a check made
    // only on opening would miss it.
    delete window.zqmap;
    database.places = [branchPlace('7')];
    await app.go('findBranchAtmDetail', { uid: '7', loadedFromMap: true });
    window.zqmap = zqmap;
    await back();
    expect(heard('zqmap.showPlace')).toMatchObject([{ uid: '7' }]);
  });

  // Each damaged field is passed over by itself, such as the null phone or the services that are
  // no list. Wednesday, whose hours are a word, gets no row at all, since a row without times
  // would pass for a closed day.
  it('shows what can be read of a branch, and calls no day closed whose hours cannot', async () => {
    const days = [
      { dayOfWeek: 'TUE', label: 'Tuesday', hours: [{ o: '09:30', c: '17:00' }] },
      { dayOfWeek: 3, label: 'Wednesday', hours: 'ask' },
    ];
    const branch = { ...BRANCH, phones: [null, { num: '555-0100' }], hours: [{ days }], services: {} };
    database.places = [branchPlace('7', { address: 'unknown', branches: [branch] })];
    await app.go('findBranchAtmDetail', { uid: '7' });
    expect(app.texts('.phone, dt, dd')).toEqual(['555-0100', 'Tuesday', '9:30AM - 5:00PM']);
  });

  it('is none where the database answers with an empty record', async () => {
    // The plugin reports success here, so the failure has to be found in the record itself.
    shell.offers('ZqDatabase', { getPlace: (_: object, ok: Callback) => ok({}) });
    await app.go('findBranchAtmDetail', { uid: '7' });
    expect(shown()).toContain('could not be loaded');
  });

  // DEP has a text in TEXTS and NEW has none, so NEW is dropped. The hours code H24 becomes the
  // key of a text as well, and comes after the services.
  it('lists those services of an ATM that the credit union has words for', async () => {
    database.places = [{ uid: '7', isAtm: true, atm: { ...OTHER_ATM, flags: ['DEP', 'NEW'], hours: 'H24' } }];
    await app.go('findBranchAtmDetail', { uid: '7' });
    expect(shown()).toContain('Operated by Tidewater');
    expect(app.texts('li')).toEqual(['1 Quay Street', 'Port Alder, BC V6A 1B2', 'Accepts Deposits', '24 Hour Access']);
  });
});
