import { dateText } from '@common/dateText';
import { dayText } from '@common/localDay';
import { Properties } from '@common/properties';
import dayjs from 'dayjs';

/** From and to, both included, as "YYYY-MM-DD". */
export interface TimeFrameDates {
  readonly fromDate: string;
  readonly toDate: string;
}

const LABEL_KEYS = new Map([
  ['this-month', 'TimeFrame.thisMonth.Label'],
  ['last-month', 'TimeFrame.lastMonth.Label'],
  ['this-year', 'TimeFrame.thisYear.Label'],
  ['this-month-last-year', 'TimeFrame.thisMonthLastYear.Label'],
]);

/** In the order in which they are offered. */
export const TIME_FRAMES = [...LABEL_KEYS.keys()];

export function getTimeFrameLabelbyKey(key: string | undefined, texts: Properties): string | null {
  const labelKey = LABEL_KEYS.get(key ?? '');
  return labelKey ? texts.get(labelKey) : null;
}

/** The days of "last-month", "this-year" or "this-month-last-year"; of this month for every other key. */
export function getFromDateEndDate(key?: string): TimeFrameDates {
  const today = new Date();
  const [year, month] = [today.getFullYear(), today.getMonth()];
  switch (key) {
    case 'last-month':
      return wholeMonth(year, month - 1);
    case 'this-year':
      return { fromDate: dayText(new Date(year, 0, 1)), toDate: dayText(today) };
    case 'this-month-last-year':
      return wholeMonth(year - 1, month);
    default:
      return { fromDate: dayText(new Date(year, month, 1)), toDate: dayText(today) };
  }
}

function wholeMonth(year: number, month: number): TimeFrameDates {
  return { fromDate: dayText(new Date(year, month, 1)), toDate: dayText(new Date(year, month + 1, 0)) };
}

/** From the first day of the earliest of so many months to the last day of this one. */
export function lastMonths(numOfMonths: number): TimeFrameDates {
  const today = new Date();
  const [year, month] = [today.getFullYear(), today.getMonth()];
  return { fromDate: wholeMonth(year, month - numOfMonths + 1).fromDate, toDate: wholeMonth(year, month).toDate };
}

/** Milliseconds, a date, or a local day or month: "2024-01-31", "2024-01". */
export type Moment = number | Date | string;

export function formatTime(moment: Moment, format = 'YYYY-MM-DD'): string {
  return dayjs(moment).format(format);
}

/** "2024-01" */
export function monthOf(moment: Moment): string {
  return formatTime(moment, 'YYYY-MM');
}

/** "Jan 2024" */
export function getMonthYear(moment: Moment): string {
  return formatTime(moment, 'MMM YYYY');
}

/** "Jan 2024 - Jun 2024", or the one month in which both days lie. */
export function monthSpan({ fromDate, toDate }: TimeFrameDates): string {
  return [...new Set([fromDate, toDate].map(getMonthYear))].join(' - ');
}

/** "March 05, 2024" */
export function longDay(moment: Moment): string {
  return dateText(dayjs(moment).toDate(), 'MMMM dd, yyyy');
}
