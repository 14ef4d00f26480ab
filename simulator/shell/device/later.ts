import type { Callback } from '@platform/device/shell';

/** What a call takes to reach the shell's own thread: long enough for the app to draw a picture meanwhile. */
export const CROSSING_MS = 40;

let underWay = 0;

/** Whether the shell still owes the app an answer, or a change of view. */
export function isCrossing(): boolean {
  return underWay > 0;
}

/** Takes the step once the call has reached the shell. */
export function cross(step: () => void, ms = CROSSING_MS): void {
  underWay++;
  setTimeout(() => {
    underWay--;
    step();
  }, ms);
}

/** Plugins answer a little later, as their real ones do. Some calls bring no callback. */
export function later<T>(callback: Callback<T> | null | undefined, answer: T): void {
  cross(() => callback?.(answer));
}
