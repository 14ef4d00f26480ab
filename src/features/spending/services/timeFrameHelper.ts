import { dayText } from '@common/localDay';

/** From and to, both included, as "YYYY-MM-DD". */
export interface TimeFrameDates {
  readonly fromDate: string;
  readonly toDate: string;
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
