/*
 * Puts the second education savings step on screen, with income, savings, return and
 * contributions. It builds its form on the same controller property as the first step, but lists
 * only the fields asked for here.
 */
import { Component, inject } from '@angular/core';
import { NuvStep } from '@core/directives/nuvStep';
import { editing } from '@core/forms';
import { EducationSavingsController } from '../controllers/EducationSavingsController';
import { INPUTS } from '../directives/pieces';
import { filled } from '../services/filled';

@Component({
  selector: 'nuv-education-savings-step2',
  templateUrl: '../html/education-savings-step2.html',
  imports: [INPUTS, NuvStep],
})
export class EducationSavingsStep2 {
  /**
   * Field initializers run from top to bottom, so this one has to precede `texts` and `form`.
   */
  readonly education = inject(EducationSavingsController);
  readonly texts = this.education.TextProperties;

  readonly form = editing(this.education.formData, {
    netFamilyIncome: [filled],
    currentEduSavings: [filled],
    annualRateOfReturn: [filled],
    contributionAmount: [filled],
    contributionFrequency: [filled],
  });
}
