/*
 * Boots an Angular page whose root starts the navigation at '/one' and hands it to showRouter. It
 * then puts a runSection on the window, the call by which the benchmark moves between screens.
 * Both screens load through promises that are already resolved.
 */
import { Component, inject } from '@angular/core';
import { bootstrapApplication } from '@angular/platform-browser';
import { Navigation } from '@navigation/navigation';
import { NuvOutlet } from '@navigation/nuvOutlet';
import { provideNavigation } from '@navigation/provideNavigation';
import { showRouter } from '../src/NUV-Router';

@Component({ selector: 'nuv-one', template: 'one' })
class One {}

@Component({ selector: 'nuv-two', template: 'two' })
class Two {}

/** The least that the framework can show: two screens of one word each. The app's own figures are read against it. */
@Component({ selector: 'nuv-root', template: '<nuv-outlet />', imports: [NuvOutlet] })
class Empty {
  constructor() {
    const navigation = inject(Navigation);
    navigation.start('/one');
    showRouter(navigation);
    // Holds just the member that bench/walk.mjs calls to time a move, hence the cast to the full
    // type.
    window.NUVLaunch = {
      runSection: (state: string) => void navigation.router.stateService.go(state),
    } as Window['NUVLaunch'];
  }
}

void bootstrapApplication(Empty, {
  providers: [
    provideNavigation(() => [
      { name: 'one', url: '/one', loadComponent: () => Promise.resolve(One) },
      { name: 'two', url: '/two', loadComponent: () => Promise.resolve(Two) },
    ]),
  ],
});
