import { DestroyRef, inject } from '@angular/core';

/** Hears that the app has come back to the foreground, for as long as the screen or service that calls it exists. */
export function onResume(listener: () => void): void {
  listen('resume', listener);
}

/** The same for the moment when the app leaves it. */
export function onPause(listener: () => void): void {
  listen('pause', listener);
}

/** The same for the return of the network. */
export function onBackOnline(listener: () => void): void {
  // Caught on its way down, since some shells tell the document alone.
  window.addEventListener('online', listener, { capture: true });
  inject(DestroyRef).onDestroy(() => window.removeEventListener('online', listener, { capture: true }));
}

function listen(told: 'pause' | 'resume', listener: () => void): void {
  // Without a shell the page's own visibility tells.
  const name = window.cordova ? told : 'visibilitychange';
  const hear = (): void => {
    if (name === told || document.hidden === (told === 'pause')) listener();
  };
  document.addEventListener(name, hear);
  inject(DestroyRef).onDestroy(() => document.removeEventListener(name, hear));
}
