/*
 * Rounds, adds and formats amounts, which are plain numbers of dollars.
 */
import type { Visit } from './visit';

/** Dollars, rounded to whole cents. */
export function inCents(amount: number): number {
  return Math.round(amount * 100) / 100;
}

/**
 * Gives 0 for an empty list. The total is not rounded: 0.1 and 0.2 give 0.30000000000000004.
 */
export function sum(amounts: readonly number[]): number {
  return amounts.reduce((total, amount) => total + amount, 0);
}

export function money(amount: number, language: Visit['language'], currency = 'CAD'): string {
  return new Intl.NumberFormat(`${language}-CA`, {
    style: 'currency',
    currency,
    currencyDisplay: 'narrowSymbol',
  }).format(amount);
}
