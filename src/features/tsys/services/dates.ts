import { dateText } from '@common/dateText';
import { capitalize } from '../filters/capitalize';
import { DateRecord } from './answers';

/** "Jan 03, 2018". The host knows a statement period by this very text. */
export function periodText({ month, dayOfMonth, year }: DateRecord): string {
  return capitalize(`${month.slice(0, 3)} ${String(dayOfMonth).padStart(2, '0')}, ${year}`);
}

/** The same period as the display language writes it. */
export function periodLabel(period: string): string {
  return inDisplayLanguage(period, 'MMM dd, yyyy');
}

/** "Jan 3, 2018" */
export function shortDate(date: DateRecord): string {
  return inDisplayLanguage(periodText(date), 'mediumDate');
}

/** "January 3, 2018" */
export function longDate({ month, dayOfMonth, year }: DateRecord): string {
  return inDisplayLanguage(`${capitalize(month)} ${dayOfMonth}, ${year}`, 'longDate');
}

/** What names no month in English stands as the host has it. */
function inDisplayLanguage(englishDate: string, pattern: string): string {
  const day = new Date(englishDate);
  return Number.isNaN(day.getTime()) ? englishDate : dateText(day, pattern);
}
