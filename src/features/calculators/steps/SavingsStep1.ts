/*
 * Offers the savings inputs on the controller's form data. The fields and their checks come from
 * SAVINGS_FIELDS, which the TFSA step uses too, so a change there reaches both.
 */
import { Component, inject } from '@angular/core';
import { editing } from '@core/forms';
import { SavingsController } from '../controllers/SavingsController';
import { INPUTS } from '../directives/pieces';
import { SavingsFields } from '../directives/savingsFields';
import { SAVINGS_FIELDS } from '../services/savingsForm';

@Component({
  selector: 'nuv-savings-step1',
  templateUrl: '../html/savings-step1.html',
  imports: [INPUTS, SavingsFields],
})
export class SavingsStep1 {
  readonly savings = inject(SavingsController);

  readonly form = editing(this.savings.formData, SAVINGS_FIELDS);
}
