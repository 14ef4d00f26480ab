import { Shape, id, list, nullable, number, record, text } from '@common/shape';
import dayjs from 'dayjs';
import advancedFormat from 'dayjs/plugin/advancedFormat';

dayjs.extend(advancedFormat);

/** A number, left in the form in which it came: the host wants its offer back exactly. */
const figure: Shape<number | string> = (value, at) => {
  number(value, at);
  return id(value, at);
};

export const payment = record({
  paymentFrequencyType: record({ frequencyType: text }),
  paymentAmount: figure,
  /** The total cost of borrowing. */
  cob: nullable(figure),
  apr: nullable(figure),
});

export const loanOffer = record({
  loanAmount: figure,
  termLength: figure,
  interestRate: figure,
  expiryDate: nullable(id),
  fees: nullable(figure),
  payments: nullable(list(payment)),
});

export type Payment = ReturnType<typeof payment>;
export type LoanOffer = ReturnType<typeof loanOffer>;

export function getPaymentFrequencyType(payments: LoanOffer['payments'], frequency: unknown): Payment | undefined {
  return payments?.find(({ paymentFrequencyType }) => paymentFrequencyType.frequencyType === frequency);
}

/** The values of the sentence about an offer's rate, fee and expiry. */
export function feeTokens({ interestRate, expiryDate, fees }: LoanOffer): Record<string, string> {
  // 0.07 times 100 is 7.000000000000001.
  const percent = Number((Number(interestRate) * 100).toPrecision(12));
  const expiry = dayjs(expiryDate ?? null);
  return {
    interestRate: `${percent}%`,
    offerExpiryDate: expiry.isValid() ? expiry.format('MMMM Do YYYY') : '',
    originationFee: `$${Number(fees)}`,
  };
}

export function aprText({ apr }: Payment): string {
  return apr === null || apr === undefined ? '' : `${(Number(apr) * 100).toFixed(2)}%`;
}
