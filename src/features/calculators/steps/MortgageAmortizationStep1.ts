/*
 * Offers the amortization inputs, with the form built on the controller's form data, so that what
 * the member enters goes to the controller and nothing is kept here.
 */
import { Component, inject } from '@angular/core';
import { MortgageController } from '../controllers/MortgageController';
import { INPUTS } from '../directives/pieces';
import { ZqMMortgagePaymentForm } from '../directives/zqMMortgagePaymentForm';
import { mortgageForm } from '../services/mortgageForm';

@Component({
  selector: 'nuv-mortgage-amortization-step1',
  templateUrl: '../html/mortgage-amortization-step1.html',
  imports: [INPUTS, ZqMMortgagePaymentForm],
})
export class MortgageAmortizationStep1 {
  readonly mortgage = inject(MortgageController);

  readonly form = mortgageForm(this.mortgage.formData);
}
