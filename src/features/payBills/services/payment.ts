import { dayText } from '@common/localDay';
import { BillPayAccount, Payee } from './billRecords';

export type Timing = 'now' | 'later' | 'recurring';

/** A payment as far as the member has filled it in. Days are written "YYYY-MM-DD". */
export interface PayBillForm {
  readonly timing: Timing;
  readonly fromAccount: BillPayAccount | null;
  readonly payee: Payee | null;
  readonly amount: number | null;
  /** The day of the payment, or of the first of several. A payment that is made now goes out on the day of Confirm. */
  readonly entryDate: string;
  readonly frequency: number | null;
  readonly frequencyType: string;
  readonly expiryDate: string;
}

export interface PayBillRequest {
  readonly fromAccount: BillPayAccount;
  readonly payee: Payee;
  readonly amount: { readonly value: number; readonly currency?: unknown };
  readonly entryDate: string;
  readonly browserDate: string;
  readonly frequency?: number | '';
  readonly frequencyType?: string;
  readonly expiryDate?: string;
}

export const EMPTY_FORM: PayBillForm = {
  timing: 'now',
  fromAccount: null,
  payee: null,
  amount: null,
  entryDate: '',
  frequency: null,
  frequencyType: '',
  expiryDate: '',
};

export function isPayableAmount(amount: number | null): amount is number {
  return amount !== null && amount > 0;
}

/** Payments end after the day on which they start: any other end is emptied. */
export function withPossibleEnd(form: PayBillForm): PayBillForm {
  return form.entryDate && form.expiryDate <= form.entryDate ? { ...form, expiryDate: '' } : form;
}

/** Nothing while the form lacks what every payment needs. */
export function payBillRequest(form: PayBillForm, now: Date): PayBillRequest | undefined {
  const { timing, fromAccount, payee, frequency, frequencyType, expiryDate } = form;
  const browserDate = dayText(now);
  const entryDate = timing === 'now' ? browserDate : form.entryDate;
  if (!fromAccount || !payee || !entryDate || !isPayableAmount(form.amount)) return undefined;

  const { currency } = fromAccount;
  const amount = currency === undefined ? { value: form.amount } : { value: form.amount, currency };
  const once = { fromAccount, payee, amount, entryDate, browserDate };
  // The host refuses a single payment that has these fields, even empty.
  if (timing !== 'recurring') return once;
  return expiryDate ? { ...once, frequency: frequency ?? '', frequencyType, expiryDate } : undefined;
}
