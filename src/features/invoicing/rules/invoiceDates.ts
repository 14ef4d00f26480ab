import { dayToSend, startOfDay } from '@common/localDay';
import dayjs from 'dayjs';

export interface InvoiceDates {
  readonly issuedDate: Date;
  readonly dueDate: Date;
}

export function datesOf(issuedDate: Date, invoiceTermDays: number): InvoiceDates {
  return { issuedDate, dueDate: dayjs(issuedDate).add(invoiceTermDays, 'day').toDate() };
}

/** Calendar days: neither the times of day nor a change of the clocks count. */
export function termDays({ issuedDate, dueDate }: InvoiceDates): number {
  return Math.round(dayjs(startOfDay(dueDate)).diff(startOfDay(issuedDate), 'day', true));
}

/** An invoice is issued within the year up to today, and due within a year from then. */
export function allowedDates(picked: InvoiceDates, now: Date): InvoiceDates {
  const today = startOfDay(now);
  const issuedDate = dayToSend(between(moved(today, { years: -1, days: 1 }), today, picked.issuedDate));
  const dueDate = between(issuedDate, moved(issuedDate, { years: 1, days: -1 }), picked.dueDate);
  return { issuedDate, dueDate };
}

/** A 29 February that the other year lacks counts as 1 March. */
function moved(day: Date, { years, days }: { years: number; days: number }): Date {
  return new Date(day.getFullYear() + years, day.getMonth(), day.getDate() + days);
}

function between(first: Date, last: Date, wanted: Date): Date {
  return new Date(Math.min(Math.max(startOfDay(wanted).getTime(), first.getTime()), last.getTime()));
}
