import { Signal, signal } from '@angular/core';

export interface OneAtATime<A extends unknown[]> {
  (...given: A): Promise<void>;
  readonly running: Signal<boolean>;
}

/** An action of a button: while it runs, another tap does nothing. It works again after a failure. */
export function oneAtATime<A extends unknown[]>(action: (...given: A) => unknown): OneAtATime<A> {
  const running = signal(false);
  const run = async (...given: A): Promise<void> => {
    if (running()) return;
    running.set(true);
    try {
      await action(...given);
    } finally {
      running.set(false);
    }
  };
  return Object.assign(run, { running: running.asReadonly() });
}
