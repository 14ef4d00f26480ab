import { Injectable } from '@angular/core';
import shippedSettings from '../data/loan-control.json';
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
    const periodsPerYear = Number(params.paymentFrequency);
    const interestRate = Number(params.interestRate);
    const years = Number(params.loanTerm);
    const isPaymentSought = params.calcType === 'payment';

    const ratePerPeriod = interestRate / 100 / periodsPerYear;
    const amountRepaid = () => principalFor(Number(params.loanPayment), ratePerPeriod, years * periodsPerYear);

    const loan = new CalculatorLendingObj({
      mortgageAmount: isPaymentSought ? Number(params.loanAmount) : amountRepaid(),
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
    const refuse = (field: string, message = this.texts.get(`${field}.Error`)) => errors.push({ field, message });

    const isAmountFine = this.isWithin(asNumber(params[amount]), `${amount}Min.Number`, `${amount}Max.Number`);
    const rate = asNumber(params.interestRate);
    // Without interest there is no schedule, whatever limit the host sets.
    const isRateFine = rate !== 0 && this.isWithin(rate, 'totalInterestMin.Percentage', 'totalInterestMax.Percentage');

    if (!isAmountFine) refuse(amount, this.rangeMessage(amount));
    if (!isChosen(params.paymentFrequency)) refuse('paymentFrequency');
    if (!isRateFine) refuse('interestRate');
    if (!isChosen(params.loanTerm)) refuse('loanTerm');
    return errors;
  }

  /** "The loan must be between $300 and $999,999,999." */
  private rangeMessage(amount: 'loanAmount' | 'loanPayment'): string {
    const named = (end: 'Min' | 'Max') => {
      const key = `${amount}${end}.Number` as const;
      // A limit that the host leaves out restricts nothing, but the sentence needs both its ends.
      const limit = Number.isNaN(this.limit(key)) ? shippedSettings[key] : this.limit(key);
      return convertToMoney(limit, { showCents: false });
    };
    const [min, max] = [named('Min'), named('Max')];
    // Without the host's word for "and", a dash serves in either language.
    const and = this.texts.getText('paymentOrAmountConnectWord.Label') || '–';
    return `${this.texts.getText(`${amount}.Error`)} ${min} ${and} ${max}.`.trim();
  }
}
