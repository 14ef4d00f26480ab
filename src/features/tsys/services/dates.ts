import { capitalize } from '../filters/capitalize';
import { DateRecord } from './answers';

/** "Jan 03, 2018". The host knows a statement period by this very text. */
export function periodText({ month, dayOfMonth, year }: DateRecord): string {
  return capitalize(`${month.slice(0, 3)} ${String(dayOfMonth).padStart(2, '0')}, ${year}`);
}

/** "Jan 3, 2018" */
export function shortDate(date: DateRecord): string {
  return longDate({ ...date, month: date.month.slice(0, 3) });
}

/** "January 3, 2018" */
export function longDate({ month, dayOfMonth, year }: DateRecord): string {
  return `${capitalize(month)} ${dayOfMonth}, ${year}`;
}
