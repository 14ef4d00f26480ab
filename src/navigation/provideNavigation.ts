/*
 * Ties the router held by `Navigation` to Angular's injector and registers the states while the
 * app initialises.
 */
import { EnvironmentProviders, inject, makeEnvironmentProviders, provideAppInitializer } from '@angular/core';
import { StateService } from '@uirouter/core';
import { Navigation } from './navigation';
import { NuvState } from './state';

/** Makes the states known, and `StateService` injectable: `inject(StateService).go('app.home')`. */
export function provideNavigation(states: () => readonly NuvState[], first?: string): EnvironmentProviders {
  // `states` is called inside the initialiser, so the list is built at start-up, not when the
  // providers are.
  return makeEnvironmentProviders([
    { provide: StateService, useFactory: () => inject(Navigation).router.stateService },
    provideAppInitializer(() => inject(Navigation).register(states(), first)),
  ]);
}
