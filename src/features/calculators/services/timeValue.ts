/**
 * The time value of money. Rates are fractions for one period, periods are cut to whole numbers,
 * and payments fall at the end of their period unless said otherwise. Amounts are computed in cents and never rounded.
 */

/** The payment for each period, negative for money received today. */
export function calculateAnnuityPayment(
  presentValue: number,
  futureValue: number,
  numberOfPeriods: number,
  interestRatePerPeriod: number,
  isPaymentAtBeginningOfPeriod = false,
): number {
  const [present, future] = [presentValue * 100, futureValue * 100];
  const periods = Math.trunc(numberOfPeriods);
  const rate = interestRatePerPeriod;
  if (rate === 0) return -(present + future) / periods / 100;
  const growth = (1 + rate) ** periods - 1;
  const capital = present + (present + future) / growth;
  const yieldPerPeriod = rate / timing(rate, isPaymentAtBeginningOfPeriod);
  return (capital * -yieldPerPeriod) / 100;
}

/** The value at the end of the last period, positive for money paid out. */
export function calculateFutureValue(
  paymentAmount: number,
  presentValue: number,
  interestRatePerPeriod: number,
  numberOfPeriods: number,
  isPaymentAtBeginningOfPeriod = false,
): number {
  const [payment, present] = [paymentAmount * 100, presentValue * 100];
  const periods = Math.trunc(numberOfPeriods);
  const rate = interestRatePerPeriod;
  if (rate === 0) return -(present + payment * periods) / 100;
  const perpetuity = (payment * timing(rate, isPaymentAtBeginningOfPeriod)) / rate;
  return (perpetuity - (1 + rate) ** periods * (present + perpetuity)) / 100;
}

/** Today's value of payments that grow with inflation, and of an amount at their end; positive for positive payments. */
export function calculatePresentValue(
  paymentAmount: number,
  futureValue: number,
  interestRatePerPeriod: number,
  numberOfPeriods: number,
  isPaymentAtBeginningOfPeriod = false,
  rateOfInflation = 0,
): number {
  const payment = paymentAmount * 100 * timing(interestRatePerPeriod, isPaymentAtBeginningOfPeriod);
  let value = futureValue * 100;
  for (let period = Math.trunc(numberOfPeriods) - 1; period >= 0; period--) {
    value = (value + payment * (1 + rateOfInflation) ** period) / (1 + interestRatePerPeriod);
  }
  return value / 100;
}

export function calculateInflatedValue(
  currentValue: number,
  inflationRatePerPeriod: number,
  numberOfPeriods: number,
): number {
  return (currentValue * 100 * (1 + inflationRatePerPeriod) ** Math.trunc(numberOfPeriods)) / 100;
}

/** The nearest cent; half a cent goes up. */
export function roundCents(value: number): number {
  // Adding 0 makes 0 of the negative zero that small losses give.
  return Math.round(value * 100) / 100 + 0;
}

/** A payment at the beginning of its period earns that period's interest. */
function timing(rate: number, atBeginning: boolean): number {
  return atBeginning ? 1 + rate : 1;
}
