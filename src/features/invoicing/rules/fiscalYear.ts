/*
 * Offers the months and days for the end of a fiscal year, and corrects a day that no longer fits
 * after the month has changed. The lengths of the months come from the settings.
 */
import { Choice } from '@core/forms';
import { BusinessUser } from '../services/records';
import { Texts } from '../services/texts';

/**
 * The names are also the ends of text keys, as in "monthJanuary", and their order gives the values
 * 1 to 12.
 */
const MONTHS = 'January February March April May June July August September October November December'.split(' ');
const FEBRUARY = 2;
const MONTHS_OF_30_DAYS = [4, 6, 9, 11];

type YearEnd = Pick<BusinessUser, 'fiscalYearEndDay' | 'fiscalYearEndMonth'>;

export function monthChoices(texts: Texts): Choice<number>[] {
  return MONTHS.map((name, at) => ({ label: texts.get(`month${name}`), value: at + 1 }));
}

export function dayChoices(yearEnd: YearEnd, texts: Texts): Choice<number>[] {
  return Array.from({ length: maxDays(yearEnd, texts) }, (_, at) => ({ label: String(at + 1), value: at + 1 }));
}

/** A day that the month lacks becomes its last. */
export function withDayInMonth<T extends YearEnd>(yearEnd: T, texts: Texts): T {
  const last = maxDays(yearEnd, texts);
  // A missing day counts as 0 and stays missing. When nothing has to change, the same object comes
  // back.
  return (yearEnd.fiscalYearEndDay ?? 0) > last ? { ...yearEnd, fiscalYearEndDay: last } : yearEnd;
}

function maxDays({ fiscalYearEndMonth: month }: YearEnd, texts: Texts): number {
  if (month === FEBRUARY) return texts.getNumber('febMaxDay');
  // A missing month becomes 0, which is not in the list, and so gets the longest length.
  return texts.getNumber(MONTHS_OF_30_DAYS.includes(month ?? 0) ? 'monthMaxDay30' : 'monthMaxDay31');
}
