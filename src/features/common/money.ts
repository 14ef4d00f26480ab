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

const TYPED: Record<DisplayLocale, { amount: RegExp; groups: RegExp }> = {
  'en-us': { amount: /^-?(\d+|\d{1,3}(,\d{3})+)?(\.\d{0,2})?$/, groups: /,/g },
  'fr-ca': { amount: /^-?(\d+|\d{1,3}(\s\d{3})+)?([.,]\d{0,2})?$/, groups: /\s/g },
};

/**
 * An amount of dollars with two decimals: "$1,234.50", "-$5.00"; in French "1 234,50 $". What rounds to no cent has no
 * sign, and an amount that the host did not give shows nothing.
 */
export function currencyText(amount: number | null | undefined): string {
  return amount === undefined || amount === null || Number.isNaN(amount) ? '' : format().format(amount);
}

/** -1, 0 or 1, as the amount is written: what rounds to no cent has no sign. */
export function signOf(amount: number): number {
  return Math.sign(Number(amount.toFixed(2)));
}

/** The amount that a member typed, in dollars; nothing when the text is anything but one amount with at most two decimals. */
export function typedAmount(typed: string | null | undefined, language = displayLocale()): number | undefined {
  const { amount, groups } = TYPED[language];
  const text = (typed ?? '').replace('$', '').trim();
  return /\d/.test(text) && amount.test(text) ? Number(text.replace(groups, '').replace(',', '.')) : undefined;
}
