import { displayLocale } from '@common/displayLocale';
import { currencyText } from '@common/money';

const RATE_DECIMALS = 6;

/** Dollars, or an amount in the currency of that symbol. A figure that the host has left out stays blank. */
export function amountText(amount: number | undefined, symbol = '$'): string {
  return amount === undefined ? '' : currencyText(amount).replace('$', () => symbol);
}

export function pointsText(points: number | undefined): string {
  return points?.toLocaleString(displayLocale()) ?? '';
}

export function rateText(rate: number | undefined): string {
  const decimals = { minimumFractionDigits: RATE_DECIMALS, maximumFractionDigits: RATE_DECIMALS };
  return rate?.toLocaleString(displayLocale(), decimals) ?? '';
}
