import { Shape, id, list, nullable, number, record, text } from '@common/shape';
import dayjs from 'dayjs';
import advancedFormat from 'dayjs/plugin/advancedFormat';

dayjs.extend(advancedFormat);

/** A number, left in the form in which it came: the host wants its offer back exactly. */
const figure: Shape<number | string> = (value, at) => {
  number(value, at);
  return id(value, at);
};

const PAYMENT = { paymentFrequencyType: record({ frequencyType: text }), paymentAmount: figure };

/** A member decides by its figures, so none of them may be missing: an offer without its fee would read as one that has none. */
export const loanOffer = record({
  loanAmount: figure,
  termLength: figure,
  interestRate: figure,
  expiryDate: nullable(id),
  fees: figure,
  payments: list(record(PAYMENT)),
});

export const payment = record({
  ...PAYMENT,
  /** The total cost of borrowing. */
  cob: figure,
  apr: figure,
});

export type Payment = ReturnType<typeof payment>;
export type LoanOffer = ReturnType<typeof loanOffer>;

export function getPaymentFrequencyType<P extends LoanOffer['payments'][number]>(
  payments: readonly P[] | undefined,
  frequency: unknown,
): P | undefined {
  return payments?.find(({ paymentFrequencyType }) => paymentFrequencyType.frequencyType === frequency);
}

/** The values of the sentence about an offer's rate, fee and expiry. */
export function feeTokens({
  interestRate,
  expiryDate,
  fees,
}: Pick<LoanOffer, 'interestRate' | 'expiryDate' | 'fees'>): Record<string, string> {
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
  return `${(Number(apr) * 100).toFixed(2)}%`;
}
