import { signal } from '@angular/core';
import { isFrench } from './spoken';

export type DisplayLocale = 'en-us' | 'fr-ca';

/** How amounts, numbers and dates are written. Some screens switch it to French on a French device; it then stays so. */
export const displayLocale = signal<DisplayLocale>('en-us');

export function followDeviceLanguage(): void {
  if (isFrench()) displayLocale.set('fr-ca');
}
