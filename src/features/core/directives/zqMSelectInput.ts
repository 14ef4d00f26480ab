/*
 * Draws a label and a select from a record and ties the select to a form control obtained from
 * `joinForm`. The record supplies the name and the options, but no chosen value: that lives in the
 * control.
 */
import { Component, input } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { spoken } from '@common/spoken';
import { joinForm } from '../forms/joinForm';

export interface SelectInput {
  readonly label: string;
  readonly name: string;
  /**
   * `name` is what the member reads, `value` what the control holds.
   */
  readonly options: readonly { readonly name: string; readonly value: string }[];
}

/** A labelled choice. It stays in the form around it, under the record's name. */
@Component({
  selector: 'zq-m-select-input',
  template: `<label [for]="prop().name">{{ prop().label }}</label>
    <select [id]="prop().name" [name]="prop().name" [formControl]="control()">
      @for (option of prop().options; track $index) {
        <option [value]="option.value">{{ option.name }}</option>
      } @empty {
        <option value="" disabled>{{ spoken('There is nothing to choose from.') }}</option>
      }
    </select>`,
  imports: [ReactiveFormsModule],
  host: { class: 'field' },
})
export class ZqMSelectInput {
  readonly prop = input.required<SelectInput>();

  readonly spoken = spoken;
  /**
   * The name is passed as a function because a required input can't be read yet while the fields
   * are being initialised.
   */
  readonly control = joinForm({ name: () => this.prop().name });
}
