/*
 * Sets the fee of a transfer and draws its reference numbers.
 */
import { randomInt } from 'node:crypto';

const FREE_UP_TO = 100;
const FEE = 1.5;

export function feeOf(amount: number): number {
  // Exactly 100 is still free.
  return amount > FREE_UP_TO ? FEE : 0;
}

export function newReference(kind: string): string {
  // The upper bound is exclusive, so the number has eight digits.
  return `${kind}${randomInt(10_000_000, 100_000_000)}`;
}
