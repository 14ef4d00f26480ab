import { Component, inject } from '@angular/core';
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
}
