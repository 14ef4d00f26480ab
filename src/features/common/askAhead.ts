import { signInTest } from './signInPeriod';

export interface AskedAhead<T> {
  (): Promise<T>;
  /** Asks now, if nobody has yet. The next call gets this answer, unless it has failed or somebody has signed in or out since. */
  readonly ahead: () => void;
}

/** A question that may go to the host before the screen that needs the answer is built. */
export function askAhead<T>(ask: () => Promise<T>): AskedAhead<T> {
  let early: { readonly isCurrent: () => boolean; readonly answer: Promise<T> } | undefined;
  let wasAsked = false;

  const take = (): Promise<T> => {
    wasAsked = true;
    const answer = early?.isCurrent() ? early.answer : ask();
    early = undefined;
    return answer;
  };
  const ahead = (): void => {
    if (wasAsked) return;
    early = { isCurrent: signInTest(), answer: take() };
    early.answer.catch(() => (early = undefined));
  };
  return Object.assign(take, { ahead });
}
