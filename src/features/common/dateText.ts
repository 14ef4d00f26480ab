import { formatDate, registerLocaleData } from '@angular/common';
import frenchOfCanada from '@angular/common/locales/fr-CA';
import { displayLocale } from './displayLocale';

registerLocaleData(frenchOfCanada);

const LOCALES = { 'en-us': { dates: 'en-US', zones: 'en-CA' }, 'fr-ca': { dates: 'fr-CA', zones: 'fr-CA' } };

/** A moment in a pattern of the texts: "'on' d-MMM-yy 'at' hh:mm a" gives "on 5-Mar-18 at 09:05 PM". */
export function dateText(moment: Date | number, pattern: string): string {
  return formatDate(moment, pattern, LOCALES[displayLocale()].dates);
}

/** What the device's time zone is called at that moment: "EST", in French "HNE". */
export function timeZoneName(moment: Date | number): string {
  const format = new Intl.DateTimeFormat(LOCALES[displayLocale()].zones, { timeZoneName: 'short' });
  return format.formatToParts(moment).find(({ type }) => type === 'timeZoneName')?.value ?? '';
}
