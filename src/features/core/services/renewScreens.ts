import { computed, effect, inject } from '@angular/core';
import { whileAlive } from '@common/nuvEvents';
import { signInTest } from '@common/signInPeriod';
import { NavigationHistory } from '@navigation/history';
import { Navigation } from '@navigation/navigation';

/** No screen outlasts the sign-in under which it was built. */
export function renewScreensWithSignIn(): void {
  const navigation = inject(Navigation);
  const history = inject(NavigationHistory);

  // The events also report what held from the start, and a sign-in is announced only once the profile has come.
  let isOfThisSignIn = signInTest();
  const outermostInFrame = computed(() => navigation.shown().at(1));
  effect(() => {
    if (outermostInFrame()) isOfThisSignIn = signInTest();
  });
  const isHome = (): boolean => navigation.currentState() === 'app.home';

  function renew({ fromStart }: { fromStart: boolean }): void {
    history.forgetScreen();
    // Where the frame stood in for the screen, nobody has told it that it is on view.
    if (isOfThisSignIn() && (fromStart || outermostInFrame()?.component)) return;
    if (!isHome()) return void navigation.renew({ fromStart });
    if (fromStart) history.clear();
    // Its texts are the same for everybody, so it need not wait for them.
    navigation.rebuild();
  }

  // Home alone shows something of a member to a device on which nobody is signed in.
  whileAlive('NUV:loginBegun', () => isHome() && renew({ fromStart: false }));
  whileAlive('NUV:login', () => renew({ fromStart: false }));
  whileAlive('NUV:logout', () => renew({ fromStart: true }));
}
