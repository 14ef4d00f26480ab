import { Component, inject } from '@angular/core';
import { NuvOutcome } from '@core/directives/nuvOutcome';
import { RetirementPlannerController } from '../controllers/RetirementPlannerController';
import { RESULTS } from '../directives/pieces';

@Component({
  selector: 'nuv-retirement-planner-results',
  templateUrl: '../html/retirement-planner-results.html',
  styleUrl: '../html/retirement-planner-results.css',
  imports: [RESULTS, NuvOutcome],
})
export class RetirementPlannerResults {
  readonly planner = inject(RetirementPlannerController);
  readonly texts = this.planner.TextProperties;
}
