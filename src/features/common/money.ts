import { computed } from '@angular/core';
import { DisplayLocale, displayLocale } from './displayLocale';

const CURRENCIES: Record<DisplayLocale, string> = { 'en-us': 'USD', 'fr-ca': 'CAD' };

/** Made at the first amount: a page's first format loads the browser's locale data, which would hold up the start. */
const format = computed(
  () =>
    new Intl.NumberFormat(displayLocale(), {
      style: 'currency',
      currency: CURRENCIES[displayLocale()],
      signDisplay: 'negative',
    }),
);

/**
 * An amount of dollars with two decimals: "$1,234.50", "-$5.00"; in French "1 234,50 $". What rounds to no cent has no
 * sign, and an amount that the host did not give shows nothing.
 */
export function currencyText(amount: number | null | undefined): string {
  return amount === undefined || amount === null || Number.isNaN(amount) ? '' : format().format(amount);
}

/** A figure as it stands, neither grouped nor rounded: "$1500.5" and "7.5%", in French "1500,5 $" and "7,5 %". */
export function withSign(figure: number | string, sign: '$' | '%'): string {
  if (displayLocale() === 'fr-ca') return `${figure}\u00a0${sign}`.replace('.', ',');
  return sign === '$' ? sign + figure : figure + sign;
}

/** -1, 0 or 1, as the amount is written: what rounds to no cent has no sign. */
export function signOf(amount: number): number {
  return Math.sign(Number(amount.toFixed(2)));
}

/** Halves go away from zero. `Intl` rounds the decimal text, where `toFixed` would make 1.00 of 1.005. */
export function toTwoDecimals(value: number): number {
  return Number(value.toLocaleString('en-US', { maximumFractionDigits: 2, useGrouping: false }));
}
