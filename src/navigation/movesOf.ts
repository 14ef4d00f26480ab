import {
  EnvironmentInjector,
  InjectionToken,
  ProviderToken,
  StaticProvider,
  inject,
  isDevMode,
  untracked,
} from '@angular/core';
import { Rejection, StateService, TransitionPromise } from '@uirouter/core';
import { NavigationHistory } from './history';
import { Navigation } from './navigation';
import { Screen } from './screen';

/** A service with which a screen leads the member somewhere, and what does so instead once the screen has been left. */
interface Mover<T extends object = object> {
  readonly service: ProviderToken<T>;
  readonly afterwards: Partial<T>;
}

/** The movers of the layers above this one. */
export const MOVERS = new InjectionToken<readonly Mover[]>('MOVERS', { factory: () => [] });

export const leadNowhere = (): void => undefined;
const stay = (): Promise<void> => Promise.resolve();
const refuse = (): TransitionPromise =>
  Rejection.aborted('The member has left the screen.').toPromise() as TransitionPromise;

const OWN_MOVERS: readonly Mover[] = [
  mover(StateService, { go: refuse }),
  mover(Navigation, { goBack: stay, goBackTo: stay, openAnew: stay, nextWithoutAnimation: leadNowhere }),
  mover(NavigationHistory, { nextIsRoot: leadNowhere, clear: leadNowhere, makeBackTarget: leadNowhere }),
];

/** One service among others, whose members are checked. */
export function mover<T extends object>(service: ProviderToken<T>, afterwards: Partial<T>): Mover {
  return { service, afterwards };
}

/**
 * What a screen and its widgets get where they inject `StateService`, `Navigation` and the like. Once the member has left
 * the screen, its moves lead nowhere: an answer that comes late calls nobody back. Those of a service always lead on.
 */
export function movesOf(screen: Screen, app: EnvironmentInjector): StaticProvider[] {
  return [...OWN_MOVERS, ...app.get(MOVERS)].map(({ service, afterwards }) => ({
    provide: service,
    useFactory: () =>
      new Proxy(app.get(service), {
        get: (own, name): unknown => {
          const isDropped = name in afterwards && !untracked(screen.isShown);
          if (isDropped && isDevMode())
            console.debug(`${screen.state.name} has been left: its ${String(name)} is dropped`);
          return Reflect.get(isDropped ? afterwards : own, name);
        },
      }),
  }));
}

/**
 * The service as the whole app has it: for what a screen does on purpose after the member has left.
 *
 *     private readonly $state = appWide(StateService);
 */
export function appWide<T>(service: ProviderToken<T>): T {
  return inject(EnvironmentInjector).get(service);
}
