/*
 * Joins the affordability template to the controller: labels come from its texts, and the form is
 * built on its form data, so this class keeps no figures of its own.
 */
import { Component, inject } from '@angular/core';
import { MortgageController } from '../controllers/MortgageController';
import { MortgageRateFields } from '../directives/mortgageRateFields';
import { INPUTS } from '../directives/pieces';
import { mortgageForm } from '../services/mortgageForm';

@Component({
  selector: 'nuv-mortgage-affordability-step1',
  templateUrl: '../html/mortgage-affordability-step1.html',
  imports: [INPUTS, MortgageRateFields],
})
export class MortgageAffordabilityStep1 {
  readonly mortgage = inject(MortgageController);
  readonly texts = this.mortgage.TextProperties;

  readonly form = mortgageForm(this.mortgage.formData);
}
