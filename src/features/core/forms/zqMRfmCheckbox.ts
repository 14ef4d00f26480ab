import { Component, computed, inject } from '@angular/core';
import { NgControl } from '@angular/forms';
import { NuvChecked } from '@common/checked';
import { NuvForm } from './nuvForm';
import { ValueControl } from './valueControl';

/** A consent: a box to tick, with its content as the label. The rule `ticked` keeps the form invalid without it. */
@Component({
  selector: 'zq-m-rfm-checkbox',
  template: `<label class="check">
    <input
      #box
      type="checkbox"
      [nuvChecked]="!!current()"
      [disabled]="disabled()"
      [attr.aria-invalid]="isWrong()"
      (change)="enter(box.checked); leave()"
    />
    <span><ng-content /></span>
  </label>`,
  imports: [NuvChecked],
})
export class ZqMRfmCheckbox extends ValueControl<boolean> {
  private readonly form = inject(NuvForm, { optional: true });
  private readonly control = inject(NgControl, { self: true, optional: true });

  readonly isWrong = computed(() => !!this.form?.errorsOf(String(this.control?.name)).length);
}
