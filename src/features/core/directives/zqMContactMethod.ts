import { Component, computed, input, model } from '@angular/core';
import { RadioField, ZqMRadioField } from './zqMRadioField';
import { SelectInput, ZqMSelectInput } from './zqMSelectInput';
import { TextInput, ZqMTextInput } from './zqMTextInput';

export interface ContactInput extends TextInput {
  readonly label: string;
  /** The choice for which the field is shown. */
  readonly dependence: string;
  readonly selections?: SelectInput;
}

export interface ContactMethod extends RadioField {
  readonly inputs: readonly ContactInput[];
}

/** How somebody is to be reached, and the fields that this needs. It stands inside a form. */
@Component({
  selector: 'zq-m-contact-method',
  templateUrl: './html/zq-m-contact-method.html',
  host: { class: 'stack' },
  imports: [ZqMRadioField, ZqMSelectInput, ZqMTextInput],
})
export class ZqMContactMethod {
  readonly prop = model.required<ContactMethod>();
  /** "true" marks the fields as missing. */
  readonly error = input<string>();

  readonly shown = computed(() =>
    this.prop().inputs.filter(({ dependence }) => dependence === this.prop().radioSelection),
  );

  choose({ radioSelection }: RadioField): void {
    this.prop.update((prop) => ({ ...prop, radioSelection }));
  }

  write(written: ContactInput, { value }: TextInput): void {
    this.prop.update((prop) => ({
      ...prop,
      inputs: prop.inputs.map((entry) => (entry.name === written.name ? { ...entry, value } : entry)),
    }));
  }
}
