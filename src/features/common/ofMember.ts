import { nuvEvents } from './nuvEvents';
import { endedSignIns } from './signInPeriod';

/**
 * Settles as the request does, unless the member's sign-in ends first. Then it never settles, so that nothing after the
 * `await` runs: no value is kept, no error shown, and no next step sent in the name of whoever came after.
 */
export function ofMember<T>(request: Promise<T>): Promise<T> {
  const before = endedSignIns();
  return request.finally(() => (endedSignIns() === before ? undefined : new Promise<never>(() => undefined)));
}

/** Runs `act` when the sign-in of now has ended, until the function given back is called. */
export function whenSignInEnds(act: () => void): () => void {
  const before = endedSignIns();
  // The event also comes at the start of the app, when nobody was signed in.
  const signOut = nuvEvents.on('NUV:logout').subscribe(() => endedSignIns() !== before && act());
  return () => signOut.unsubscribe();
}
