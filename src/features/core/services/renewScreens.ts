import { computed, effect, inject } from '@angular/core';
import { whileAlive } from '@common/nuvEvents';
import { signInTest } from '@common/signInPeriod';
import { NavigationHistory } from '@navigation/history';
import { Navigation } from '@navigation/navigation';

/** No screen outlasts the sign-in under which it was built, except home, which follows the events itself. */
export function renewScreensWithSignIn(): void {
  const navigation = inject(Navigation);
  const history = inject(NavigationHistory);

  // The events also report what held from the start, and a sign-in is announced only once the profile has come.
  let isOfThisSignIn = signInTest();
  const outermostInFrame = computed(() => navigation.shown().at(1));
  effect(() => {
    if (outermostInFrame()) isOfThisSignIn = signInTest();
  });

  function renew({ fromStart }: { fromStart: boolean }): void {
    history.forgetScreen();
    if (isOfThisSignIn()) return;
    if (navigation.currentState() !== 'app.home') void navigation.renew({ fromStart });
    else if (fromStart) history.clear();
  }

  whileAlive('NUV:login', () => renew({ fromStart: false }));
  whileAlive('NUV:logout', () => renew({ fromStart: true }));
}
