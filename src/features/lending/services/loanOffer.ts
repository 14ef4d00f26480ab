import { returned } from '@common/asItCame';
import { withSign } from '@common/money';
import { date, either, id, list, nullable, number, optional, record, text } from '@common/shape';
import dayjs from 'dayjs';
import advancedFormat from 'dayjs/plugin/advancedFormat';
import { words } from './words';

dayjs.extend(advancedFormat);

const PAYMENT = { paymentFrequencyType: returned(record({ frequencyType: text })), paymentAmount: number };

/** A member decides by its figures, so none of them may be missing, but for the fee of a loan that carries none. */
export const loanOffer = returned(
  record({
    loanAmount: number,
    termLength: number,
    interestRate: number,
    expiryDate: nullable(either(id, date)),
    fees: optional(number, 0),
    payments: list(returned(record(PAYMENT))),
  }),
);

export const payment = record({
  ...PAYMENT,
  /** The total cost of borrowing. */
  cob: number,
  apr: number,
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
  const percent = Number((interestRate * 100).toPrecision(12));
  const expiry = dayjs(expiryDate ?? null);
  return {
    interestRate: withSign(percent, '%'),
    offerExpiryDate: expiry.isValid() ? expiry.format(words('MMMM Do YYYY')) : '',
    originationFee: withSign(fees, '$'),
  };
}

export function aprText({ apr }: Payment): string {
  return withSign((apr * 100).toFixed(2), '%');
}
