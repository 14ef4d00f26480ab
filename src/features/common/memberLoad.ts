import { DestroyRef, inject } from '@angular/core';
import { askOnce } from './askOnce';
import { signInTest } from './signInPeriod';

/**
 * How a widget loads what it shows of the member. An answer from before a sign-in or sign-out is dropped,
 * and asked for anew as long as the widget is there. `ask` settles its own failures.
 */
export function memberLoad<T>(ask: () => Promise<T>, show: (answer: T) => void): () => Promise<void> {
  const widget = inject(DestroyRef);
  const askNow = askOnce(ask);
  return async function load(): Promise<void> {
    const stillSameSignIn = signInTest();
    const answer = await askNow();
    if (widget.destroyed) return;
    if (stillSameSignIn()) show(answer);
    else await load();
  };
}
