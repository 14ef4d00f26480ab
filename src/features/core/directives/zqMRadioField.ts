import { Component, model } from '@angular/core';
import { joinForm } from '../forms/joinForm';

export interface RadioField {
  readonly heading?: string;
  readonly radioSelection?: string;
  readonly choices: readonly {
    readonly input_name: string;
    readonly input_value: string;
    readonly input_label: string;
  }[];
}

/** One of a few choices, side by side. */
@Component({ selector: 'zq-m-radio-field', templateUrl: './html/zq-m-radio-field.html' })
export class ZqMRadioField<T extends RadioField> {
  readonly prop = model.required<T>();

  readonly control = joinForm({
    name: () => this.prop().choices.at(0)?.input_name ?? '',
    value: () => this.prop().radioSelection || undefined,
  });

  /** Where nothing is chosen to begin with, the choice lives in the form alone. */
  choose(radioSelection: string): void {
    this.control().markAsDirty();
    this.control().setValue(radioSelection);
    if (this.prop().radioSelection) this.prop.update((prop) => ({ ...prop, radioSelection }));
  }
}
