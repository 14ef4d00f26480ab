import { DestroyRef, Signal, WritableSignal, computed, inject, signal } from '@angular/core';
import { Screen } from '@navigation/screen';
import { onBackOnline } from './onResume';
import { signInTest } from './signInPeriod';

/** How the loading of something stands. */
export interface LoadState<T> {
  /** The last answer. It stays through a later load, also one that fails. */
  readonly value: Signal<T | undefined>;
  /** True from the start, so that a screen never opens on "there is nothing". */
  readonly loading: Signal<boolean>;
  readonly failed: Signal<boolean>;
}

export interface Loadable<T> extends LoadState<T> {
  readonly value: WritableSignal<T | undefined>;
  /** Why the last load failed. */
  readonly error: Signal<unknown>;
  /** Asks, and settles with the answer: nothing after a failure, or where the answer does not count. It never rejects. */
  load(): Promise<T | undefined>;
  /** The same for another question, such as a new search: the former answer goes at once. */
  loadAnew(): Promise<T | undefined>;
}

interface LoadOptions<T> {
  /** What else the screen does with each answer. */
  readonly answered?: (answer: T) => unknown;
  /** And with each failure, but for one that follows the return of the network: the member may be busy by then. */
  readonly failed?: (error: unknown) => unknown;
  /** Whether a good answer, too, is asked for anew when the shell shows the screen again. */
  readonly mayChangeElsewhere?: () => boolean;
  /** Whether a load covers or changes what is on view. It is not repeated when the network returns: the member may be busy. */
  readonly isIntrusive?: boolean;
}

type Outcome<T> = { readonly answer: T } | { readonly error: unknown };

/**
 * What a screen loads in order to show it. Only the latest load counts, and only while the screen is there.
 * An outcome from before a sign-in or sign-out is dropped and asked for anew. When the shell shows the screen again, a
 * failed load is repeated, and a good one if its answer may have changed elsewhere. When the network returns, a failed one is
 * repeated on the screen in view, which keeps what it shows until there is an answer. So whatever else a screen does with an
 * answer belongs into `answered`, not behind a `load()`.
 */
export function loadable<T>(
  ask: () => Promise<T>,
  { answered, failed, mayChangeElsewhere, isIntrusive }: LoadOptions<T> = {},
): Loadable<T> {
  const owner = inject(DestroyRef);
  const value = signal<T | undefined>(undefined);
  const loading = signal(true);
  const failure = signal<{ readonly error: unknown } | undefined>(undefined);
  let latest = 0;

  async function load(isQuiet = false): Promise<T | undefined> {
    if (owner.destroyed) return undefined;
    const mine = ++latest;
    const stillSameSignIn = signInTest();
    if (!isQuiet) {
      loading.set(true);
      failure.set(undefined);
    }
    const outcome = await outcomeOf(ask);
    if (mine !== latest || owner.destroyed) return undefined;
    if (!stillSameSignIn()) return loadAnew();
    loading.set(false);
    if ('error' in outcome) {
      failure.set(outcome);
      if (!isQuiet) failed?.(outcome.error);
      return undefined;
    }
    failure.set(undefined);
    value.set(outcome.answer);
    answered?.(outcome.answer);
    return outcome.answer;
  }

  function loadAnew(): Promise<T | undefined> {
    value.set(undefined);
    return load();
  }

  const screen = inject(Screen, { optional: true });
  const shownAgain = screen?.shownAgain.subscribe(() => {
    if (failure() || mayChangeElsewhere?.()) void load();
  });
  owner.onDestroy(() => shownAgain?.unsubscribe());
  onBackOnline(() => {
    if (failure() && !isIntrusive && screen?.isShown()) void load(true);
  });

  return {
    value,
    loading: loading.asReadonly(),
    failed: computed(() => failure() !== undefined),
    error: computed(() => failure()?.error),
    load: () => load(),
    loadAnew,
  };
}

async function outcomeOf<T>(ask: () => Promise<T>): Promise<Outcome<T>> {
  try {
    return { answer: await ask() };
  } catch (error) {
    return { error };
  }
}
