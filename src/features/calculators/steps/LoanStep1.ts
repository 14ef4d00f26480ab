/*
 * Puts the loan calculator's entry step on screen, with a form built on the controller's
 * `formData`.
 */
import { Component, inject } from '@angular/core';
import { editing } from '@core/forms';
import { LoanController } from '../controllers/LoanController';
import { INPUTS } from '../directives/pieces';
import { ZqMButtonBar } from '../directives/zqMButtonBar';
import { filled } from '../services/filled';

@Component({ selector: 'nuv-loan-step1', templateUrl: '../html/loan-step1.html', imports: [INPUTS, ZqMButtonBar] })
export class LoanStep1 {
  readonly loan = inject(LoanController);

  /**
   * `calcType` has an empty list and so no check of its own, while the amount, the payment and the
   * other fields are each checked with `filled`.
   */
  readonly form = editing(this.loan.formData, {
    calcType: [],
    loanAmount: [filled],
    loanPayment: [filled],
    paymentFrequency: [filled],
    interestRate: [filled],
    loanTerm: [filled],
  });
}
