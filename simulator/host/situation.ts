import type { RefusalBody } from './answer';

/**
 * How the host is to behave towards one browser, so that every state and failure can be seen.
 * Methods are named as the app calls them ("memberAccounts"), with an operation if need be ("touchID.add"); "*" stands for all.
 */
export interface Situation {
  /** Milliseconds that an answer takes. */
  slow: Record<string, number>;
  /** The status of a refusal, with a body if the app reads one. */
  fail: Record<string, number | (RefusalBody & { status: number })>;
  /** What a signed-out device gets in place of what the member has settled: balances, or the status that says why not. */
  preview: 'balances' | 207 | 208 | 209 | null;
  maintenance: boolean;
}

export const ordinary = (): Situation => ({ slow: {}, fail: {}, preview: null, maintenance: false });

/** What is foreseen for a method: for the very operation, for all of its operations, or for every method. */
export function foreseen<T>(wishes: Record<string, T>, method: string, operation: string): T | undefined {
  return wishes[`${method}.${operation}`] ?? wishes[method] ?? wishes['*'];
}
