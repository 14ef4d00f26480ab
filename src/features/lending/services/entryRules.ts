import { rule } from '@core/forms';
import dayjs from 'dayjs';

/** In either case, and without a space. */
export const POSTAL_CODE = /^([a-zA-Z]\d){3}$/;
export const PHONE_NUMBER = /^\d{10}$/;
/** An address on file that fails this is replaced before the application goes on. */
export const USABLE_EMAIL = /[a-z0-9._%+-]+@[a-z0-9.-]+\.[a-z]{2,3}$/;
export const NEW_EMAIL = /^[\w._-]+[+]?[\w._-]+@[\w.-]+\.[a-zA-Z]{2,6}$/;

/** How far back the credit union asks about addresses and employers, where no setting says. */
export const USUAL_HISTORY_MONTHS = 24;

/** Whether the day lies less than so many calendar months back. */
export function isWithinMonths(day: Date | null | undefined, months: number, now = new Date()): boolean {
  return !!day && dayjs(day).isAfter(dayjs(now).subtract(months, 'month'), 'day');
}

export const notAfterToday = rule('dateInRange', (day: Date | null) => !day || !dayjs(day).isAfter(dayjs(), 'day'));
