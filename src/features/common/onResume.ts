import { DestroyRef, inject } from '@angular/core';

/** Hears that the app has come back to the foreground, for as long as the screen or service that calls it exists. */
export function onResume(listener: () => void): void {
  // Without a shell the page's own visibility tells.
  const name = window.cordova ? 'resume' : 'visibilitychange';
  const hear = (): void => {
    if (name === 'resume' || !document.hidden) listener();
  };
  document.addEventListener(name, hear);
  inject(DestroyRef).onDestroy(() => document.removeEventListener(name, hear));
}
