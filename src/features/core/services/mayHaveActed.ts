import { refusalOf } from './refusal';

/** No answer at all, or only that of a gateway on the way to the host. */
const UNANSWERED = [0, 502, 504];

/** Whether the host may have done what a failed request asked for. */
export function mayHaveActed(failure: unknown): boolean {
  return UNANSWERED.includes(refusalOf(failure).status);
}
