/*
 * Edits the pensions and other yearly income within the planner's form data, with the check
 * `filled` on each of these fields.
 */
import { Component, inject } from '@angular/core';
import { NuvStep } from '@core/directives/nuvStep';
import { editing } from '@core/forms';
import { RetirementPlannerController } from '../controllers/RetirementPlannerController';
import { INPUTS } from '../directives/pieces';
import { ZqMCalcWarnings } from '../directives/zqMCalcWarnings';
import { filled } from '../services/filled';

@Component({
  selector: 'nuv-retirement-planner-step3',
  templateUrl: '../html/retirement-planner-step3.html',
  imports: [INPUTS, NuvStep, ZqMCalcWarnings],
})
export class RetirementPlannerStep3 {
  readonly planner = inject(RetirementPlannerController);
  readonly texts = this.planner.TextProperties;

  /**
   * These fields carry `filled` as well, so somebody without a pension has to enter something
   * here, such as 0, for the check to see a value.
   */
  readonly form = editing(this.planner.formData, {
    annualGovernmentPension: [filled],
    annualCompanyPension: [filled],
    annualOtherIncome: [filled],
  });
}
