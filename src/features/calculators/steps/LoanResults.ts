import { Component, computed, inject } from '@angular/core';
import { LoanController } from '../controllers/LoanController';
import { RESULTS } from '../directives/pieces';

@Component({ selector: 'nuv-loan-results', templateUrl: '../html/loan-results.html', imports: [RESULTS] })
export class LoanResults {
  readonly loan = inject(LoanController);
  readonly texts = this.loan.TextProperties;

  /** Each key is named after what the member gave, and its text after what was found. */
  readonly heading = computed(() => {
    const isAmount = this.loan.result()?.given.calcType.value === 'amount';
    return this.texts.get(isAmount ? 'loanPaymentResult.Label' : 'loanAmountResult.Label');
  });
}
