/*
 * Turns a mortgage request into a payment or an amortization, with the interest, balance and
 * savings that go with it. Both calculations take the same path: the request becomes a lending
 * object, which is calculated and then read. The payment calculation hands in the amortization.
 * The other hands in 0, switches the mode to find it, and answers with a text key instead of
 * figures where a check fails.
 */
import { Properties } from '@common/properties';
import { CalculatorLendingObj, LENDING_MODE, PAY_PERIODS_PER_YEAR } from './CalculatorLendingObj';
import { PREPAYMENT, ratePerPeriod } from './amortizationSchedule';
import {
  AmortizationRequest,
  AmortizationResult,
  PaymentRequest,
  PaymentResult,
  RepaymentRequest,
  chosenRate,
} from './mortgageRequest';
import { roundCents } from './timeValue';

/** Years, of the list of amortization choices. A mortgage that would run a little longer may end in time through its prepayments. */
const LONGEST_CHOICE = 35;

/** The payment that repays the mortgage within its amortization period. */
export function mortgagePayment(request: PaymentRequest, texts: Properties): PaymentResult {
  const lending = lendingOf(request, texts, Number(request.amortizationPeriod?.value));
  lending.calculate();
  return { mortgagePaymentResult: lending.getPayment(), ...costsOf(lending, request) };
}

/** How long the payment takes to repay the mortgage, or the key of the reason why there is no answer. */
export function mortgageAmortization(
  request: AmortizationRequest,
  texts: Properties,
  longestYears: number,
): AmortizationResult | string {
  // Cents are dropped before the check and the calculation, so 1,000.90 counts as 1,000.
  const payment = Math.trunc(Number(request.mortgagePayment));
  // Negated so that a missing payment, which becomes NaN, is refused too. A payment that only
  // equals the first interest would never reduce the debt.
  if (!(payment > firstInterest(request))) return 'paymentIsSmallerThanInterest.Error';

  const lending = lendingOf(request, texts, 0);
  lending.setMode(LENDING_MODE.findAmortization);
  lending.setAmortizationPayment(payment);
  lending.calculate();

  // A missing part counts as 0: 22 years and 9 months make 273, so a term of 300 months is refused
  // below.
  const months = 12 * (lending.getAmortizationPeriodYears() ?? 0) + (lending.getAmortizationPeriodMonths() ?? 0);
  if (chosenRate(request).term > months) return 'TermLargerThanAmortization.Error';
  const isPrepaidOnce = request.hasPrepayment && request.prepayment?.value === PREPAYMENT.once;
  // A lump sum due after the last scheduled payment would never be made. The other kinds of
  // prepayment skip this check.
  if (isPrepaidOnce && Number(request.prepaymentPeriod) > lending.getScheduleTotalPaymentCount())
    return 'prepaymentPeriodLargerThanAmortization.Error';
  if (lending.amortizationPeriodTooGreat() || lending.getSchedulePaymentYear() > longestYears)
    return 'paymentIsSmallerThanInterest.Error';

  return {
    mortgageAmortizationResult: lending.getAmortizationPeriod(),
    ...costsOf(lending, request),
    amortizationPeriod: String(Math.min(lending.getAmortizationinYear(), LONGEST_CHOICE)),
  };
}

/**
 * Without a choice the index is NaN and the result undefined.
 */
export function payPeriodsPerYear({ paymentFrequency }: RepaymentRequest): number {
  return PAY_PERIODS_PER_YEAR[Number(paymentFrequency?.value)];
}

/** Of the first period. It counts as compounded twice a year, whatever the type of the rate. */
function firstInterest(request: AmortizationRequest): number {
  const yearlyRate = Number(chosenRate(request).rate) / 100;
  const rate = ratePerPeriod(yearlyRate, 2, payPeriodsPerYear(request));
  return roundCents(Number(request.mortgageAmount) * rate);
}

/**
 * Sets all that the request decides but does not calculate, so that a caller can still change the
 * mode first.
 */
function lendingOf(request: RepaymentRequest, texts: Properties, amortization: number): CalculatorLendingObj {
  const { rate, type, term } = chosenRate(request);
  const lending = new CalculatorLendingObj({
    mortgageAmount: Number(request.mortgageAmount),
    interestRate: Number(rate),
    paymentFrequency: Number(request.paymentFrequency?.value),
    payPeriodsPerYear: payPeriodsPerYear(request),
    amortization,
    termLength: term,
    TextProperties: texts,
  });
  lending.setInterestRateType(type);
  if (request.hasPrepayment) {
    const kind = Number(request.prepayment?.value);
    const amount = Number(request.prepaymentAmount ?? 0);
    const percentage = Number(request.prepaymentPercentage ?? 0);
    // Payments count from 1: an empty entry, 0 or 0.5 becomes 1, and 3.9 becomes 3.
    const paymentNumber = Math.trunc(Number(request.prepaymentPeriod)) || 1;
    lending.setPrePaymentInfo(kind, amount, percentage, paymentNumber);
  }
  return lending;
}

/**
 * Reads figures only, so the lending must have been calculated before.
 */
function costsOf(lending: CalculatorLendingObj, request: RepaymentRequest) {
  // A term of 0 makes this 0, and the spread below then adds none of the three figures.
  const ofTerm = chosenRate(request).term && {
    interestCostonTerm: lending.getInterestCostAtTerm(),
    balanceOwingatTerm: lending.getBalanceAtTerm(),
    savingForTerm: lending.getTermInterestSaved(),
  };
  return {
    ...(ofTerm || {}),
    totalInterest: lending.getTotalInterestCost(),
    prepaymentSavings: lending.getInterestSaved(),
    paidOffEarlier: lending.getSavedTime(),
  };
}
