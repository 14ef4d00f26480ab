/*
 * Shows a switch whose title, name and state come from one record. A change by the user goes
 * through `turn`, which puts a new record into the two-way `prop`, so the parent hears of it.
 */
import { Component, model } from '@angular/core';
import { NuvChecked } from '@common/checked';

export interface ToggleField {
  readonly input: { readonly title: string; readonly name: string };
  readonly value: boolean;
}

/** A row with a title and a switch. */
@Component({
  selector: 'zq-m-p-toggle-field',
  template: `<label class="row">
    <span class="grow">{{ prop().input.title }}</span>
    <input
      #entry
      type="checkbox"
      role="switch"
      [name]="prop().input.name"
      [nuvChecked]="prop().value"
      (change)="turn(entry.checked)"
    />
  </label>`,
  imports: [NuvChecked],
  host: { class: 'rows' },
})
export class ZqMPToggleField<T extends ToggleField> {
  readonly prop = model.required<T>();

  turn(value: boolean): void {
    // Copies the record, so the caller's object stays untouched and further fields of `T` are
    // kept.
    this.prop.update((prop) => ({ ...prop, value }));
  }
}
