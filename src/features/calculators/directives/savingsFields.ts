/*
 * Groups the savings fields so that calculators can share them. Each field finds its control
 * through the form directive around it, so this must stand inside a form.
 */
import { Component, input } from '@angular/core';
import { CalculatorOption } from '../services/calculatorRequest';
import { ZqMModalSelect } from './zqMModalSelect';
import { ZqMNumberField } from './zqMNumberField';

/** The fields of regular savings, within a form. */
@Component({
  selector: 'nuv-savings-fields',
  templateUrl: './html/savings-fields.html',
  host: { class: 'stack' },
  imports: [ZqMModalSelect, ZqMNumberField],
})
export class SavingsFields {
  readonly frequencies = input.required<readonly CalculatorOption[]>();
  readonly years = input.required<readonly CalculatorOption[]>();
}
