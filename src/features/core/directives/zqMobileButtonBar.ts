/*
 * Draws a list of entries as a bar of buttons. A press replaces the list through the two-way model
 * with copies of which the pressed one alone is active.
 */
import { Component, model } from '@angular/core';

export interface ButtonBarEntry {
  readonly label: string;
  readonly active: boolean;
}

/** Buttons in one bar, of which one is chosen. */
@Component({
  selector: 'zq-mobile-button-bar',
  template: `<div class="segments" role="group">
    @for (entry of info(); track $index) {
      <button type="button" [attr.aria-pressed]="entry.active" (click)="choose(entry)">{{ entry.label }}</button>
    }
  </div>`,
})
export class ZqMobileButtonBar {
  readonly info = model.required<readonly ButtonBarEntry[]>();

  choose(chosen: ButtonBarEntry): void {
    // The pressed entry is found by identity, not by label. A press on the active entry leaves the
    // list alone, so no change is emitted.
    if (!chosen.active) this.info.update((entries) => entries.map((entry) => ({ ...entry, active: entry === chosen })));
  }
}
