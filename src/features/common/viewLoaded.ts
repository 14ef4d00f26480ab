import { DestroyRef, inject } from '@angular/core';
import { appWide } from '@navigation/movesOf';
import { Navigation } from '@navigation/navigation';
import { Screen } from '@navigation/screen';
import { NUV } from '@nuv';

interface Waiting {
  readonly screen: Screen | null;
  readonly reload: () => void;
}

const waiting = new Map<string, Set<Waiting>>();

/**
 * Runs `reload` whenever the shell reports that it shows the view again.
 * The event bus keeps the first listener under a name for good, so that one listener asks which screen is on view now.
 * With none to act on, the shell's overlay ends all the same.
 */
export function onViewLoaded(uniqueName: string, view: string, reload: () => void): void {
  const entry: Waiting = { screen: inject(Screen, { optional: true }), reload };
  const listeners = waiting.get(uniqueName) ?? new Set();
  waiting.set(uniqueName, listeners.add(entry));
  inject(DestroyRef).onDestroy(() => listeners.delete(entry));
  NUV.addOnViewLoadedListener(uniqueName, view, tellThoseOnView(listeners, appWide(Navigation)));
}

/** Made in a function of its own, since the listener stays and would hold on to the screen whose `reload` lay beside it. */
function tellThoseOnView(listeners: ReadonlySet<Waiting>, navigation: Navigation): () => void {
  return () => {
    const onView = [...listeners].filter(({ screen }) => screen?.isShown() ?? true);
    onView.forEach((listener) => listener.reload());
    if (!onView.length && !navigation.isMoving()) navigation.noScreenComes.next();
  };
}
