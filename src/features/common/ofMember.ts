import { signal } from '@angular/core';
import { nuvEvents } from './nuvEvents';
import { signInTest } from './signInPeriod';

const ended = signal(0);
let nobodySignedInSince = signInTest();

// "NUV:logout" also comes at the start of the app, when nobody was signed in.
nuvEvents.on('NUV:logout').subscribe(() => {
  if (!nobodySignedInSince()) ended.update((count) => count + 1);
  nobodySignedInSince = signInTest();
});

/** How many sign-ins have ended since the app started. */
export const endedSignIns = ended.asReadonly();

/**
 * Settles as the request does, unless the member's sign-in ends first. Then it never settles, so that nothing after the
 * `await` runs: no value is kept, no error shown, and no next step sent in the name of whoever came after.
 */
export function ofMember<T>(request: Promise<T>): Promise<T> {
  const before = ended();
  return request.finally(() => (ended() === before ? undefined : new Promise<never>(() => undefined)));
}

/** Runs `act` when the sign-in of now has ended, until the function given back is called. */
export function whenSignInEnds(act: () => void): () => void {
  const before = ended();
  const signOut = nuvEvents.on('NUV:logout').subscribe(() => ended() !== before && act());
  return () => signOut.unsubscribe();
}
