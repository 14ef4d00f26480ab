import { Signal, WritableSignal, computed, signal } from '@angular/core';
import { nuvEvents } from './nuvEvents';

let period = 0;
const ended = signal(0);
const forgetting = new Set<() => void>();
const computedOfThem = new Set<() => unknown>();

/** Called by the sign-in state as soon as the host reports a change, before anybody else hears of it. */
export function startNewSignInPeriod(): void {
  period++;
}

/** The same for the end of a sign-in, of which it then tells the app. */
export function endSignIn(): void {
  period++;
  ended.update((count) => count + 1);
  nuvEvents.broadcast('NUV:logout');
}

/** How many sign-ins have ended since the app started. */
export const endedSignIns = ended.asReadonly();

/**
 * An answer to a request that was sent under a sign-in that has ended must change nothing.
 * Take the test before the request, ask it after the answer:
 *
 *     const stillSameSignIn = signInTest();
 *     const answer = await request;
 *     if (stillSameSignIn()) this.accounts.set(answer);
 */
export function signInTest(): () => boolean {
  const begun = period;
  return () => begun === period;
}

/** A value that a service keeps of the signed-in member. It falls back to its first value at sign-out. */
export function memberValue<T>(initial: T): WritableSignal<T> {
  const value = signal(initial);
  forgetting.add(() => value.set(initial));
  return value;
}

/** What a service computes of such values. A plain `computed` would hold the last one until somebody reads it again. */
export function memberComputed<T>(compute: () => T): Signal<T> {
  const value = computed(compute);
  computedOfThem.add(value);
  return value;
}

nuvEvents.on('NUV:logout').subscribe(() => {
  forgetting.forEach((forget) => forget());
  computedOfThem.forEach((value) => value());
});
