// Amounts are decimal, and numbers binary: 39.9 + 1.995 gives 41.894999999999996, which would be shown a cent short.
// A number keeps 15 digits faithfully, so whatever an operation leaves beyond them goes.

const DIGITS = 15;
const MOST_PLACES = 100;

export function product(one: number, other: number): number {
  return Number((one * other).toPrecision(DIGITS));
}

export function percentOf(amount: number, rate: number): number {
  return Number(((amount * rate) / 100).toPrecision(DIGITS));
}

export function total(amounts: readonly number[]): number {
  return amounts.reduce(plus, 0);
}

/** A small difference of large amounts has their noise, so the larger one says from which place on it begins. */
function plus(one: number, other: number): number {
  const larger = Math.max(Math.abs(one), Math.abs(other));
  const places = larger ? DIGITS - 1 - Math.floor(Math.log10(larger)) : 0;
  return Number((one + other).toFixed(Math.min(Math.max(places, 0), MOST_PLACES)));
}
