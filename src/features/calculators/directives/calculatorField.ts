import { Directive, Provider, computed, input } from '@angular/core';
import { ControlContainer, FormGroupDirective } from '@angular/forms';
import { Properties } from '@common/properties';
import { resolved } from '@navigation/resolved';

/** For `viewProviders`: the controls that a widget draws are those of the form around it. */
export const IN_THE_FORM: Provider = { provide: ControlContainer, useExisting: FormGroupDirective };

/** A control of the form around it, with its label and its marks. */
@Directive()
export abstract class CalculatorField {
  protected readonly texts = resolved<Properties>('TextProperties');

  readonly field = input.required<string>();
  /** Where it is not "<field>.Label". */
  readonly labelKey = input<string>();

  readonly label = computed(() => this.texts.get(this.labelKey() ?? `${this.field()}.Label`));
}
