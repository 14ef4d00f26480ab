/*
 * Shows the planner's result and builds one sentence of advice from it, by putting the rounded
 * minimum contribution into a text of the controller.
 */
import { Component, computed, inject } from '@angular/core';
import { NuvOutcome } from '@core/directives/nuvOutcome';
import { RetirementPlannerController } from '../controllers/RetirementPlannerController';
import { RESULTS } from '../directives/pieces';
import { SentenceFigure } from '../directives/sentenceFigure';
import { convertToMoney } from '../services/moneyText';

@Component({
  selector: 'nuv-retirement-planner-results',
  templateUrl: '../html/retirement-planner-results.html',
  imports: [RESULTS, NuvOutcome, SentenceFigure],
})
export class RetirementPlannerResults {
  readonly planner = inject(RetirementPlannerController);
  readonly texts = this.planner.TextProperties;

  /** In whole dollars, as the field takes them. */
  readonly advice = computed(() => {
    // Without a result, or without this figure in it, the amount is written as 0, so the sentence
    // can be built at any time.
    const saving = convertToMoney(this.planner.result()?.minContributionRounded ?? 0, { showCents: false });
    return this.texts.get('tryIncreaseAnnualSavings.Label', [saving]);
  });
}
