import { DestroyRef, inject } from '@angular/core';
import { Screen } from '@navigation/screen';

interface OwnBack {
  readonly action: () => unknown;
  readonly isInForce: () => boolean;
}

const registered = new Set<OwnBack>();

/**
 * A screen's or widget's own answer to the bar's back button and the device's back key.
 * It is in force while that screen is on view and `when` holds, and ends with it. Of several, the newest acts.
 */
export function onBack(action: () => unknown, when: () => boolean = () => true): void {
  const screen = inject(Screen, { optional: true });
  const own: OwnBack = { action, isInForce: () => (screen?.isShown() ?? true) && when() };
  registered.add(own);
  inject(DestroyRef).onDestroy(() => registered.delete(own));
}

export function screenBackAction(): (() => unknown) | undefined {
  return [...registered].findLast(({ isInForce }) => isInForce())?.action;
}
