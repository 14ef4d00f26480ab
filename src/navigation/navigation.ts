import {
  DestroyRef,
  EnvironmentInjector,
  ErrorHandler,
  Injectable,
  afterNextRender,
  inject,
  signal,
} from '@angular/core';
import {
  RawParams,
  Rejection,
  RejectType,
  StateDeclaration,
  Transition,
  TransitionOptions,
  UIRouter,
  hashLocationPlugin,
  servicesPlugin,
} from '@uirouter/core';
import { Subject } from 'rxjs';
import { moveFocus } from './focus';
import { NavigationHistory, Place, identity } from './history';
import { MoveOptions, PREPARED, Preparation, optionsOf, screensAfter, targetOf } from './preparation';
import { registerLater } from './registerLater';
import { Screen } from './screen';
import { NuvState } from './state';

/** The first screen's own requests come before the code of other screens. */
const FIRST_SCREEN_LOADS_MS = 2000;
const EXPECTED_ENDS: unknown[] = [RejectType.SUPERSEDED, RejectType.ABORTED, RejectType.IGNORED];

export type Direction = 'forward' | 'back' | 'none';

/** Moves between the app's states and tells the outlets which screens to show. */
@Injectable({ providedIn: 'root' })
export class Navigation {
  private readonly history = inject(NavigationHistory);
  private readonly preparation = inject(Preparation);
  private readonly injector = inject(EnvironmentInjector);
  private readonly errors = inject(ErrorHandler);
  private readonly states = new Map<string, NuvState>();
  private fallbackUrl?: string;
  private registerRest?: () => void;
  private still = false;
  /** False before the first screen, and while the screens are renewed. */
  private hasScreen = false;
  private held?: AbortSignal;
  /** How often the member has gone to another place. */
  private departures = 0;
  private latestMove?: Transition;
  private droppedMove?: Transition;

  readonly router = this.createRouter();
  /** The screens on view, outermost first. */
  readonly shown = signal<readonly Screen[]>([]);
  readonly direction = signal<Direction>('none');
  /** The names of the current state and of the one before it. */
  readonly currentState = signal('');
  readonly previousState = signal('');
  /** A screen was asked for and none comes: it cannot be opened, or is on view already. */
  readonly noScreenComes = new Subject<void>();

  /** With the name of the usual first screen, the router learns the states that do not lead to it only when it needs them. */
  register(states: readonly NuvState[], first?: string): void {
    const later: StateDeclaration[] = [];
    for (const state of states) {
      this.states.set(state.name, state);
      const isNeeded = !first || `${first}.`.startsWith(`${state.name}.`);
      if (isNeeded) this.router.stateRegistry.register(this.toDeclaration(state));
      else later.push(this.toDeclaration(state));
    }
    if (later.length) this.registerRest = registerLater(this.router, later);
  }

  /** Opens the place that the page's address names, or else the given one. */
  start(fallbackUrl: string): void {
    const { urlService } = this.router;
    this.fallbackUrl = fallbackUrl;
    // Links in texts may lack the first slash: "#app/alerts".
    urlService.rules.when(/^[^/]/, () => `/${urlService.url()}`);
    urlService.rules.otherwise(fallbackUrl);
    const knowAddress = (): void => {
      if (!['', fallbackUrl].includes(urlService.url())) this.registerRest?.();
    };
    knowAddress();
    urlService.onChange(knowAddress);
    urlService.onChange(() => this.dropWithdrawnMove());
    urlService.listen();
    urlService.sync();
  }

  /** The shell has come back to the app. */
  showAgain(): void {
    this.shown().forEach((screen) => screen.shownAgain.next());
  }

  /** Whether the next screen is being prepared. */
  isMoving(): boolean {
    return !!this.router.globals.transition;
  }

  /**
   * Whoever has gone on before an answer comes is not called back by it. Take the test before the wait, ask it after:
   *
   *     const hasStayed = this.navigation.stayTest();
   *     const answer = await request;
   *     if (hasStayed()) this.$state.go('app.home');
   */
  stayTest(): () => boolean {
    const before = this.departures;
    return () => this.departures === before;
  }

  /** Until then the screen on view stays as it is: every move is dropped, also one under way and a reload, except `renew`. */
  holdScreen(until: AbortSignal): void {
    this.held = until;
    this.droppedMove = this.latestMove;
  }

  /** Goes back in the history; with nothing to go back to, the screen stays. */
  async goBack(steps = 1): Promise<void> {
    const target = this.history.stepsBack(steps);
    if (!target || target === this.history.current()) return;
    await this.move(target, { custom: { stepsBack: this.history.stepsFrom(target) } satisfies MoveOptions });
  }

  /** Goes back to where the member last saw that state. If the history does not hold it, it takes the current entry's place. */
  async goBackTo(stateName: string): Promise<void> {
    const target = this.history.earlier(stateName);
    if (target) return this.goBack(this.history.stepsFrom(target));
    const custom: MoveOptions = { backwards: true };
    await this.move({ name: stateName, params: {} }, { location: 'replace', custom });
  }

  /** Opens a state. Where it is on view already, its screen is built anew; those around it stay. */
  async openAnew(stateName: string, params: RawParams = {}): Promise<void> {
    const isOnView = this.router.stateService.includes(stateName);
    const location = this.currentState() === stateName ? 'replace' : true;
    await this.move({ name: stateName, params }, { reload: isOnView && stateName, location });
  }

  /** Runs all resolves of the current state again, and builds every screen within the frame anew. */
  async reload(): Promise<void> {
    const current = this.history.current();
    if (!current) return;
    if (!this.isHeld()) this.history.forgetScreen();
    await this.move(current, { reload: true });
  }

  /**
   * Takes every screen within the frame away at once, then builds the current place, or the one under way, anew.
   * `fromStart` leaves nothing of the visit: a flow opens at its first step, with only what the address holds.
   */
  async renew({ fromStart = false } = {}): Promise<void> {
    const current = this.history.current();
    if (!current) return;
    this.held = undefined;
    const [frame, ...within] = this.shown();
    const underWay = this.router.globals.transition;
    const feature = current.name.split('.', 2).join('.');
    const start = fromStart && this.states.get(feature)?.redirectTo;
    const target = underWay ? targetOf(underWay) : { ...current, name: start || current.name };

    within.forEach((screen) => screen.leave(target.name));
    this.shown.set([frame]);
    this.hasScreen = false;
    this.history.forgetScreen();
    if (fromStart) this.history.nextIsRoot();
    const location = !underWay || replacesEntry(underWay) ? 'replace' : true;
    await this.move(fromStart ? this.withoutMember(target) : target, { reload: feature, location });
  }

  /** Builds every screen within the frame anew at once, with the values that it has: so nothing is missing in between. None hears `onEnter`. */
  rebuild(): void {
    const current = this.history.current();
    if (!current) return;
    const [frame, ...within] = this.shown();
    const next = [frame, ...within.map((screen) => screen.anew())];
    this.direction.set('none');
    this.shown.set(next);
    // Each former screen stays on the page until its outlet puts the new one in its place.
    this.history.record({ ...current, screens: next }, { replace: true });
    within.forEach((screen) => screen.leave(current.name));
    afterNextRender(() => within.forEach((screen) => screen.drop()), { injector: this.injector });
  }

  /** The next screen appears without an animation. */
  nextWithoutAnimation(): void {
    this.still = true;
  }

  /** Settles once the first screen stands. */
  async firstScreen(): Promise<void> {
    if (!this.currentState())
      await new Promise((stands) => this.router.transitionService.onSuccess({}, stands, { invokeLimit: 1 }));
  }

  /** Once the first screen stands, brings in the code of all others while the page has nothing else to do: so none keeps the member waiting. */
  async fetchAhead(): Promise<void> {
    await this.firstScreen();
    await new Promise((later) => setTimeout(later, FIRST_SCREEN_LOADS_MS));
    await idle();
    this.registerRest?.();
    for (const state of this.states.values()) {
      if (!state.loadComponent || state.isUsable?.() === false) continue;
      await idle();
      // What cannot be had now is asked for again when its screen opens.
      await this.preparation.componentOf(state).catch(() => undefined);
    }
  }

  private createRouter(): UIRouter {
    const router = new UIRouter();
    // It would go on following the page's address.
    inject(DestroyRef).onDestroy(() => router.dispose());
    router.plugin(servicesPlugin);
    router.plugin(hashLocationPlugin);
    router.stateService.defaultErrorHandler((error: unknown) => {
      if (!(error instanceof Rejection && EXPECTED_ENDS.includes(error.type))) this.errors.handleError(error);
    });
    router.transitionService.onBefore({}, (transition) => {
      if (this.isHeld()) return false;
      this.latestMove = transition;
      return true;
    });
    router.transitionService.onFinish({}, (transition) => transition !== this.droppedMove);
    router.transitionService.onSuccess({}, (transition) => this.show(transition));
    router.transitionService.onError({}, (transition) => this.stay(transition));
    return router;
  }

  /** The router takes no notice when the address returns to the screen on view while the one that it named before is prepared. */
  private dropWithdrawnMove(): void {
    const { globals, stateService, urlService } = this.router;
    const underWay = globals.transition;
    if (underWay?.originalTransition().options().source !== 'url') return;
    if (stateService.href(globals.current, globals.params) === `#${urlService.url()}`) underWay.abort();
  }

  private isHeld(): boolean {
    return this.held?.aborted === false;
  }

  private toDeclaration(state: NuvState): StateDeclaration {
    const resolveFn = (transition: Transition) => this.preparation.prepare(state, transition);
    return {
      name: state.name,
      url: state.url,
      // The router would refuse an abstract state before it follows the redirect.
      abstract: state.abstract && !state.redirectTo,
      params: state.params,
      redirectTo: state.redirectTo,
      resolvePolicy: { when: 'EAGER' },
      resolve: [{ token: PREPARED, deps: ['$transition$'], resolveFn }],
    };
  }

  private async move({ name, params }: Place, options: TransitionOptions): Promise<void> {
    // The router's error handler has reported a failure already.
    await this.router.stateService.go(name, params, { inherit: false, ...options }).catch(() => undefined);
  }

  /** Only what the address holds, and not even that where it is the member's. */
  private withoutMember({ name, params }: Place): Place {
    const instead = this.states.get(name)?.afterSignOut;
    if (instead) return { name: instead, params: {} };
    const address = this.router.stateRegistry.get(name).$$state?.().navigable?.url;
    const given = Object.entries(params).filter(([key]) => address?.parameter(key, { inherit: true }));
    return { name, params: Object.fromEntries(given) };
  }

  private show(transition: Transition): void {
    const target = targetOf(transition);
    // A place that is built anew with a sign-in or sign-out has not been left, wherever that leads.
    if (!transition.options().reload && identity(target) !== identity(this.history.current())) this.departures++;
    const valuesOf = screensAfter(transition);
    const next = [...valuesOf.keys()];
    const returnedTo = this.preparation.returnedTo(transition);
    const left = this.shown().filter((screen) => !next.includes(screen));
    const entered = next.find((screen) => !this.shown().includes(screen));
    left.forEach((screen) => screen.leave(target.name));

    valuesOf.forEach((values, screen) => (screen.values = values));
    next.forEach((screen, depth) => {
      screen.isShown.set(true);
      if (next[depth - 1]?.state.tabs) next[depth - 1].keepAsTab(screen);
    });
    if (transition.options().reload) left.forEach((screen) => screen.drop());

    const isOtherTab = !!left[0]?.isTab;
    const inPlace = this.still || !this.hasScreen || !!transition.options().reload || isOtherTab;
    const backwards = !!returnedTo || optionsOf(transition).backwards;
    this.direction.set(inPlace ? 'none' : backwards ? 'back' : 'forward');
    this.still = false;
    this.hasScreen = true;
    this.previousState.set(transition.from().name ?? '');
    this.currentState.set(target.name);
    this.shown.set(next);
    this.history.record({ ...target, screens: next }, { returnedTo, replace: replacesEntry(transition) });
    afterNextRender(
      () => {
        this.enter(next);
        // A tab that was pressed is still there.
        if (entered?.isShown() && !isOtherTab) moveFocus(entered.place);
      },
      { injector: this.injector },
    );
  }

  private enter(screens: readonly Screen[]): void {
    // A later move has overtaken this one, and tells its screens itself.
    if (screens !== this.shown()) return;
    for (const screen of screens) {
      screen.enter();
      screen.lifecycle?.onEnterWithin?.(this.currentState());
    }
  }

  /** After a move that did not take place: the address names the screen on view again, and nobody waits for another. */
  private stay(transition: Transition): void {
    const { type } = transition.error();
    if (type === RejectType.SUPERSEDED) return;
    const underWay = this.router.globals.transition;
    const isIgnored = type === RejectType.IGNORED;
    const anotherComes = underWay && underWay !== transition && (!isIgnored || underWay.to() === transition.to());
    if (anotherComes) return;

    this.still = false;
    if (isIgnored) this.history.stayed();
    else this.history.nextIsNoRoot();
    this.noScreenComes.next();
    if (this.hasScreen) {
      this.router.urlRouter.update();
    } else if (this.fallbackUrl) {
      this.history.nextIsRoot();
      this.router.urlService.url(this.fallbackUrl, true);
    }
  }
}

/** Not every web view tells when it is idle. */
function idle(): Promise<unknown> {
  return new Promise((now) => (window.requestIdleCallback ? window.requestIdleCallback(now) : setTimeout(now, 200)));
}

/** A redirect always replaces the page's address; only what was first asked for counts for the history. */
function replacesEntry(transition: Transition): boolean {
  return transition.originalTransition().options().location === 'replace';
}
