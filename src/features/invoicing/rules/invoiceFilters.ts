import { dateText } from '@common/dateText';
import { startOfDay } from '@common/localDay';
import dayjs from 'dayjs';
import { InvoiceListEntry } from '../services/records';
import { Texts } from '../services/texts';
import { words } from '../services/words';

/** With the text for each. */
export const STATUSES = [
  ['PAID', 'statusFilterPaid'],
  ['SENT', 'statusFilterSent'],
  ['DRAFT', 'statusFilterDraft'],
  ['OVERDUE', 'statusFilterOverdue'],
  ['CANCELLED', 'statusFilterCancelled'],
  ['PARTIALLY_PAID', 'statusFilterPartiallyPaidLabel'],
] as const;

export type Months = '1' | '3' | '6' | '12';

export interface InvoiceFilters {
  readonly customerName?: string;
  readonly status?: string;
  /** The last so many months, up to today. They hold over the two dates. */
  readonly setMonths?: Months;
  readonly startDate?: Date;
  readonly endDate?: Date;
  /** Something was chosen, be it only a name that was erased again. */
  readonly active?: boolean;
}

type DateBounds = Pick<InvoiceFilters, 'startDate' | 'endDate'>;

/** Whole days, though the device's picker may have answered with a time of day. */
function dateBounds({ setMonths, startDate, endDate }: InvoiceFilters, now: Date): DateBounds {
  if (!setMonths) return { startDate: startDate && startOfDay(startDate), endDate: endDate && startOfDay(endDate) };
  const today = startOfDay(now);
  return { startDate: dayjs(today).subtract(Number(setMonths), 'month').toDate(), endDate: today };
}

/** Both bounds belong to the range; one that is missing leaves it open on that side. */
function dateRange<T extends { invoiceDate?: Date }>(invoices: readonly T[], end?: Date, start?: Date): T[] {
  const isWithin = (date: Date) => (!end || date <= end) && (!start || date >= start);
  return invoices.filter(({ invoiceDate }) => (invoiceDate ? isWithin(invoiceDate) : !end && !start));
}

export function filtered(
  invoices: readonly InvoiceListEntry[],
  filters: InvoiceFilters,
  now: Date,
): InvoiceListEntry[] {
  const { startDate, endDate } = dateBounds(filters, now);
  const wanted = invoices
    .filter(({ customerName }) => !filters.customerName || customerName === filters.customerName)
    .filter(({ invoiceStatus }) => !filters.status || invoiceStatus === filters.status);
  // An invoice's date has a time of day, and the last day counts whole.
  return dateRange(wanted, endDate && dayjs(endDate).endOf('day').toDate(), startDate);
}

export function draftsOf(invoices: readonly InvoiceListEntry[]): InvoiceListEntry[] {
  return invoices.filter(({ invoiceStatus }) => invoiceStatus === 'DRAFT');
}

/** In capitals. A status without a text is shown as its code. */
export function statusText(status: string, texts: Texts): string {
  const [, key = ''] = STATUSES.find(([code]) => code === status) ?? [];
  return texts.get(key).toUpperCase() || status;
}

/** "Showing PAID invoices for Acme from 03/05/2024 to 04/05/2024" */
export function filterLine(filters: InvoiceFilters, now: Date, texts: Texts): string {
  const { status, customerName } = filters;
  const { startDate, endDate } = dateBounds(filters, now);
  const day = (date?: Date) => date && dateText(date, 'MM/dd/yyyy');

  const line = [texts.get('showingLabel'), status && statusText(status, texts), texts.get('invoicesLabel')];
  if (customerName) line.push(texts.get('forLabel'), customerName);
  if (startDate || endDate) line.push(texts.get('fromLabel'), day(startDate), words('to'), day(endDate));
  return line.filter(Boolean).join(' ');
}
