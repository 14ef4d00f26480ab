/*
 * Hands the payment results template the controller and its texts; the figures are read from the
 * controller, so this class derives and stores nothing itself.
 */
import { Component, inject } from '@angular/core';
import { MortgageController } from '../controllers/MortgageController';
import { MortgageCompareRow } from '../directives/mortgageCompareRow';
import { MortgageCosts } from '../directives/mortgageCosts';
import { RESULTS } from '../directives/pieces';

@Component({
  selector: 'nuv-mortgage-payment-results',
  templateUrl: '../html/mortgage-payment-results.html',
  imports: [RESULTS, MortgageCosts, MortgageCompareRow],
})
export class MortgagePaymentResults {
  readonly mortgage = inject(MortgageController);
  readonly texts = this.mortgage.TextProperties;
}
