import { signal } from '@angular/core';
import { speaksFrench } from './spoken';

export type DisplayLocale = 'en-us' | 'fr-ca';

/** How amounts, numbers and dates are written. The main page makes it follow the device, before its first screen. */
export const displayLocale = signal<DisplayLocale>('en-us');

export function followDeviceLanguage(): void {
  displayLocale.set(speaksFrench() ? 'fr-ca' : 'en-us');
}
