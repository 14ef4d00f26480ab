import { DisplayLocale } from '@common/displayLocale';
import { startOfDay } from '@common/localDay';
import { typedAmount } from '@common/money';
import { ContactModel } from './ContactModel';
import { EtransfersAccount } from './EtransfersAccountListModel';

const MOST_DAYS_AHEAD = 30;

export interface RequestForm {
  readonly selectedRecipient: ContactModel | null;
  readonly selectedAccount: EtransfersAccount | null;
  /** As it was typed. */
  readonly amount: string | null;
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

/** Nothing unless the text is one amount within the range. */
export function requestedAmount(typed: string | null, language: DisplayLocale, range: AmountRange): number | undefined {
  const amount = typedAmount(typed, language) ?? 0;
  return amount <= 0 || amount < range.min || amount > range.max ? undefined : amount;
}

export function isTooFarAhead(dueDate: Date | null, now: Date): boolean {
  const firstRefusedDay = startOfDay(now, MOST_DAYS_AHEAD + 1);
  return dueDate !== null && dueDate >= firstRefusedDay;
}
