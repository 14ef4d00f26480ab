import { DestroyRef, Injector, Signal, afterNextRender, inject, signal } from '@angular/core';

export interface OpenRow<Key> {
  readonly key: Signal<Key | undefined>;
  /** Opens the row in place of any other, or closes it when it is the open one. */
  toggle(key: Key, tappedRow?: HTMLElement): void;
  /** After the delay, tells which row is open by then: so a chart that follows cannot get out of step. */
  announce(delayMs: number): void;
}

/** The one row of a list whose transactions show. */
export function openRow<Key>(tell: (open: Key | undefined) => void): OpenRow<Key> {
  const list = inject(DestroyRef);
  const injector = inject(Injector);
  const open = signal<Key | undefined>(undefined);
  return {
    key: open.asReadonly(),
    toggle(key, tappedRow) {
      open.update((former) => (former === key ? undefined : key));
      // A long list that closes would take the row out of sight.
      afterNextRender(() => tappedRow?.scrollIntoView({ block: 'nearest' }), { injector });
    },
    announce: (delayMs) => setTimeout(() => list.destroyed || tell(open()), delayMs),
  };
}
