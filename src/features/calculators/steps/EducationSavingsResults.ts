/*
 * Supplies the education savings results with their texts, the figures to list and a sentence of
 * advice. All of it comes from the injected controller, whose result may still be undefined.
 */
import { Component, computed, inject } from '@angular/core';
import { NuvOutcome } from '@core/directives/nuvOutcome';
import { EducationSavingsController } from '../controllers/EducationSavingsController';
import { RESULTS } from '../directives/pieces';
import { convertToMoney } from '../services/moneyText';

@Component({
  selector: 'nuv-education-savings-results',
  templateUrl: '../html/education-savings-results.html',
  imports: [RESULTS, NuvOutcome],
})
export class EducationSavingsResults {
  readonly education = inject(EducationSavingsController);
  readonly texts = this.education.TextProperties;

  /**
   * `as const` keeps each key and figure as a literal type, so a misspelt name can be caught where
   * it is used as a key.
   */
  readonly rows = [
    { key: 'yourContribution.Label', figure: 'totalSelfContribution' },
    { key: 'governmentContribution.Label', figure: 'totalGovContribution' },
    { key: 'projectedEarning.Label', figure: 'totalInterest' },
    { key: 'respProjectedEducationCosts.Label', figure: 'totalSchoolCost' },
    { key: 'projectedRESPBalance.Label', figure: 'totalRespBalance' },
  ] as const;

  readonly advice = computed(() => {
    // Without a result the empty object stands in, so the amount falls back to 0 and the frequency
    // label is undefined, and nothing throws.
    const { given, suggestContributionAmount = 0 } = this.education.result() ?? {};
    const amount = convertToMoney(suggestContributionAmount, { showCents: false });
    return this.texts.get('respFailureDetail.Label', [amount, given?.contributionFrequency?.label]);
  });
}
