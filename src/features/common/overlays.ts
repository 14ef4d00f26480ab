import { DestroyRef, EnvironmentInjector, effect, inject, untracked } from '@angular/core';
import { Screen } from '@navigation/screen';

/** What a screen has put over the page: covers, modals, pop-ups. */
export interface Overlays {
  isScreenGone(): boolean;
  /** Runs `end` as soon as the screen is off view, at once if it already is. The function given back ends it sooner. */
  endWithScreen(end: () => void): () => void;
}

/** The overlays of the screen or widget that is being built. Those of a service outlast every screen. */
export function overlays(): Overlays {
  const screen = inject(Screen, { optional: true });
  const owner = inject(DestroyRef);
  const standing = new Set<() => void>();
  const endAll = (): void => standing.forEach((end) => end());
  const isScreenGone = (): boolean => owner.destroyed || screen?.isShown() === false;

  // A kept screen's own effects sleep with it.
  const watch = effect(() => isScreenGone() && untracked(endAll), { injector: inject(EnvironmentInjector) });
  owner.onDestroy(() => {
    watch.destroy();
    endAll();
  });

  return {
    isScreenGone,
    endWithScreen(end) {
      const endOnce = (): void => {
        if (standing.delete(endOnce)) end();
      };
      standing.add(endOnce);
      if (untracked(isScreenGone)) endOnce();
      return endOnce;
    },
  };
}
