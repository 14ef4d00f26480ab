/** A finite value of number type: digits in a text do not count. */
export function isNumerical(value: unknown): value is number {
  return Number.isFinite(value);
}

/** The wider test of the loan and mortgage forms, in which an empty text counts as 0. */
export function convertsToNumber(value: unknown): boolean {
  return !Number.isNaN(Number(value ?? NaN));
}

/** Whether the member has taken an entry of a list. */
export function isChosen(choice: unknown): boolean {
  return choice !== '' && convertsToNumber(choice);
}
