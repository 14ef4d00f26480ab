/*
 * Counts and adds up the invoices of the current month or fiscal year. The start comes from
 * startOf; what is dated from then on, with no upper end, is split into paid and pending. The sums
 * rest on the same summaryOf as the invoice list, so a change there shows in both.
 */
import { refusal } from '../../answer';
import { HostFeature } from '../../feature';
import { Query } from '../../method';
import { inCents, sum } from '../../money';
import { Visit } from '../../visit';
import { booksOf } from './books';
import { Business, Invoice, Status } from './records';
import { summaryOf } from './sums';

const PENDING: readonly Status[] = ['SENT', 'OVERDUE', 'PARTIALLY_PAID'];

/** The figures of the dashboard. Drafts and cancelled invoices count in none. */
export const summaries: HostFeature = { methods: { invoiceHeaderSummary: { get: summary } } };

function summary(visit: Visit, { summaryType }: Query) {
  const { business, invoices } = booksOf(visit);
  const start = startOf(summaryType, business).getTime();
  const inPeriod = [...invoices.values()].filter(({ invoiceDate }) => invoiceDate >= start);
  const paid = inPeriod.filter(({ invoiceStatus }) => invoiceStatus === 'PAID');
  const pending = inPeriod.filter(({ invoiceStatus }) => PENDING.includes(invoiceStatus));
  return {
    invoicePaid: totalOf(paid),
    invoicePending: totalOf(pending),
    invoiceTotal: totalOf([...paid, ...pending]),
    numberOfPaidInvoices: paid.length,
    numberOfPendingInvoices: pending.length,
    numberOfTotalInvoices: paid.length + pending.length,
  };
}

function startOf(summaryType: unknown, { fiscalYearEndMonth, fiscalYearEndDay }: Business): Date {
  const now = new Date();
  if (summaryType === 'INVOICE_SUMMARY_MONTH') return new Date(now.getFullYear(), now.getMonth(), 1);
  if (summaryType !== 'INVOICE_SUMMARY_YEAR') throw refusal(400);
  // The day after the year end; Date carries an overflowing day into the next month. With 31
  // December, day 32 is 1 January of the year after, which is still to come, so the year before is
  // used and the start is 1 January of this year.
  const afterEndOf = (year: number) => new Date(year, fiscalYearEndMonth - 1, fiscalYearEndDay + 1);
  const thisYear = afterEndOf(now.getFullYear());
  return thisYear <= now ? thisYear : afterEndOf(now.getFullYear() - 1);
}

function totalOf(invoices: readonly Invoice[]): number {
  return inCents(sum(invoices.map((invoice) => summaryOf(invoice).invoiceTotal)));
}
