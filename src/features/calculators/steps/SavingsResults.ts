/*
 * Hands the savings results template the controller and its texts, and derives nothing itself.
 */
import { Component, inject } from '@angular/core';
import { SavingsController } from '../controllers/SavingsController';
import { RESULTS } from '../directives/pieces';

@Component({ selector: 'nuv-savings-results', templateUrl: '../html/savings-results.html', imports: [RESULTS] })
export class SavingsResults {
  readonly savings = inject(SavingsController);
  readonly texts = this.savings.TextProperties;
}
