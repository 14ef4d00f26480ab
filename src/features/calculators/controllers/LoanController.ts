/*
 * Works out a loan's payment or its amount, depending on the chosen calculation type. The form
 * record becomes a plain request, which the engine checks and calculates in a single call.
 * Refusals keep the member on the form; otherwise the figures are stored with their entries and
 * the results screen opens.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { NuvOutlet } from '@navigation/nuvOutlet';
import { CalculatorLoanService, LoanRequest, LoanResult } from '../services/CalculatorLoanService';
import { CalculatorForm } from '../services/CalculatorUIService';
import { CalculatorOption } from '../services/calculatorRequest';
import { loanFrequencies, loanTerm, optionsOf } from '../services/options';
import { loanYearsOf } from '../services/settingsTables';
import { Calculator } from './Calculator';

interface LoanFormData {
  calcType: CalculatorOption<string>;
  loanAmount?: number;
  loanPayment?: number;
  paymentFrequency?: CalculatorOption;
  interestRate?: number;
  loanTerm?: CalculatorOption;
}

/** The payment for a loan, or the loan that a payment repays. */
@Component({ selector: 'nuv-loan', template: '<nuv-outlet />', imports: [NuvOutlet] })
export class LoanController extends Calculator {
  private readonly CalculatorLoanService = this.prepared(inject(CalculatorLoanService));

  /**
   * Must stay above formData, whose first value is taken from this list.
   */
  readonly calcTypes = optionsOf(this.TextProperties, {
    'calcTypePayment.Label': 'payment',
    'calcTypeAmount.Label': 'amount',
  });
  readonly frequencies = loanFrequencies(this.TextProperties);
  readonly loanTerms = loanYearsOf(this.ControlProperties).map((years) => loanTerm(this.TextProperties, years));

  readonly formData = signal<LoanFormData>({ calcType: this.calcTypes[0] });
  /**
   * Follows the chosen type, so it changes as soon as formData gets another calcType.
   */
  readonly isAmountSought = computed(() => this.formData().calcType.value === 'amount');
  readonly result = signal<(LoanResult & { given: LoanFormData }) | undefined>(undefined);

  calculate(form: CalculatorForm): void {
    const request = requestOf(this.formData());
    // Checking and calculating are one call here, so passes comes after it and must run before the
    // result is read.
    this.CalculatorLoanService.calculateLoan(request);
    if (!this.passes(form, request)) return;

    this.result.set(request.result && { ...request.result, given: this.formData() });
    // goOnTo also records the state as reached; without that, entering the results would lead back
    // to the first step.
    this.goOnTo('app.loan.results');
  }

  edit(): void {
    this.moves.goBackTo('app.loan.step1');
  }
}

function requestOf(data: LoanFormData): LoanRequest {
  return {
    calcType: data.calcType.value,
    loanAmount: data.loanAmount,
    loanPayment: data.loanPayment,
    paymentFrequency: data.paymentFrequency?.value,
    interestRate: data.interestRate,
    loanTerm: data.loanTerm?.value,
  };
}
