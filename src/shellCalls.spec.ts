/*
 * Makes the calls that the native shell makes on the page and checks the screens, the history and
 * what the fake shell hears. `beforeEach` loads the calls, builds an app with a rendered outlet
 * and hands its injector to `setRunningApp`, through which the calls find their services. `shown`
 * reads the history's current entry, while `navigation.shown()` gives the screens themselves. The
 * pages share one component, which loads through `answer` and notes its refreshes in `refreshed`.
 */
import { Component, Injector, inject } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { loadable } from '@common/loadable';
import { nuvEvents } from '@common/nuvEvents';
import { NuvLaunchAdaptor } from '@core/services/NuvLaunchAdaptor';
import { PaymentMarks } from '@core/services/tapFlow';
import { Webvjump } from '@core/services/webvjump';
import { NavigationHistory } from '@navigation/history';
import { Navigation } from '@navigation/navigation';
import { NuvOutlet } from '@navigation/nuvOutlet';
import { provideNavigation } from '@navigation/provideNavigation';
import { Screen } from '@navigation/screen';
import { NuvState } from '@navigation/state';
import { NUV } from '@nuv';
import { FakeHost } from '@testing/fakeHost';
import { FakeShell, settled } from '@testing/fakeShell';
import { loadLaunchCalls } from './NUV-Launch';
import { loadListeners } from './NUV-Listeners';
import { loadMapBridge } from './NUV-ZqMap';
import { setRunningApp } from './runningApp';

let refreshed: Screen[];
let answer: () => Promise<string>;

@Component({ selector: 'nuv-test-page', template: '' })
class Page {
  /**
   * The outlet provides each page with its own `Screen`, so `refreshed` tells which instance was
   * asked.
   */
  readonly screen = inject(Screen);
  readonly heard: string[] = [];
  /**
   * The arrow reads `answer` at each load, so a test can let a load fail and its repeat succeed on
   * the same page.
   */
  readonly loaded = loadable(() => answer(), {
    answered: (text) => this.heard.push(text),
  });
  refresh(): void {
    refreshed.push(this.screen);
  }
}

@Component({ selector: 'nuv-test-root', template: '<nuv-outlet />', imports: [NuvOutlet] })
class Root {}

/**
 * Each parameter has null as its default, so that `shown` can leave out what a move did not give.
 */
const page = (name: string, ...params: string[]): NuvState => ({
  name,
  loadComponent: () => Promise.resolve(Page),
  params: Object.fromEntries(params.map((param) => [param, null])),
});
const states = [
  { name: 'app', abstract: true },
  page('app.home'),
  page('app.findBranchAtm', 'lat', 'lon', 'filter', 'searchText', 'uid'),
  page('app.findBranchAtmDetail', 'uid', 'filter', 'searchText', 'loadedFromMap', 'lat', 'lon'),
];

describe("the shell's calls", () => {
  let host: FakeHost;
  let history: NavigationHistory;
  let navigation: Navigation;
  const launches = window as unknown as { NUVLaunch: NonNullable<typeof window.NUVLaunch> };

  beforeEach(async () => {
    refreshed = [];
    NUV.$eventService?.eventStack.splice(0);
    loadListeners();
    loadMapBridge();
    loadLaunchCalls();
    host = new FakeHost();
    TestBed.configureTestingModule({ providers: [host.provider, provideNavigation(() => states)] });
    TestBed.createComponent(Root);
    navigation = TestBed.inject(Navigation);
    history = TestBed.inject(NavigationHistory);
    setRunningApp(TestBed.inject(Injector));
    await go('app.home');
  });
  // Gives back the real clock, so that the next set-up does not run on a halted one.
  afterEach(() => vi.useRealTimers());

  async function go(state: string, params = {}) {
    await navigation.router.stateService.go(state, params);
    await settled();
  }
  // The router adds a parameter named `#`, and those not given are null. Both go, so `{ uid: '7',
  // lat: null, '#': null }` compares as `{ uid: '7' }`.
  const shown = () => ({
    name: history.current()?.name,
    params: Object.fromEntries(
      Object.entries(history.current()?.params ?? {}).filter(([key, value]) => key !== '#' && value !== null),
    ),
  });

  it('report a sign-in and a sign-out', () => {
    NUV.fireLoginEvent();
    expect(host.refreshed).toBe(1);
    NUV.fireLogoutEvent();
    expect(host.requests()).toEqual(['logout.add']);
  });

  it('open a section, and nothing where there is none', async () => {
    launches.NUVLaunch.runSection('app.findBranchAtm');
    await settled();
    launches.NUVLaunch.runSection('app.nowhere');
    await settled();
    expect(shown().name).toBe('app.findBranchAtm');
  });

  it('build the current screen anew, with what it was given', async () => {
    await go('app.findBranchAtmDetail', { uid: '7' });
    // Name and parameters outlast the reload, so only the screens can tell that it was built anew.
    // Home must still lie one step back, so the rebuild may add no entry.
    const before = navigation.shown();
    launches.NUVLaunch.reloadCurrentState();
    await settled();
    expect(shown()).toEqual({ name: 'app.findBranchAtmDetail', params: { uid: '7' } });
    expect(navigation.shown()).not.toEqual(before);
    expect(history.back()?.name).toBe('app.home');
  });

  it('repeat what the screen on view has failed to load, and nothing else', async () => {
    const heard = () => (navigation.shown().at(-1)!.component!.instance as Page).heard;
    const load = () => (navigation.shown().at(-1)!.component!.instance as Page).loaded.load();
    answer = () => Promise.reject(new Error('No network'));
    await load();
    await go('app.findBranchAtm');
    await load();
    answer = () => Promise.resolve('Branches');
    NUV.fireViewLoadedEvent('Anything');
    await settled();
    // The repeat has succeeded by now, so a second event must not load again: `Branches` is heard
    // once.
    NUV.fireViewLoadedEvent('Anything');
    await settled();
    expect(heard()).toEqual(['Branches']);
    await navigation.goBack();
    // Home had failed too, but was out of view when the events came, so it must have heard
    // nothing.
    expect(heard()).toEqual([]);
  });

  // A modal that exists but is hidden counts like none at all: the payment starts.
  it.each([
    [undefined, 1],
    [{ isShown: () => false }, 1],
    [{ isShown: () => true }, 0],
  ])('start a payment unless one is on view already', async (modal, times) => {
    const launch = vi.spyOn(TestBed.inject(NuvLaunchAdaptor), 'proceedToLaunchPayment').mockResolvedValue();
    TestBed.inject(PaymentMarks).$paymentModal = modal;
    launches.NUVLaunch.launchPayment();
    await settled();
    expect(launch).toHaveBeenCalledTimes(times);
  });

  describe('from the native map', () => {
    it('open the finder: its map where there is one, else its list', async () => {
      launches.NUVLaunch.startFindBranch();
      await settled();
      expect([shown().name, NUV.ZqMap.isMapShowing]).toEqual(['app.findBranchAtm', false]);
      const shell = new FakeShell().offers('zqmap');
      launches.NUVLaunch.startFindBranch();
      await settled();
      expect([shell.heard, NUV.ZqMap.isMapShowing]).toEqual([[['zqmap.showDefaultRegion']], true]);
    });

    // A string is the message of the expected error, an object the expected parameters. `'49.2x'`
    // is read as the number 49.2, while `'north'` gives none and takes the valid `lon` of -123
    // with it.
    it.each<[request: Record<string, unknown>, params: object | string]>([
      [
        { uid: '7', filter: 'atm', location: { lat: '49.2x', lon: -123 } },
        { uid: '7', filter: 'atm', loadedFromMap: true, lat: 49.2, lon: -123 },
      ],
      [
        { uid: '7', location: { lat: 'north', lon: -123 } },
        { uid: '7', loadedFromMap: true },
      ],
      [{ filter: 'atm' }, 'changeToPlace requires a uid parameter'],
    ])('show the place %j', async (request, outcome) => {
      // A refusal is returned as an `Error`, not thrown, and success is 0. This `answer` hides the
      // outer one that feeds the pages.
      const answer = NUV.ZqMap.changeToPlace(request);
      await settled();
      if (typeof outcome === 'string') expect([answer, shown().name]).toEqual([new Error(outcome), 'app.home']);
      else expect([answer, shown()]).toEqual([0, { name: 'app.findBranchAtmDetail', params: outcome }]);
      expect(NUV.ZqMap.loadedFromMap).toBe(true);
    });

    // `location` wins over the coordinates beside it: 1 and 2 arrive, not 3 and 4, which count
    // only without a `location`. The filter has to match by case, so `ATM` is refused.
    it.each<[request: Record<string, unknown>, params: object | string]>([
      [
        { location: { lat: 1, lon: 2 }, lat: 3, lon: 4, filter: 'all', searchText: '' },
        { lat: 1, lon: 2, filter: 'all' },
      ],
      [
        { lat: 3, lon: 4, uid: '7' },
        { lat: 3, lon: 4, uid: '7' },
      ],
      [{ lat: 3, lon: 4, filter: 'ATM' }, 'Unknown filter type: ATM'],
    ])('list the places of %j', async (request, outcome) => {
      const answer = NUV.ZqMap.changeToPlacesList(request);
      await settled();
      if (typeof outcome === 'string') expect([answer, shown().name]).toEqual([new Error(outcome), 'app.home']);
      else expect([answer, shown()]).toEqual([0, { name: 'app.findBranchAtm', params: outcome }]);
    });

    it.each(['changeToPlace', 'changeToPlacesList'] as const)('get an error back from %s without a request', (call) => {
      // `Reflect.apply` with an empty list leaves out the request that the type demands, and keeps
      // `NUV.ZqMap` as `this`.
      expect(Reflect.apply(NUV.ZqMap[call], NUV.ZqMap, [])).toBeInstanceOf(Error);
    });

    it('list other places in the same step of the history, and have the list on view look again', async () => {
      const shell = new FakeShell().offers('zqtransition');
      await go('app.findBranchAtm', { lat: 1, lon: 2 });
      vi.useFakeTimers();
      NUV.ZqMap.changeToPlacesList({ lat: 3, lon: 4 });
      await vi.advanceTimersByTimeAsync(500);
      // Home is still one step back, so the second search took the place of the first in the
      // history.
      expect([shown().params, history.back()?.name]).toEqual([{ lat: 3, lon: 4 }, 'app.home']);
      // The list is the one screen on view, so it must have been asked exactly once, and as the
      // instance that is shown now.
      expect(refreshed).toEqual(navigation.shown());
      expect(shell.operations()).toEqual(['zqtransition.webReady']);
    });

    it('take nothing over from the search before', async () => {
      // Each of these values differs from the next request or is missing there, so whatever was
      // carried over would show.
      await go('app.findBranchAtm', { lat: 1, lon: 2, filter: 'atm', searchText: 'Quay', uid: '7' });
      vi.useFakeTimers();
      NUV.ZqMap.changeToPlacesList({ lat: 3, lon: 4 });
      await vi.advanceTimersByTimeAsync(500);
      expect(shown().params).toEqual({ lat: 3, lon: 4 });
    });

    it('bring back the place that is shown already without touching it', async () => {
      const shell = new FakeShell().offers('zqtransition');
      NUV.ZqMap.changeToPlace({ uid: '6', location: { lat: 1, lon: 2 } });
      await settled();
      NUV.ZqMap.changeToPlace({ uid: '7' });
      await settled();
      const before = navigation.shown();
      NUV.ZqMap.setIsMapShowing(true);
      vi.useFakeTimers();
      // Asks for the `uid` that is on view already: the screens must stay and only the map give
      // way. The shell's list also covers the two moves before, so those may not have sent a
      // `webReady`.
      NUV.ZqMap.changeToPlace({ uid: '7' });
      await vi.advanceTimersByTimeAsync(200);
      expect([navigation.shown(), NUV.ZqMap.isMapShowing, shell.operations()]).toEqual([
        before,
        false,
        ['zqtransition.webReady'],
      ]);
    });

    it('leave the finder for home, with nothing before it', async () => {
      await go('app.findBranchAtm');
      NUV.ZqMap.setIsMapShowing(true);
      vi.useFakeTimers();
      expect(NUV.ZqMap.exitFindBranch()).toBeUndefined();
      // The move home is done while the map still counts as showing: at 499 ms the flag is set,
      // one millisecond later it is cleared.
      await vi.advanceTimersByTimeAsync(499);
      expect([shown().name, history.back(), NUV.ZqMap.isMapShowing]).toEqual(['app.home', undefined, true]);
      await vi.advanceTimersByTimeAsync(1);
      expect(NUV.ZqMap.isMapShowing).toBe(false);
    });

    it.each<[view: string, open: () => void, isMapShowing: boolean]>([
      ['a page of the host', () => TestBed.inject(Webvjump).changeToServer({}), false],
      ['the sign-in page', () => TestBed.inject(Webvjump).executeLogin({}), false],
      ['the map', () => NUV.ZqMap.startFindBranch(), true],
    ])('do not close %s, opened just after the finder was left', async (_, open, isMapShowing) => {
      const shell = new FakeShell().offers('zqmap').offers('zqtransition').offers('webvjump');
      TestBed.inject(Webvjump);
      await settled();
      NUV.ZqMap.setIsMapShowing(true);
      vi.useFakeTimers();
      NUV.ZqMap.exitFindBranch();
      // The map is closed 500 ms after the finder is left. `open` falls at 300 ms and the check at
      // 600, when a close that was not called off would have reached the shell.
      await vi.advanceTimersByTimeAsync(300);
      open();
      await vi.advanceTimersByTimeAsync(300);
      expect(shell.operations()).not.toContain('zqtransition.webReady');
      expect(NUV.ZqMap.isMapShowing).toBe(isMapShowing);
    });

    it('show on the map what was searched for, over home', async () => {
      const shell = new FakeShell().offers('zqmap');
      const search = { lat: 3, lon: 4 };
      NUV.ZqMap.changeToPlacesList(search);
      await settled();
      // Takes no argument: the search comes from the list request before, so the shell hears `lat`
      // 3 and `lon` 4 again, and the list gives way to home.
      NUV.ZqMap.showMapFromList();
      await settled();
      expect([shell.heard, shown().name]).toEqual([
        [['zqmap.showSearchForTextAtCoordAndUserLocation', search]],
        'app.home',
      ]);
    });

    it('tell where the device is, when that is known', () => {
      const heard: unknown[] = [];
      const listening = nuvEvents.on('FBA:locationUpdate').subscribe((place) => heard.push(place));
      // Tied to the first subscription, so that the one `unsubscribe` below ends both.
      listening.add(nuvEvents.on('FBA:locationEnabled').subscribe((status) => heard.push(status)));
      // Only the last of these four calls may be heard: the others carry no place, or one marked
      // as not available.
      NUV.ZqMap.enableLocation();
      NUV.ZqMap.broadcastLocation();
      NUV.ZqMap.broadcastLocation({ available: false, lat: 1, lon: 2 });
      NUV.ZqMap.broadcastLocation({ available: true, lat: 3, lon: 4 });
      listening.unsubscribe();
      expect(heard).toEqual([{ lat: 3, lon: 4 }]);
    });
  });
});
