import { Component, HOST_TAG_NAME, booleanAttribute, inject, input } from '@angular/core';
import { FORM } from '@core/forms';
import { CalculatorField, IN_THE_FORM } from './calculatorField';

/** `zq-m-integer` takes digits only; `zq-m-float` also a point and three decimals. */
@Component({
  selector: 'zq-m-integer, zq-m-float',
  template: `<nuv-field [label]="label()" [prefix]="dollars() ? '$' : undefined" [suffix]="percent() ? '%' : undefined">
    <input [formControlName]="field()" [nuvNumber]="format" />
  </nuv-field>`,
  viewProviders: [IN_THE_FORM],
  imports: [FORM],
})
export class ZqMNumberField extends CalculatorField {
  readonly dollars = input(false, { transform: booleanAttribute });
  readonly percent = input(false, { transform: booleanAttribute });

  readonly format = inject(HOST_TAG_NAME) === 'zq-m-float' ? 'threeDecimals' : 'wholeNumber';
}
