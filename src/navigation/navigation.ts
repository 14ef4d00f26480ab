import {
  DestroyRef,
  EnvironmentInjector,
  ErrorHandler,
  Injectable,
  afterNextRender,
  inject,
  runInInjectionContext,
  signal,
} from '@angular/core';
import {
  PathNode,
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
import { HistoryEntry, NavigationHistory } from './history';
import { Screen } from './screen';
import { NuvState, Preparing } from './state';

const SCREEN = 'screen';
/** The first screen's own requests come before the code of other screens. */
const FIRST_SCREEN_LOADS_MS = 2000;
const EXPECTED_ENDS: unknown[] = [RejectType.SUPERSEDED, RejectType.ABORTED, RejectType.IGNORED];

export type Direction = 'forward' | 'back' | 'none';

interface Prepared {
  readonly screen?: Screen;
  readonly values: Readonly<Record<string, unknown>>;
}

/** Moves between the app's states and tells the outlets which screens to show. */
@Injectable({ providedIn: 'root' })
export class Navigation {
  private readonly history = inject(NavigationHistory);
  private readonly injector = inject(EnvironmentInjector);
  private readonly errors = inject(ErrorHandler);
  private readonly states = new Map<string, NuvState>();
  private still = false;

  readonly router = this.createRouter();
  /** The screens on view, outermost first. */
  readonly shown = signal<readonly Screen[]>([]);
  readonly direction = signal<Direction>('none');
  /** The names of the current state and of the one before it. */
  readonly currentState = signal('');
  readonly previousState = signal('');

  register(states: readonly NuvState[]): void {
    for (const state of states) {
      this.states.set(state.name, state);
      this.router.stateRegistry.register(this.toDeclaration(state));
    }
  }

  /** Opens the place that the page's address names, or else the given one. */
  start(fallbackUrl: string): void {
    this.router.urlService.rules.otherwise(fallbackUrl);
    this.router.urlService.listen();
    this.router.urlService.sync();
  }

  /** Goes back in the history; with nothing to go back to, the screen stays. */
  async goBack(steps = 1): Promise<void> {
    const target = this.history.stepsBack(steps);
    if (!target || target === this.history.current()) return;
    await this.router.stateService
      .go(target.name, target.params, { custom: { stepsBack: steps }, inherit: false })
      .catch(() => undefined);
  }

  /** The next screen appears without an animation. */
  nextWithoutAnimation(): void {
    this.still = true;
  }

  /** Once the first screen stands, brings in the code of all others while the page has nothing else to do: so none keeps the member waiting. */
  async fetchAhead(): Promise<void> {
    if (!this.currentState())
      await new Promise((stands) => this.router.transitionService.onSuccess({}, stands, { invokeLimit: 1 }));
    await new Promise((later) => setTimeout(later, FIRST_SCREEN_LOADS_MS));
    for (const { loadComponent } of this.states.values()) {
      await idle();
      // What cannot be had now is asked for again when its screen opens.
      await loadComponent?.().catch(() => undefined);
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
    router.transitionService.onSuccess({}, (transition) => this.show(transition));
    router.transitionService.onError({}, (transition) => {
      if (transition.error().type !== RejectType.IGNORED) return;
      this.still = false;
      this.history.stayed();
    });
    return router;
  }

  private toDeclaration(state: NuvState): StateDeclaration {
    return {
      name: state.name,
      url: state.url,
      abstract: state.abstract,
      params: state.params,
      redirectTo: state.redirectTo,
      resolvePolicy: { when: 'EAGER' },
      resolve: [
        {
          token: SCREEN,
          deps: ['$transition$'],
          resolveFn: (transition: Transition) => this.prepare(state, transition),
        },
      ],
    };
  }

  private async prepare(state: NuvState, transition: Transition): Promise<Prepared> {
    const params = paramsOf(transition);
    const kept = this.returnedTo(transition)?.screens.find((screen) => screen.state === state && screen.component);
    if (kept) return { screen: kept, values: kept.inputs };

    const node = transition.treeChanges('to').find((step) => step.state.name === state.name);
    const preparing: Preparing = {
      params,
      above: async <T>(name: string) => {
        const above = await Promise.all(
          stepsAbove(transition, state).map(
            (step) => transition.injector(step.state.name).getAsync(SCREEN) as Promise<Prepared>,
          ),
        );
        return above.findLast(({ values }) => name in values)?.values[name] as T;
      },
    };
    const resolving = Object.entries(state.resolve ?? {}).map(
      async ([name, resolve]) => [name, await runInInjectionContext(this.injector, () => resolve(preparing))] as const,
    );
    const [type, ...resolved] = await Promise.all([state.loadComponent?.(), ...resolving]);
    const values = Object.fromEntries(resolved);

    // A reload builds the screen on view anew; those around it stay, with the newest values.
    const around =
      transition.options().reload &&
      state.name !== transition.to().name &&
      this.shown().find((screen) => screen.state === state);
    if (around) {
      around.inputs = values;
      around.give(values);
      return { values, screen: around };
    }
    return { values, screen: type && new Screen(state, node?.paramValues ?? params, type, values) };
  }

  private returnedTo(transition: Transition): HistoryEntry | undefined {
    if (transition.options().reload) return undefined;
    return this.history.returnedTo(
      { name: transition.to().name ?? '', params: paramsOf(transition) },
      stepsOf(transition.options()),
    );
  }

  private show(transition: Transition): void {
    const steps = transition.treeChanges('to').map(preparedAt);
    const next = steps.flatMap(({ screen }) => screen ?? []);
    const before = this.shown();
    const returnedTo = this.returnedTo(transition);
    const left = before.filter((screen) => !next.includes(screen));
    left.forEach((screen) => screen.lifecycle?.onLeave?.());

    this.previousState.set(transition.from().name ?? '');
    this.currentState.set(transition.to().name ?? '');
    this.direction.set(this.still || !before.length ? 'none' : returnedTo ? 'back' : 'forward');
    this.still = false;
    left.forEach((screen) => screen.isShown.set(false));
    next.forEach((screen) => screen.isShown.set(true));
    this.shown.set(next);
    this.history.record(
      { name: transition.to().name ?? '', params: paramsOf(transition), screens: next },
      { returnedTo, replace: transition.options().location === 'replace' },
    );

    const entered = next.filter((screen) => !before.includes(screen));
    afterNextRender(
      () => entered.filter((screen) => screen.isShown()).forEach((screen) => screen.lifecycle?.onEnter?.()),
      { injector: this.injector },
    );
  }
}

/** Not every web view tells when it is idle. */
function idle(): Promise<unknown> {
  return new Promise((now) => (window.requestIdleCallback ? window.requestIdleCallback(now) : setTimeout(now, 200)));
}

function paramsOf(transition: Transition): RawParams {
  return { ...transition.params() };
}

function stepsOf(options: TransitionOptions): number {
  return (options.custom as { stepsBack?: number } | undefined)?.stepsBack ?? 1;
}

function stepsAbove(transition: Transition, state: NuvState): PathNode[] {
  const path = transition.treeChanges('to').filter((step) => step.state.name);
  return path.slice(
    0,
    path.findIndex((step) => step.state.name === state.name),
  );
}

function preparedAt(step: PathNode): Prepared {
  const found = step.resolvables.find(({ token }) => token === SCREEN);
  return (found?.data as Prepared | undefined) ?? { values: {} };
}
