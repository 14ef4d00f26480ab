/*
 * Drives moves through Navigation, its history and nested outlets, and checks what stands on the
 * page, which screens are built, kept, left and destroyed, and where the way back leads. Small
 * components write their lifecycle into shared lists, and a table of states ties names to them.
 * Before each test the lists are emptied, a root outlet is created and app.list is opened, so a
 * test begins with one history entry and an empty log. The tests then move with helpers that wait
 * for rendering, because onEnter is told only after a render, and compare page, log and history.
 */
import { Component, DestroyRef, ErrorHandler, inject, provideZonelessChangeDetection, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { StateService } from '@uirouter/core';
import { NavigationHistory, identity } from './history';
import { Navigation } from './navigation';
import { needs } from './needs';
import { NuvOutlet } from './nuvOutlet';
import { provideNavigation } from './provideNavigation';
import { resolved } from './resolved';
import { NuvState, ScreenLifecycle } from './state';

let log: string[];
/**
 * What reaches Angular's ErrorHandler. Superseded, aborted and ignored moves are filtered out
 * before it, so an empty list also shows that a dropped move ended quietly.
 */
let reported: unknown[];
/**
 * The _Texts resolve of app reads this when it runs, so a new value reaches the page only once
 * that resolve runs again, as at a reload.
 */
let texts: string;
let heard: string[];
let openSlow: () => void;
let slow: Promise<void>;
/**
 * Lives as long as the module, not the test, hence the reset before each one. It opens Flow's
 * inner outlet and is what Receipt needs.
 */
const isLoaded = signal(true);

/**
 * The constructor calls inject, so a subclass can only be created within an injection context.
 * "built" without a later "destroyed" means that the instance is still kept somewhere.
 */
class Logged implements ScreenLifecycle {
  constructor(private readonly name: string) {
    log.push(`${name} built`);
    inject(DestroyRef).onDestroy(() => log.push(`${name} destroyed`));
  }
  onEnter(): void {
    log.push(`${this.name} entered`);
  }
  onLeave(): void {
    log.push(`${this.name} left`);
  }
}

@Component({ selector: 'nuv-test-frame', template: '<main><nuv-outlet /></main>', imports: [NuvOutlet] })
class Frame extends Logged {
  constructor() {
    super('frame');
  }
}

@Component({ selector: 'nuv-test-list', template: 'list' })
class List extends Logged {
  constructor() {
    super('list');
  }
}

/**
 * Shows a resolved value, a parameter and the step inside it in one line of text: with id 8 and a
 * step the page reads "texts 8 step", without an id just "texts".
 */
@Component({ selector: 'nuv-test-detail', template: '{{ _Texts }} {{ id }} <nuv-outlet />', imports: [NuvOutlet] })
class Detail extends Logged {
  readonly _Texts = resolved<string>('_Texts');
  readonly id = resolved<string | undefined>('id');
  constructor() {
    super('detail');
  }
}

@Component({ selector: 'nuv-test-step', template: 'step' })
class Step extends Logged {
  constructor() {
    super('step');
  }
}

@Component({ selector: 'nuv-test-flow', template: '@if (isLoaded()) { <nuv-outlet /> }', imports: [NuvOutlet] })
class Flow extends Logged {
  readonly isLoaded = isLoaded;
  constructor() {
    super('flow');
  }
  /**
   * Called after each move for a screen that is on view, even if the screen itself was there
   * before. It therefore hears moves between its children, which onEnter would not tell.
   */
  onEnterWithin(state: string): void {
    heard.push(state);
  }
}

@Component({ selector: 'nuv-test-reader', template: '{{ read }}' })
class Reader implements ScreenLifecycle {
  /**
   * Read in a field initializer on purpose: the values must be there during construction. They
   * come from different levels: _Texts from app, rate and secret from the group, id from the
   * address of app.flow.
   */
  readonly read = ['_Texts', 'rate', 'id', 'secret'].map((name) => resolved<string>(name)).join(' ');
  onLeave(nextState: string): void {
    heard.push(`left for ${nextState}`);
  }
}

@Component({ selector: 'nuv-test-receipt', template: 'receipt' })
class Receipt extends Logged {
  constructor() {
    super('receipt');
    needs(isLoaded, 'app.fresh');
  }
}

@Component({ selector: 'nuv-test-asker', template: 'asker' })
class Asker {
  readonly $state = inject(StateService);
  readonly navigation = inject(Navigation);
  readonly history = inject(NavigationHistory);
}

@Component({ selector: 'nuv-test-root', template: '<nuv-outlet />', imports: [NuvOutlet] })
class Root {}

/**
 * app is the frame around all other states. The group has no component, so it adds values but no
 * screen. app.list, app.fresh and app.slow load the same List, so a "list" line in the log can
 * stem from any of them.
 */
const states: NuvState[] = [
  { name: 'app', url: '/app', abstract: true, loadComponent: async () => Frame, resolve: { _Texts: () => texts } },
  { name: 'app.list', url: '/list', loadComponent: async () => List },
  { name: 'app.fresh', url: '/fresh', cache: false, loadComponent: async () => List },
  { name: 'app.receipt', url: '/receipt', loadComponent: async () => Receipt },
  { name: 'app.asker', url: '/asker', loadComponent: async () => Asker },
  { name: 'app.asker_once', cache: false, loadComponent: async () => Asker },
  { name: 'app.detail', url: '/detail', params: { id: '' }, loadComponent: async () => Detail },
  { name: 'app.detail.step', loadComponent: async () => Step },
  { name: 'app.list.instead', inPlaceOfParent: true, loadComponent: async () => Step },
  { name: 'app.flow', url: '/flow?id', abstract: true, redirectTo: 'app.flow.step', loadComponent: async () => Flow },
  { name: 'app.flow.step', url: '/step', loadComponent: async () => Step },
  { name: 'app.flow.group', abstract: true, params: { secret: 'none' }, resolve: { rate: () => '5%' } },
  { name: 'app.flow.group.reader', url: '/reader', loadComponent: async () => Reader },
  { name: 'app.contact', url: '/contact/:id', afterSignOut: 'app.flow', loadComponent: async () => Detail },
  { name: 'app.tabs', tabs: true, cache: false, loadComponent: async () => Flow },
  { name: 'app.tabs.list', cache: false, loadComponent: async () => List },
  { name: 'app.tabs.detail', cache: false, params: { id: '' }, loadComponent: async () => Detail },
  { name: 'app.slow', url: '/slow', resolve: { _Texts: () => slow }, loadComponent: async () => List },
  {
    name: 'app.refused',
    resolve: { _Texts: () => Promise.reject(new Error('no texts')) },
    loadComponent: async () => List,
  },
];

describe('moving between screens', () => {
  let go: (state: string, params?: object) => Promise<void>;
  let settled: (move?: Promise<unknown>) => Promise<void>;
  let page: () => string;
  let navigation: Navigation;
  let history: NavigationHistory;

  // The resets come before the first move, since resolves and constructors already use these
  // variables.
  beforeEach(async () => {
    log = [];
    reported = [];
    heard = [];
    isLoaded.set(true);
    // A promise runs its executor at once, so openSlow is set before a test can call it. Until
    // then app.slow stays in preparation.
    slow = new Promise((open) => (openSlow = open));
    texts = 'texts';
    TestBed.configureTestingModule({
      providers: [
        provideZonelessChangeDetection(),
        provideNavigation(() => states),
        { provide: ErrorHandler, useValue: { handleError: (error: unknown) => reported.push(error) } },
      ],
    });
    const root = TestBed.createComponent(Root);
    navigation = TestBed.inject(Navigation);
    history = TestBed.inject(NavigationHistory);
    page = () => (root.nativeElement as HTMLElement).textContent.trim();
    // A dropped move rejects, which is no failure here, so the rejection is swallowed. Waiting for
    // stability afterwards lets the render callback run that calls onEnter; without it "entered"
    // lines could be missing.
    settled = async (move) => {
      await move?.catch(() => undefined);
      await root.whenStable();
    };
    go = (state, params) => settled(TestBed.inject(StateService).go(state, params));
    await go('app.list');
    // Drops the lines of the frame and the first list, so that tests see just what their own moves
    // cause.
    log = [];
  });

  const back = (steps?: number): Promise<void> => settled(navigation.goBack(steps));
  const built = (): string[] => log.filter((line) => line.endsWith('built'));

  // The list is left but not destroyed, as its history entry keeps it. Going back removes the
  // entry of the detail, and its screen with it.
  it('keeps the left screen and brings the same one back', async () => {
    await go('app.detail', { id: '7' });
    expect(page()).toBe('texts 7');
    await back();
    expect(page()).toBe('list');
    expect(log).toEqual([
      'list left',
      'detail built',
      'detail entered',
      'detail left',
      'detail destroyed',
      'list entered',
    ]);
  });

  it('brings a kept screen back as far scrolled as it was', async () => {
    // The element is fetched while on view and held, so the last check also relies on the very
    // same element coming back.
    const list = document.querySelector('nuv-test-list')!;
    list.scrollTop = 40;
    await go('app.detail');
    list.scrollTop = 0; // as browsers do with what leaves the page
    await back();
    expect(list.scrollTop).toBe(40);
  });

  it.each([
    ['is opened', async () => undefined, () => go('app.receipt')],
    ['is returned to', () => go('app.receipt').then(() => go('app.detail')), () => back()],
  ])('lets a screen give way, unentered, that %s without what it needs', async (_, before, open) => {
    await before();
    // The log was emptied after app.list was built, so a "list built" here could only come from
    // app.fresh: with the need met, the receipt has not given way.
    expect(log).not.toContain('list built');
    isLoaded.set(false);
    log = [];
    await open();
    // Giving way is a second move, started by the screen itself. The helper waits for the move it
    // was handed, so the outcome is polled for.
    await vi.waitFor(() => expect(navigation.currentState()).toBe('app.fresh'));
    expect(log).not.toContain('receipt entered');
    // The receipt leaves no entry of its own: the way back from app.fresh skips it in both cases.
    expect(history.back()?.name).toBe('app.list');
  });

  it.each<[string, (screen: Asker) => Promise<unknown>]>([
    ['go', ({ $state }) => $state.go('app.fresh')],
    ['goBack', ({ navigation }) => navigation.goBack()],
    ['goBackTo', ({ navigation }) => navigation.goBackTo('app.list')],
    ['openAnew', ({ navigation }) => navigation.openAnew('app.fresh')],
  ])('lets a screen call nobody back who has left it, and lead on once it is on view again: %s', async (_, move) => {
    // The innermost screen comes last in the list. It is looked up anew on each call, because
    // app.asker_once has a different instance after the return.
    const asker = () => navigation.shown().at(-1)?.component?.instance as Asker;
    // One state keeps its screen and the other does not, so both a kept and a destroyed caller are
    // tried.
    for (const state of ['app.asker', 'app.asker_once']) {
      await go(state);
      const left = asker();
      await go('app.detail');
      // A wish for a new history from a screen that has been left must not count either: the way
      // back still names that screen's state.
      left.history.nextIsRoot();
      await settled(move(left));
      expect([navigation.currentState(), history.back()?.name]).toEqual(['app.detail', state]);

      await back();
      await settled(move(asker()));
      expect(navigation.currentState()).not.toBe(state);
      await go('app.list');
    }
  });

  // Both "list" lines belong to app.fresh, whose screen went when it was left; app.list does not
  // appear here.
  it('builds a screen anew that is not to be kept', async () => {
    await go('app.fresh');
    await go('app.detail');
    log = [];
    await back();
    expect(log).toEqual(['detail left', 'detail destroyed', 'list built', 'list entered']);
  });

  it('takes a move to the entry before as going back', async () => {
    await go('app.detail', { id: '7' });
    await go('app.list');
    expect(history.back()).toBeUndefined();
    expect(navigation.direction()).toBe('back');
  });

  // Going to app.list counts as going back, which drops the detail with id 7. The one with id 8 is
  // left for app.fresh instead and is kept together with its step.
  it('brings a screen back with the step that stood in it', async () => {
    await go('app.detail.step', { id: '7' });
    await go('app.list');
    expect(page()).toBe('list');
    await go('app.detail.step', { id: '8' });
    await go('app.fresh');
    log = [];
    await back();
    expect(page()).toBe('texts 8 step');
    expect(log).toEqual(['list left', 'list destroyed', 'detail entered', 'step entered']);
  });

  // Without the wish this move would return to the kept list. With it, both old screens are
  // destroyed and the page shows a new list.
  it('starts a new history where asked, and lets go of what it kept', async () => {
    await go('app.detail');
    log = [];
    history.nextIsRoot();
    await go('app.list');
    expect(history.back()).toBeUndefined();
    expect(log).toContain('list destroyed');
    expect(log).toContain('detail destroyed');
    expect(page()).toBe('list');
  });

  // The router ignores a move to the same place, yet the wish is carried out there: app.detail
  // becomes the root. It is then used up, so app.fresh gets a way back.
  it('keeps no wish for a new history when the member is there already', async () => {
    await go('app.detail');
    history.nextIsRoot();
    await go('app.detail');
    expect(history.back()).toBeUndefined();
    await go('app.fresh');
    expect(history.back()?.name).toBe('app.detail');
  });

  // The same state with another parameter is an entry of its own: list, detail 1, detail 2, fresh
  // makes three steps back to the list.
  it('goes back several steps at once', async () => {
    await go('app.detail', { id: '1' });
    await go('app.detail', { id: '2' });
    await go('app.fresh');
    await back(3);
    expect(page()).toBe('list');
    expect(history.back()).toBeUndefined();
  });

  it('builds a forgotten screen anew on the way back', async () => {
    await go('app.detail');
    history.forgetScreen('app.list');
    log = [];
    await back();
    expect(log).toContain('list built');
  });

  // Kept screens are dropped before the move starts, so "list destroyed" comes first. No "frame"
  // line may appear, although the frame's resolve runs again and delivers the newer texts.
  it('reloads the screen on view within the frame that stands', async () => {
    await go('app.detail', { id: '7' });
    log = [];
    texts = 'newer texts';
    await settled(navigation.reload());
    expect(page()).toBe('newer texts 7');
    expect(log).toEqual(['list destroyed', 'detail left', 'detail destroyed', 'detail built', 'detail entered']);
    expect(history.back()?.name).toBe('app.list');
  });

  it('lets go of all kept screens at once, and keeps the one on view', async () => {
    await go('app.detail');
    log = [];
    history.forgetScreen();
    expect(log).toEqual(['list destroyed']);
    await back();
    expect(page()).toBe('list');
  });

  // The failed move also cancels the wish for a new history; otherwise app.fresh would become a
  // root and have nothing before it.
  it('leaves the screen in place when the next one cannot be prepared', async () => {
    const noScreenComes = vi.fn();
    navigation.noScreenComes.subscribe(noScreenComes);
    history.nextIsRoot();
    await go('app.refused');
    expect(page()).toBe('list');
    expect(history.current()?.name).toBe('app.list');
    expect(log).toEqual([]);
    expect(String(reported)).toContain('no texts');
    expect(noScreenComes).toHaveBeenCalledOnce();
    await go('app.fresh');
    expect(history.back()?.name).toBe('app.list');
  });

  it('drops every move and reload while the screen is held, also one under way, but not the renewal', async () => {
    const noScreenComes = vi.fn();
    navigation.noScreenComes.subscribe(noScreenComes);
    await go('app.detail');
    // Not awaited, so that the hold meets a move that has begun. Such a move is refused when it
    // finishes, later ones before they start.
    const underWay = go('app.fresh');
    const write = new AbortController();
    navigation.holdScreen(write.signal);
    log = [];
    await Promise.all([underWay, go('app.receipt'), back(), settled(navigation.reload())]);
    expect([page(), log, reported]).toEqual(['texts', [], []]);
    expect(noScreenComes).toHaveBeenCalled();

    // A renewal lifts the hold itself, which is why the screen is held a second time before the
    // abort is tried.
    await settled(navigation.renew());
    expect(log).toContain('detail built');
    navigation.holdScreen(write.signal);
    write.abort();
    await back();
    expect(page()).toBe('list');
  });

  it('stays when the address names the screen on view again before the other one stands', async () => {
    const turnTo = async (address: string): Promise<void> => {
      // Listens before the address changes, and waits for the event because the router learns of
      // the change through it.
      const heard = new Promise((resolve) => addEventListener('hashchange', resolve, { once: true }));
      location.hash = address;
      await heard;
    };
    await go('app.detail');
    navigation.start('/app/list');
    await turnTo('#/app/slow');
    await turnTo('#/app/detail');
    // The slow state could be shown from here on. The move to it must have been aborted when the
    // address returned to app.detail, or the list would replace the detail.
    openSlow();
    await settled(navigation.router.globals.transition?.promise);
    expect([page(), location.hash, reported]).toEqual(['texts', '#/app/detail', []]);
  });

  // A redirect replaces the page's address, but the history goes by the move first asked for;
  // otherwise app.list would be overwritten.
  it('keeps the screen before a redirect in the history', async () => {
    await go('app.flow');
    expect([history.back()?.name, history.current()?.name]).toEqual(['app.list', 'app.flow.step']);
  });

  it('shows a child in its parent’s place, and the parent again on the way back', async () => {
    await go('app.list.instead');
    expect(page()).toBe('step');
    await back();
    expect(page()).toBe('list');
    expect(log).toEqual(['list left', 'step built', 'step entered', 'step left', 'step destroyed', 'list entered']);
  });

  // These states are not cached, so it is the frame of the tabs that keeps them: four moves build
  // each tab once. Another id calls for a new detail, and leaving the frame destroys everything in
  // it.
  it('keeps tabs alive while their frame stands, unless one is opened with other parameters', async () => {
    for (const tab of ['list', 'detail', 'list', 'detail']) await go(`app.tabs.${tab}`);
    expect(built()).toEqual(['flow built', 'list built', 'detail built']);
    expect(log.filter((line) => line === 'detail entered')).toHaveLength(2);
    await go('app.tabs.list');
    await go('app.tabs.detail', { id: '7' });
    expect(page()).toBe('texts 7');

    log = [];
    await go('app.detail.step');
    expect(log).toEqual(expect.arrayContaining(['flow destroyed', 'list destroyed', 'detail destroyed']));
  });

  it('lets a screen read the values and parameters of all states above while it is constructed', async () => {
    await go('app.flow.group.reader', { id: '7' });
    expect(page()).toBe('texts 5% 7 none');
  });

  // A leaving screen is told during the move, the parent after the render, so "left for" precedes
  // the parent's line.
  it('tells a parent of every entry below it, and a screen for which state it is left', async () => {
    await go('app.flow.group.reader');
    await go('app.flow.step');
    await back();
    await go('app.list');
    expect(heard).toEqual([
      'app.flow.group.reader',
      'left for app.flow.step',
      'app.flow.step',
      'app.flow.group.reader',
      'left for app.list',
    ]);
  });

  // The move is over before the step has a component, since Flow's outlet is not rendered yet. Its
  // entry must be told later, once, when the outlet builds it.
  it('tells a screen of its entry when its outlet appears late', async () => {
    isLoaded.set(false);
    await go('app.flow');
    log = [];
    isLoaded.set(true);
    await settled();
    expect(log).toEqual(['step built', 'step entered']);
  });

  // The first return finds its entry and builds nothing. It also drops app.flow.step from the
  // history, so the second one takes the place of app.detail and still counts as backwards.
  it('returns to a named state as it was, or opens it in place of the current one', async () => {
    await go('app.detail', { id: '7' });
    await go('app.fresh');
    await go('app.flow');
    log = [];
    await settled(navigation.goBackTo('app.detail'));
    expect([page(), built(), history.back()?.name]).toEqual(['texts 7', [], 'app.list']);
    await settled(navigation.goBackTo('app.flow.step'));
    expect([page(), navigation.direction(), history.back()?.name]).toEqual(['step', 'back', 'app.list']);
  });

  // The first two calls have no effect: app.tabs is not in the history, and app.detail is not yet
  // the way back. Once it is, id 9 applies and app.fresh is skipped.
  it('makes an earlier state the way back, and opens it with changed parameters', async () => {
    await go('app.detail', { id: '7' });
    await go('app.fresh');
    await go('app.flow');
    history.makeBackTarget('app.tabs');
    history.changeBackParams('app.detail', { id: '8' });
    expect(history.back()?.name).toBe('app.fresh');
    history.makeBackTarget('app.detail');
    history.changeBackParams('app.detail', { id: '9' });
    await back();
    expect([page(), history.back()?.name]).toEqual(['texts 9', 'app.list']);
  });

  // openAnew reloads from the named state downwards, so Flow stands; reload starts at the top, and
  // just the frame is spared.
  it('builds the state on view anew within its parent, and both at a reload', async () => {
    await go('app.flow');
    log = [];
    await settled(navigation.openAnew('app.flow.step'));
    expect(built()).toEqual(['step built']);
    log = [];
    await settled(navigation.reload());
    expect(built()).toEqual(['flow built', 'step built']);
    expect(history.back()?.name).toBe('app.list');
  });

  it('leaves no second entry when the state on view is built anew with other parameters', async () => {
    await go('app.detail', { id: '7' });
    await settled(navigation.openAnew('app.detail', { id: '8' }));
    expect([page(), history.back()?.name]).toEqual(['texts 8', 'app.list']);
  });

  // From the start, the flow opens at its redirect target. The id stays because the address holds
  // it, secret goes because it does not, and nothing lies before the new root.
  it.each([
    [{ fromStart: false }, 'app.flow.group.reader id=7 secret=PAC', 'app.list'],
    [{ fromStart: true }, 'app.flow.step id=7', undefined],
  ])('renews the screens, which go at once: %o', async (how, place, before) => {
    await go('app.flow.group.reader', { id: '7', secret: 'PAC' });
    log = [];
    const renewing = navigation.renew(how);
    // The promise is not awaited yet: renew takes the screens away in its synchronous part, before
    // the move has prepared anything.
    expect(page()).toBe('');
    await settled(renewing);
    expect(built()).toContain('flow built');
    expect([identity(history.current()), history.back()?.name]).toEqual([place, before]);
  });

  // The id is part of this address, so keeping what the address holds would keep it too. The
  // state's afterSignOut therefore wins and opens app.flow without parameters.
  it("leaves a screen whose address is the member's own at sign-out", async () => {
    await go('app.contact', { id: 'anna@example.com' });
    await settled(navigation.renew({ fromStart: true }));
    expect([identity(history.current()), history.back(), location.hash]).toEqual([
      'app.flow.step',
      undefined,
      '#/app/flow/step',
    ]);
  });

  // The target is the move under way, not app.list, and it is not sent to the flow's first step.
  // The id survives through the address, while secret falls back to its default, "none".
  it('lets a move under way arrive when the screens are renewed, with only what its address holds', async () => {
    void go('app.flow.group.reader', { id: '7', secret: 'PAC' });
    await settled(navigation.renew({ fromStart: true }));
    expect(page()).toBe('texts 5% 7 none');
  });
});
