import { formatDate, registerLocaleData } from '@angular/common';
import frenchOfCanada from '@angular/common/locales/fr-CA';
import { displayLocale } from './displayLocale';

registerLocaleData(frenchOfCanada);

const LOCALES = { 'en-us': { dates: 'en-US', zones: 'en-CA' }, 'fr-ca': { dates: 'fr-CA', zones: 'fr-CA' } };

/** How French writes a date or a time for which the app has an English pattern. */
const FRENCH_PATTERNS: Readonly<Record<string, string | undefined>> = {
  'MMM d': 'd MMM',
  'MMM dd, yyyy': 'd MMM yyyy',
  'MMMM dd, yyyy': 'd MMMM yyyy',
  'dd-MMM-yy': 'd MMM yyyy',
  'MM-dd-yyyy': 'yyyy-MM-dd',
  'MM/dd/yyyy': 'yyyy-MM-dd',
  'h:mma': 'HH:mm',
};

/** A format takes long to make, and every account asks for the same name. */
const zoneNames = new Map<string, string | undefined>();

/** A moment in a pattern of the texts: "'on' d-MMM-yy 'at' hh:mm a" gives "on 5-Mar-18 at 09:05 PM". */
export function dateText(moment: Date | number, pattern: string): string {
  const isFrench = displayLocale() === 'fr-ca';
  return formatDate(moment, (isFrench && FRENCH_PATTERNS[pattern]) || pattern, LOCALES[displayLocale()].dates);
}

/** What the device's time zone is called at that moment: "EST", in French "HNE". */
export function timeZoneName(moment: Date | number): string {
  const locale = LOCALES[displayLocale()].zones;
  // The time's text ends with the zone's offset and full name, and the device may travel.
  const key = locale + new Date(moment).toTimeString().slice('00:00:00'.length);
  if (!zoneNames.has(key)) zoneNames.set(key, zoneNameIn(locale, moment));
  return zoneNames.get(key) ?? '';
}

function zoneNameIn(locale: string, moment: Date | number): string | undefined {
  const parts = new Intl.DateTimeFormat(locale, { timeZoneName: 'short' }).formatToParts(moment);
  return parts.find(({ type }) => type === 'timeZoneName')?.value;
}
