/*
 * Checks and answers the requests of the mortgage calculators. Each calculator has a validating
 * method, which starts a fresh list of errors on the request, and a calculating one, which hands
 * the request to a function of its own and writes the answer back. Validation comes first: the
 * calculations do not repeat its checks, and the one for the amortization adds to its errors.
 * Limits and messages are looked up by keys built from the field names, so the settings and texts
 * have to be in place before a request is handled.
 */
import { Injectable, inject } from '@angular/core';
import { Properties } from '@common/properties';
import { CalculatorMathService } from './CalculatorMathService';
import { affordability } from './affordability';
import { PREPAYMENT } from './amortizationSchedule';
import { CalculatorEngine } from './calculatorEngine';
import { CalculatorMessage, InputValue } from './calculatorRequest';
import { mortgageAmortization, mortgagePayment, payPeriodsPerYear } from './mortgageRepayment';
import {
  AffordabilityRequest,
  AmortizationRequest,
  MortgageRequest,
  PaymentRequest,
  RepaymentRequest,
} from './mortgageRequest';
import { asNumber, convertsToNumber, isChosen } from './numericTests';

/** Marks a field with a message, by default its own. */
type Refuse = (field: string, key?: string) => void;

/** The engine of the mortgage calculators: what can be afforded, the payment, and how long a payment takes. */
@Injectable({ providedIn: 'root' })
export class CalculatorMortgageService extends CalculatorEngine {
  private readonly CalculatorMathService = inject(CalculatorMathService);

  override setControlProperties(props: Properties): void {
    super.setControlProperties(props);
    // The math service keeps its own settings. Without this line its rule for prices over $500,000
    // would not follow the settings given here.
    this.CalculatorMathService.setControlProperties(props);
  }

  validateAffordability(request: AffordabilityRequest): void {
    const refuse = this.startErrors(request);
    if (!this.isAbove(request.annualIncome, 'annualIncomeMin.Number')) refuse('annualIncome');
    if (!this.isAbove(request.downPayment, 'downPaymentMin.Number')) refuse('downPayment');
    if (!isChosen(request.amortizationPeriod?.value)) refuse('amortizationPeriod');
    this.validateRate(request, refuse);
    validateTerm(request, refuse);
    // The field names also form the keys of the limits, debtPayments giving debtPaymentsMin.Number
    // and debtPaymentsMax.Number. Renaming a field here means renaming its settings and its
    // message.
    for (const field of ['debtPayments', 'propertyTax', 'condominiumFee', 'heatingCost'] as const) {
      if (!this.isFine(request[field], `${field}Min.Number`, `${field}Max.Number`)) refuse(field);
    }
  }

  calculateAffordability(request: AffordabilityRequest): void {
    const { result, notices } = affordability(request, this.CalculatorMathService);
    request.result = result;
    // The calculation returns only the keys of its notices. The list is replaced each time, so
    // notices of an earlier answer do not stay.
    request.warAry = notices.map((key) => ({ message: this.texts.get(key) }));
  }

  validatePayment(request: PaymentRequest): void {
    const refuse = this.startErrors(request);
    if (!this.isFine(request.mortgageAmount, 'mortgageAmountMin.Number')) refuse('mortgageAmount');
    if (!isChosen(request.amortizationPeriod?.value)) refuse('amortizationPeriod');
    if (!isChosen(request.paymentFrequency?.value)) refuse('paymentFrequency');
    this.validateRate(request, refuse);
    validateTerm(request, refuse);
    // The last payment that a lump sum can go with: 25 years of 12 payments give 300. If the years
    // are not a number this is NaN, and the comparison with it refuses nothing more.
    this.validatePrepayment(request, refuse, Number(request.amortizationPeriod?.value) * payPeriodsPerYear(request));
  }

  calculatePayment(request: PaymentRequest): void {
    request.result = mortgagePayment(request, this.texts);
  }

  validateAmortization(request: AmortizationRequest): void {
    const refuse = this.startErrors(request);
    if (!this.isFine(request.mortgageAmount, 'mortgageAmountMin.Number')) refuse('mortgageAmount');
    if (!convertsToNumber(request.mortgagePayment)) refuse('mortgagePayment');
    else if (Number(request.mortgagePayment) > asNumber(request.mortgageAmount))
      refuse('mortgagePayment', 'paymentLargeThanAmount.Error');
    if (!isChosen(request.paymentFrequency?.value)) refuse('paymentFrequency');
    this.validateRate(request, refuse);
    // No last payment is passed, since the length of the mortgage is not known before the
    // calculation. A lump sum that comes too late is refused there.
    this.validatePrepayment(request, refuse);
  }

  /** What only the schedule shows is added to the errors, and leaves no result. */
  calculateAmortization(request: AmortizationRequest): void {
    const answer = mortgageAmortization(request, this.texts, this.limit('amortizationMax.Number'));
    // A text is the key of the message for a refusal, not an answer. The list is created only if
    // there is none, so errors found by validation are kept.
    if (typeof answer === 'string') (request.errAry ??= []).push({ message: this.texts.get(answer) });
    else request.result = answer;
  }

  private isFine(value: InputValue, minKey: string, maxKey?: string): boolean {
    return this.isWithin(asNumber(value), minKey, maxKey);
  }

  /**
   * The minimum itself is refused, so with a minimum of 0 a value must be positive. Values that do
   * not convert to a number are refused before the comparison.
   */
  private isAbove(value: InputValue, minKey: string): boolean {
    return convertsToNumber(value) && !(Number(value) <= this.limit(minKey));
  }

  private startErrors(request: MortgageRequest): Refuse {
    // The request and the function returned share this new list, so each refusal shows on the
    // request at once and errors of an earlier validation are gone.
    const errors: CalculatorMessage[] = (request.errAry = []);
    return (field, key = `${field}.Error`) => errors.push({ field, message: this.texts.get(key) });
  }

  private validateRate(request: MortgageRequest, refuse: Refuse): void {
    // A product brings its own rate and term, so the fields for a rate of one's own are not looked
    // at, whatever they hold.
    if (!request.customRate) {
      if (!request.product?.value) refuse('product');
      return;
    }
    if (!this.isFine(request.interestRate, 'interestRateMin.Percentage', 'interestRateMax.Percentage'))
      refuse('interestRate');
    if (!request.mortgageTerm?.value) refuse('mortgageTerm');
  }

  private validatePrepayment(request: RepaymentRequest, refuse: Refuse, lastPayment = Infinity): void {
    // Without a prepayment the kind is undefined and matches none of the checks below, so leftover
    // amounts do no harm.
    const kind = request.hasPrepayment ? request.prepayment?.value : undefined;
    // A single lump sum counts as an amount too, and goes on to have its payment number checked
    // after the return below.
    const isAmount = kind === PREPAYMENT.everyPeriod || kind === PREPAYMENT.everyYear || kind === PREPAYMENT.once;
    if (isAmount && !this.isFine(request.prepaymentAmount, 'prepaymentAmountMin.Number')) refuse('prepaymentAmount');
    if (kind === PREPAYMENT.percentage && !this.isFine(request.prepaymentPercentage, 'prepaymentPercentageMin.Number'))
      refuse('prepaymentPercentage');
    if (kind !== PREPAYMENT.once) return;
    if (!this.isAbove(request.prepaymentPeriod, 'prepaymentPeriodMin.Number')) refuse('prepaymentPeriod');
    else if (Number(request.prepaymentPeriod) > lastPayment)
      refuse('prepaymentPeriod', 'prepaymentPeriodLargerThanAmortization.Error');
  }
}

/** A rate must not hold for longer than the mortgage runs. */
function validateTerm(request: AffordabilityRequest | PaymentRequest, refuse: Refuse): void {
  // The term of one's own counts only with a rate of one's own. Otherwise, or if it is missing,
  // the term of the product is taken.
  const term = (request.customRate && request.mortgageTerm?.term) || request.product?.term;
  // Equal lengths pass: 120 months are refused for 5 years but not for 10. A missing term or
  // amortization becomes NaN, for which the comparison is false, so it adds no second error here.
  if (Number(term) > 12 * Number(request.amortizationPeriod?.value))
    refuse('amortizationPeriod', 'TermLargerThanAmortization.Error');
}
