import { Component, computed, input, model } from '@angular/core';
import { NuvChecked } from '@common/checked';

/** A labelled switch for the `locked` flag of a record. A tap anywhere on it turns the flag over. */
@Component({
  selector: 'lock-toggle',
  template: `<label class="row">
    <span class="grow" [id]="lockId() + 'Span'">{{ label() }}</span>
    <input
      #box
      type="checkbox"
      role="checkbox"
      class="switch"
      tabindex="0"
      [id]="lockId()"
      [attr.aria-labelledby]="lockId() + 'Span'"
      [attr.aria-checked]="locked()"
      [nuvChecked]="locked()"
      [disabled]="!lockModel()"
      (change)="lock(box.checked)"
    />
  </label>`,
  imports: [NuvChecked],
})
export class LockToggle<T extends { readonly locked: boolean } | null | undefined> {
  readonly label = input.required<string>();
  readonly lockId = input.required<string>();
  /** Until there is one, the switch is off and takes no tap. To refuse a change, give the record anew. */
  readonly lockModel = model.required<T>();

  readonly locked = computed(() => this.lockModel()?.locked ?? false);

  lock(locked: boolean): void {
    this.lockModel.update((record) => record && { ...record, locked });
  }
}
