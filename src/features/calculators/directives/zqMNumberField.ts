/*
 * Draws a labelled number input for two tags, and bases the number format on the tag and on the
 * `dollars` flag.
 */
import { Component, HOST_TAG_NAME, booleanAttribute, computed, inject, input } from '@angular/core';
import { FORM } from '@core/forms';
import { CalculatorField, IN_THE_FORM } from './calculatorField';

/** `zq-m-integer` takes a whole number, and `zq-m-float` a rate. */
@Component({
  selector: 'zq-m-integer, zq-m-float',
  template: `<nuv-field [label]="label()" [prefix]="dollars() ? '$' : undefined" [suffix]="percent() ? '%' : undefined">
    <input [formControlName]="field()" [nuvNumber]="format()" />
  </nuv-field>`,
  viewProviders: [IN_THE_FORM],
  imports: [FORM],
})
export class ZqMNumberField extends CalculatorField {
  /**
   * The bare attribute counts as true, and so does any string but "false".
   */
  readonly dollars = input(false, { transform: booleanAttribute });
  readonly percent = input(false, { transform: booleanAttribute });

  private readonly isRate = inject(HOST_TAG_NAME) === 'zq-m-float';
  /**
   * The rate comes first: a `zq-m-float` stays a rate even with `dollars` set, which then only
   * adds the sign.
   */
  readonly format = computed(() => (this.isRate ? 'rate' : this.dollars() ? 'wholeDollars' : 'wholeNumber'));
}
