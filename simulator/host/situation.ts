import type { RefusalBody } from './answer';

/** What comes in place of a method's answer. The host does not act on such a request. */
export type Failure =
  /** The status of a refusal, with the fields that the app reads. */
  | number
  | (RefusalBody & { status: number })
  /** Just this answer, such as `{ status: 200, body: null }`. */
  | { status: number; body: unknown }
  | 'never'
  /** A hotel's sign-in page, with status 200. */
  | 'nonsense';

/**
 * How the host is to behave towards one browser, so that every state and failure can be seen.
 * Methods are named as the app calls them ("memberAccounts"), with an operation if need be ("touchID.add"); "*" stands for all.
 */
export interface Situation {
  /** Milliseconds before the host acts on a request. */
  slow: Record<string, number>;
  /** Milliseconds that the answer is on its way after the host has acted, so that it can outlast a sign-in. */
  late: Record<string, number>;
  fail: Record<string, Failure>;
  /** What a signed-out device gets in place of what the member has settled: balances, or the status that says why not. */
  preview: 'balances' | 207 | 208 | 209 | null;
  maintenance: boolean;
}

export const ordinary = (): Situation => ({ slow: {}, late: {}, fail: {}, preview: null, maintenance: false });

/** What is foreseen for a method: for the very operation, for all of its operations, or for every method. */
export function foreseen<T>(wishes: Record<string, T>, method: string, operation: string): T | undefined {
  return wishes[`${method}.${operation}`] ?? wishes[method] ?? wishes['*'];
}
