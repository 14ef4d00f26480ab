/*
 * Sets the language in which dayjs writes dates: the Canadian French table below when the device
 * speaks French, otherwise English. The table is plain data that has no effect until
 * `useDeviceDates` hands it over.
 */
import dayjs from 'dayjs';
import { speaksFrench } from './spoken';

/** The dates' French of Canada, as the app writes them. */
const FR_CA = {
  name: 'fr-ca',
  months: [
    'janvier',
    'février',
    'mars',
    'avril',
    'mai',
    'juin',
    'juillet',
    'août',
    'septembre',
    'octobre',
    'novembre',
    'décembre',
  ],
  monthsShort: ['jan', 'fév', 'mar', 'avr', 'mai', 'jun', 'jul', 'aoû', 'sep', 'oct', 'nov', 'déc'],
  weekdays: ['dimanche', 'lundi', 'mardi', 'mercredi', 'jeudi', 'vendredi', 'samedi'],
  weekdaysShort: ['dim.', 'lun.', 'mar.', 'mer.', 'jeu.', 'ven.', 'sam.'],
  weekdaysMin: ['Di', 'Lu', 'Ma', 'Me', 'Je', 'Ve', 'Sa'],
  formats: {
    LT: 'HH:mm',
    LTS: 'HH:mm:ss',
    L: 'YYYY-MM-DD',
    LL: 'D MMMM YYYY',
    LLL: 'D MMMM YYYY HH:mm',
    LLLL: 'dddd D MMMM YYYY HH:mm',
  },
  calendar: {
    sameDay: "[Aujourd'hui à] LT",
    nextDay: '[Demain à] LT',
    nextWeek: 'dddd [à] LT',
    lastDay: '[Hier à] LT',
    lastWeek: 'dddd [dernier à] LT',
    sameElse: 'L',
  },
  relativeTime: {
    future: 'dans %s',
    past: 'il y a %s',
    s: 'quelques secondes',
    m: 'une minute',
    mm: '%d minutes',
    h: 'une heure',
    hh: '%d heures',
    d: 'un jour',
    dd: '%d jours',
    M: 'un mois',
    MM: '%d mois',
    y: 'un an',
    yy: '%d ans',
  },
  // 1 gives "1er", 2 gives "2e".
  ordinal: (n: number) => `${n}${n === 1 ? 'er' : 'e'}`,
};

/**
 * Given an object, dayjs registers it under its `name` and makes it the global locale in one step.
 * Dates created earlier keep the locale they had, so call this before making any.
 */
export function useDeviceDates(): void {
  dayjs.locale(speaksFrench() ? FR_CA : 'en');
}
