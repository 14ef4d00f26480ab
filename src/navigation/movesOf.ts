import { EnvironmentInjector, ProviderToken, StaticProvider, inject, untracked } from '@angular/core';
import { Rejection, StateService, TransitionPromise } from '@uirouter/core';
import { NavigationHistory } from './history';
import { Navigation } from './navigation';
import { Screen } from './screen';

/**
 * What a screen and its widgets get where they inject `StateService`, `Navigation` or `NavigationHistory`. Once the member
 * has left the screen, its moves lead nowhere: an answer that comes late calls nobody back. Those of a service always lead on.
 */
export function movesOf(screen: Screen, app: EnvironmentInjector): StaticProvider[] {
  const go = () => Rejection.aborted('The member has left the screen.').toPromise() as TransitionPromise;
  const stay = () => Promise.resolve();
  const ignore = () => undefined;

  /** The app's own service, in which these members stand in for its own once the screen has been left. */
  const whileShown = <T extends object>(service: ProviderToken<T>, afterwards: Partial<T>): StaticProvider => ({
    provide: service,
    useFactory: () =>
      new Proxy(app.get(service), {
        get: (own, name) => Reflect.get(name in afterwards && !untracked(screen.isShown) ? afterwards : own, name),
      }),
  });

  return [
    whileShown(StateService, { go }),
    whileShown(Navigation, { goBack: stay, goBackTo: stay, openAnew: stay, nextWithoutAnimation: ignore }),
    whileShown(NavigationHistory, { nextIsRoot: ignore }),
  ];
}

/**
 * The service as the whole app has it: for what a screen does on purpose after the member has left.
 *
 *     private readonly $state = appWide(StateService);
 */
export function appWide<T>(service: ProviderToken<T>): T {
  return inject(EnvironmentInjector).get(service);
}
