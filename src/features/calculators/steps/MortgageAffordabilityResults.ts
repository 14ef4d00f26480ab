/*
 * Supplies the mortgage affordability results with their texts, the figures to list and a sentence
 * for when there is nothing to show. The controller is injected first because the texts are read
 * from it.
 */
import { Component, inject } from '@angular/core';
import { spoken } from '@common/spoken';
import { MortgageController } from '../controllers/MortgageController';
import { MortgageCompareRow } from '../directives/mortgageCompareRow';
import { RESULTS } from '../directives/pieces';

@Component({
  selector: 'nuv-mortgage-affordability-results',
  templateUrl: '../html/mortgage-affordability-results.html',
  imports: [RESULTS, MortgageCompareRow],
})
export class MortgageAffordabilityResults {
  readonly mortgage = inject(MortgageController);
  readonly texts = this.mortgage.TextProperties;
  readonly notCalculated = spoken('Nothing has been calculated yet.');

  /**
   * Each row pairs the key of a label with the name of a figure, so another row needs both. `as
   * const` keeps the names as literal types rather than plain strings.
   */
  readonly rows = [
    { key: 'MortgageAffordabilityMaxMonthlyPaymentEnhanced.Label', figure: 'actualMonthlyMortgageAmountOutput' },
    { key: 'MortgageAffordabilityMaxMortgageEnhanced.Label', figure: 'maxMortgageAmount' },
    { key: 'MortgageAffordabilityDefaultInsurance.Label', figure: 'insurancePremium' },
    { key: 'MortgageAffordabilityNetMortgage.Label', figure: 'netMortgageAmount' },
    { key: 'MortgageAffordabilityMaxHousePriceEnhanced.Label', figure: 'maxHousePrice' },
  ] as const;
}
