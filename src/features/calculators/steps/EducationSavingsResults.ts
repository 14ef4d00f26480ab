import { Component, computed, inject } from '@angular/core';
import { NuvOutcome } from '@core/directives/nuvOutcome';
import { EducationSavingsController } from '../controllers/EducationSavingsController';
import { RESULTS } from '../directives/pieces';
import { limitOf } from '../services/calculatorEngine';
import { convertToMoney } from '../services/moneyText';

@Component({
  selector: 'nuv-education-savings-results',
  templateUrl: '../html/education-savings-results.html',
  imports: [RESULTS, NuvOutcome],
})
export class EducationSavingsResults {
  readonly education = inject(EducationSavingsController);
  readonly texts = this.education.TextProperties;

  readonly rows = [
    { key: 'yourContribution.Label', figure: 'totalSelfContribution' },
    { key: 'governmentContribution.Label', figure: 'totalGovContribution' },
    { key: 'projectedEarning.Label', figure: 'totalInterest' },
    { key: 'respProjectedEducationCosts.Label', figure: 'totalSchoolCost' },
    { key: 'projectedRESPBalance.Label', figure: 'totalRespBalance' },
  ] as const;

  /** Nothing for a member who contributes the most that the field takes already. */
  readonly advice = computed(() => {
    const { given, suggestContributionAmount = 0 } = this.education.result() ?? {};
    const most = limitOf(this.education.ControlProperties, 'contributionAmountMax.Number');
    const amount = suggestContributionAmount > most ? Math.floor(most) : suggestContributionAmount;
    if (amount <= Number(given?.contributionAmount)) return '';
    const frequency = given?.contributionFrequency?.label;
    return this.texts.get('respFailureDetail.Label', [convertToMoney(amount, { showCents: false }), frequency]);
  });
}
