import { Component, inject } from '@angular/core';
import { NuvOutcome } from '@core/directives/nuvOutcome';
import { RetirementPlannerController } from '../controllers/RetirementPlannerController';
import { RESULTS } from '../directives/pieces';
import { SentenceFigure } from '../directives/sentenceFigure';

@Component({
  selector: 'nuv-retirement-planner-results',
  templateUrl: '../html/retirement-planner-results.html',
  imports: [RESULTS, NuvOutcome, SentenceFigure],
})
export class RetirementPlannerResults {
  readonly planner = inject(RetirementPlannerController);
  readonly texts = this.planner.TextProperties;
}
