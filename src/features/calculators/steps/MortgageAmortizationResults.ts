/*
 * Gives the amortization results template the controller, its texts and the resulting duration,
 * which is derived from the controller's result rather than stored here.
 */
import { Component, computed, inject } from '@angular/core';
import { plainText } from '@common/plainText';
import { MortgageController } from '../controllers/MortgageController';
import { MortgageCompareRow } from '../directives/mortgageCompareRow';
import { MortgageCosts } from '../directives/mortgageCosts';
import { RESULTS } from '../directives/pieces';

@Component({
  selector: 'nuv-mortgage-amortization-results',
  templateUrl: '../html/mortgage-amortization-results.html',
  imports: [RESULTS, MortgageCosts, MortgageCompareRow],
})
export class MortgageAmortizationResults {
  readonly mortgage = inject(MortgageController);
  readonly texts = this.mortgage.TextProperties;

  /**
   * The fallback hands plainText a string even while the result lacks this field.
   */
  readonly duration = computed(() => plainText(this.mortgage.result().mortgageAmortizationResult ?? ''));
}
