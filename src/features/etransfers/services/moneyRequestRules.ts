/*
 * Holds the entries of a money request and the limits on its amount and due date. The functions
 * are pure: the caller passes in the range and the current time, so a result depends on nothing
 * but the arguments.
 */
import { startOfDay } from '@common/localDay';
import { ContactModel } from './ContactModel';
import { EtransfersAccount } from './EtransfersAccountListModel';

const MOST_DAYS_AHEAD = 30;

export interface RequestForm {
  readonly selectedRecipient: ContactModel | null;
  readonly selectedAccount: EtransfersAccount | null;
  readonly amount: number | null;
  readonly memo: string | null;
  readonly invoiceNumber: string | null;
  readonly dueDate: Date | null;
  readonly accepted: boolean;
}

export const EMPTY_REQUEST: RequestForm = {
  selectedRecipient: null,
  selectedAccount: null,
  amount: null,
  memo: null,
  invoiceNumber: null,
  dueDate: null,
  accepted: false,
};

/** A bound that is not a number is none. */
export interface AmountRange {
  readonly min: number;
  readonly max: number;
}

/** Nothing unless the entry is an amount within the range. */
export function requestedAmount(entry: number | null, range: AmountRange): number | undefined {
  // An empty entry and NaN both become 0, which the next line refuses.
  const amount = entry || 0;
  // Comparing with NaN is false, so a missing bound refuses nothing. That is why zero and below
  // need a test of their own.
  return amount <= 0 || amount < range.min || amount > range.max ? undefined : amount;
}

export function isTooFarAhead(dueDate: Date | null, now: Date): boolean {
  // The limit is a whole day, not an hour: on 1 November at 15:00 it is the start of 2 December,
  // so 1 December at 23:59 still passes.
  const firstRefusedDay = startOfDay(now, MOST_DAYS_AHEAD + 1);
  return dueDate !== null && dueDate >= firstRefusedDay;
}
