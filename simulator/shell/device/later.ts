import type { Callback } from '@platform/device/shell';

/** Plugins answer on a later turn, as their real ones do. Some calls bring no callback. */
export function later<T>(callback: Callback<T> | null | undefined, answer: T): void {
  setTimeout(() => callback?.(answer));
}
