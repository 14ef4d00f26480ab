/*
 * Holds the carriers, languages and scenario that decide which alert settings the host offers.
 */
import { scenario } from '../../scenario';

export const CARRIERS = [111, 113, 116, 117, 118, 119, 120, 122, 124, 901, 902, 903];
export const LANGUAGES = ['en', 'fr'];

export const offer = scenario({
  label: 'Alerts',
  choices: { full: 'with push notices, language and nicknames', plain: 'without these, and without passcodes' },
});
