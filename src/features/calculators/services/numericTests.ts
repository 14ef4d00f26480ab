/** A finite value of number type: digits in a text do not count. */
export function isNumerical(value: unknown): value is number {
  return Number.isFinite(value);
}

/** The value as the loan and mortgage forms read it: an empty text counts as 0, a missing value is no number. */
export function asNumber(value: unknown): number {
  return Number(value ?? NaN);
}

export function convertsToNumber(value: unknown): boolean {
  return !Number.isNaN(asNumber(value));
}

/** Whether the member has taken an entry of a list. */
export function isChosen(choice: unknown): boolean {
  return choice !== '' && convertsToNumber(choice);
}
