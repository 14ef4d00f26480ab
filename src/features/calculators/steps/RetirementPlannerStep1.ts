/*
 * Edits the ages, the years of retirement and the required income within the planner's form data,
 * with the check `filled` on each of these fields.
 */
import { Component, inject } from '@angular/core';
import { NuvStep } from '@core/directives/nuvStep';
import { editing } from '@core/forms';
import { RetirementPlannerController } from '../controllers/RetirementPlannerController';
import { INPUTS } from '../directives/pieces';
import { ZqMCalcWarnings } from '../directives/zqMCalcWarnings';
import { filled } from '../services/filled';

@Component({
  selector: 'nuv-retirement-planner-step1',
  templateUrl: '../html/retirement-planner-step1.html',
  imports: [INPUTS, NuvStep, ZqMCalcWarnings],
})
export class RetirementPlannerStep1 {
  readonly planner = inject(RetirementPlannerController);
  readonly texts = this.planner.TextProperties;

  /**
   * Built on the controller's own form data, which steps 2 and 3 edit too, each naming other
   * fields.
   */
  readonly form = editing(this.planner.formData, {
    currentAge: [filled],
    retirementAge: [filled],
    retirementYears: [filled],
    requiredIncome: [filled],
  });
}
