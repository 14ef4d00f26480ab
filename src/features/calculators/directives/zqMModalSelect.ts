import { Component, computed, input } from '@angular/core';
import { spoken } from '@common/spoken';
import { PickItems } from '@core/directives/pickList';
import { FORM } from '@core/forms';
import { PICKER } from '@core/forms/nuvPicker';
import { CalculatorField, IN_THE_FORM } from './calculatorField';

/** A field whose value is picked from a list, which opens under the field's label. Without a list nothing opens. */
@Component({
  selector: 'zq-m-modal-select',
  template: `<nuv-field [label]="label()">
    <nuv-picker [formControlName]="field()" [heading]="label()" [placeholder]="placeholder()" [items]="data()" />
  </nuv-field>`,
  viewProviders: [IN_THE_FORM],
  imports: [FORM, PICKER],
})
export class ZqMModalSelect<T extends { label: string }> extends CalculatorField {
  readonly data = input.required<PickItems<T> | undefined>();
  /** Whether the list is still to come. */
  readonly loading = input(false);

  readonly placeholder = computed(() =>
    this.loading() ? spoken('Loading') : this.texts.get('selectDefaultOption.Label'),
  );
}
