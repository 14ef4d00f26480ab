import { signInTest } from './signInPeriod';

/**
 * Parts of a screen may ask the host the same thing at the same time. Only the first question goes out and answers them all,
 * unless somebody has signed in or out since.
 */
export function askOnce<Q extends string[], T>(ask: (...question: Q) => Promise<T>): (...question: Q) => Promise<T> {
  const out = new Map<string, { readonly isCurrent: () => boolean; readonly answer: Promise<T> }>();
  return (...question) => {
    const key = question.join('\n');
    const earlier = out.get(key);
    if (earlier?.isCurrent()) return earlier.answer;
    const asked = { isCurrent: signInTest(), answer: ask(...question) };
    out.set(key, asked);
    const answered = (): void => {
      if (out.get(key) === asked) out.delete(key);
    };
    asked.answer.then(answered, answered);
    return asked.answer;
  };
}
