/*
 * Shows one scenario of the mortgage comparison, with its inputs next to its costs. It only
 * displays the result that it is given.
 */
import { Component, computed, input } from '@angular/core';
import { Properties } from '@common/properties';
import { resolved } from '@navigation/resolved';
import { rateText } from '../services/moneyText';
import { ScenarioResult } from '../services/mortgageScenario';
import { MortgageCosts } from './mortgageCosts';
import { RESULTS } from './pieces';

/** A scenario of the comparison: what was entered, and what it comes to. */
@Component({
  selector: 'zq-m-mortgage-result-list',
  templateUrl: './html/zq-m-mortgage-result-list.html',
  host: { class: 'stack' },
  imports: [RESULTS, MortgageCosts],
})
export class ZqMMortgageResultList {
  readonly texts = resolved<Properties>('TextProperties');

  readonly result = input.required<ScenarioResult>();

  /**
   * Converted first, because `rateText` is handed a number: "5.25" becomes 5.25, and a missing
   * rate becomes NaN.
   */
  readonly rate = computed(() => rateText(Number(this.result().interestRate)));
}
