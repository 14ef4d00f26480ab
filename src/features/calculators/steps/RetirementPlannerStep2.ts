/*
 * Edits the savings, the yearly contribution and the three rates within the planner's form data,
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
  selector: 'nuv-retirement-planner-step2',
  templateUrl: '../html/retirement-planner-step2.html',
  imports: [INPUTS, NuvStep, ZqMCalcWarnings],
})
export class RetirementPlannerStep2 {
  readonly planner = inject(RetirementPlannerController);
  readonly texts = this.planner.TextProperties;

  /**
   * A field belongs to one step alone: those named here appear in neither step 1 nor step 3, so
   * each step checks just its own.
   */
  readonly form = editing(this.planner.formData, {
    currentRetirementSavings: [filled],
    annualContribution: [filled],
    rateBeforeRetirement: [filled],
    rateAfterRetirement: [filled],
    rateOfInflation: [filled],
  });
}
