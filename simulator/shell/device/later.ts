import type { Callback } from '@platform/device/shell';

/** What a call takes to reach the shell's own thread: long enough for the app to draw a picture meanwhile. */
export const CROSSING_MS = 40;

/** Plugins answer a little later, as their real ones do. Some calls bring no callback. */
export function later<T>(callback: Callback<T> | null | undefined, answer: T): void {
  setTimeout(() => callback?.(answer), CROSSING_MS);
}
