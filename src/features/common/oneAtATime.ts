import { Signal, computed, signal } from '@angular/core';
import { endedSignIns } from './signInPeriod';

export interface OneAtATime<A extends unknown[]> {
  (...given: A): Promise<void>;
  readonly running: Signal<boolean>;
}

/** An action of a button: while it runs, another tap does nothing. It works again after a failure. */
export function oneAtATime<A extends unknown[]>(action: (...given: A) => unknown): OneAtATime<A> {
  const latest = signal<{ readonly endedBefore: number } | undefined>(undefined);
  // What a member has started may never settle once the sign-in has ended, and must not block the next one.
  const running = computed(() => latest()?.endedBefore === endedSignIns());
  const run = async (...given: A): Promise<void> => {
    if (running()) return;
    const thisRun = { endedBefore: endedSignIns() };
    latest.set(thisRun);
    try {
      await action(...given);
    } finally {
      if (latest() === thisRun) latest.set(undefined);
    }
  };
  return Object.assign(run, { running });
}
