/*
 * Counts, for each form control, the elements that show it at present. The directive raises and
 * lowers the count, and a validator reads it through `isShown`; both reach the same signal by way
 * of the weak map.
 */
import { Directive, WritableSignal, effect, inject, input, signal, untracked } from '@angular/core';
import { AbstractControl, NgControl } from '@angular/forms';

/** How many elements show each control: radio buttons share one. */
const showings = new WeakMap<AbstractControl, WritableSignal<number>>();

function showingsOf(control: AbstractControl): WritableSignal<number> {
  const count = showings.get(control) ?? signal(0);
  showings.set(control, count);
  return count;
}

export function isShown(control: AbstractControl): boolean {
  return showingsOf(control)() > 0;
}

/** Keeps count of the controls that a template shows, for `whileShown`. */
@Directive({ selector: '[formControlName]' })
export class ShownControl {
  private readonly bound = inject(NgControl, { self: true });

  readonly formControlName = input<string | number | null>();

  constructor() {
    effect((onCleanup) => {
      // Read so that the effect runs again under another name.
      this.formControlName();
      if (!this.bound.control) return;
      const count = showingsOf(this.bound.control);
      const change = (by: number) => untracked(() => count.update((shown) => shown + by));
      change(+1);
      // Runs before the effect does so again and when the element goes, and lowers the count of
      // the control that was raised, even if another is bound by then.
      onCleanup(() => change(-1));
    });
  }
}
