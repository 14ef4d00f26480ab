import { Injectable } from '@angular/core';
import { CalculatorLendingObj, PAY_PERIODS_PER_YEAR } from './CalculatorLendingObj';
import { principalFor } from './amortizationSchedule';
import { CalculatorEngine } from './calculatorEngine';
import { CalculatorMessage, InputValue } from './calculatorRequest';
import { convertToMoney } from './moneyText';
import { asNumber, isChosen } from './numericTests';

export interface LoanRequest {
  /** "payment" seeks the payment for the amount; any other type the amount for the payment. */
  calcType: string;
  loanAmount?: InputValue;
  loanPayment?: InputValue;
  /** Payments a year. */
  paymentFrequency: InputValue;
  /** Percent a year. */
  interestRate: InputValue;
  /** Years. */
  loanTerm: InputValue;
  errAry?: CalculatorMessage[];
  result?: LoanResult;
}

export interface LoanResult {
  /** The payment or the amount that was sought. */
  loanResult: number;
  totalAmount: number;
  totalInterest: number;
}

/** The payment for a loan, or the loan that a payment repays. */
@Injectable({ providedIn: 'root' })
export class CalculatorLoanService extends CalculatorEngine {
  /** Leaves the errors in `errAry`, or else the answer in `result`. */
  calculateLoan(params: LoanRequest): void {
    params.errAry = this.errorsOf(params);
    if (params.errAry.length === 0) this.doCalculation(params);
  }

  doCalculation(params: LoanRequest): void {
    const [periodsPerYear, interestRate, years] = [params.paymentFrequency, params.interestRate, params.loanTerm].map(
      Number,
    );
    const isPaymentSought = params.calcType === 'payment';

    const loan = new CalculatorLendingObj({
      mortgageAmount: isPaymentSought
        ? Number(params.loanAmount)
        : principalFor(Number(params.loanPayment), interestRate / 100 / periodsPerYear, years * periodsPerYear),
      interestRate,
      paymentFrequency: PAY_PERIODS_PER_YEAR.indexOf(periodsPerYear),
      payPeriodsPerYear: periodsPerYear,
      amortization: years,
      termLength: years * 12,
    });
    loan.setRateFactor(periodsPerYear);
    loan.calculate();

    params.result = {
      loanResult: isPaymentSought ? loan.getPayment() : loan.getAmount(),
      totalAmount: loan.getTotalPayment(),
      totalInterest: loan.getTotalInterestCost(),
    };
  }

  private errorsOf(params: LoanRequest): CalculatorMessage[] {
    const errors: CalculatorMessage[] = [];
    const amount = params.calcType === 'payment' ? 'loanAmount' : 'loanPayment';
    const interestRate = asNumber(params.interestRate);

    if (!this.isWithin(asNumber(params[amount]), `${amount}Min.Number`, `${amount}Max.Number`)) {
      errors.push({ field: amount, message: this.rangeMessage(amount) });
    }
    if (!isChosen(params.paymentFrequency))
      errors.push({ field: 'paymentFrequency', message: this.texts.get('paymentFrequency.Error') });
    // Without interest there is no schedule, whatever limit the host sets.
    if (
      interestRate === 0 ||
      !this.isWithin(interestRate, 'totalInterestMin.Percentage', 'totalInterestMax.Percentage')
    ) {
      errors.push({ field: 'interestRate', message: this.texts.get('interestRate.Error') });
    }
    if (!isChosen(params.loanTerm)) errors.push({ field: 'loanTerm', message: this.texts.get('loanTerm.Error') });
    return errors;
  }

  /** "The loan must be between $300 and $999,999,999." */
  private rangeMessage(amount: 'loanAmount' | 'loanPayment'): string {
    const [min, max] = ['Min', 'Max'].map((end) =>
      convertToMoney(this.limit(`${amount}${end}.Number`), { showCents: false }),
    );
    return `${this.texts.get(`${amount}.Error`)} ${min} ${this.texts.get('paymentOrAmountConnectWord.Label')} ${max}.`;
  }
}
