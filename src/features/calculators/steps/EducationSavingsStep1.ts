/*
 * Puts the first education savings step on screen, with the child's age, the school years and the
 * costs. Its form is built on the controller's `formData`, and each of its fields has the `filled`
 * check.
 */
import { Component, inject } from '@angular/core';
import { NuvStep } from '@core/directives/nuvStep';
import { editing } from '@core/forms';
import { EducationSavingsController } from '../controllers/EducationSavingsController';
import { INPUTS } from '../directives/pieces';
import { filled } from '../services/filled';

@Component({
  selector: 'nuv-education-savings-step1',
  templateUrl: '../html/education-savings-step1.html',
  imports: [INPUTS, NuvStep],
})
export class EducationSavingsStep1 {
  /**
   * Must stay the first field, since the initializers below read it.
   */
  readonly education = inject(EducationSavingsController);
  readonly texts = this.education.TextProperties;

  readonly form = editing(this.education.formData, {
    childCurrentAge: [filled],
    ageStartSchool: [filled],
    yearsAtSchool: [filled],
    respAnnualTuition: [filled],
    roomAndBoard: [filled],
    inflation: [filled],
  });
}
