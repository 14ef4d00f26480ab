/**
 * Gives one more than the highest number taken, or 1 when there is none.
 */
export function nextId(taken: Iterable<number>): number {
  return Math.max(0, ...taken) + 1;
}
