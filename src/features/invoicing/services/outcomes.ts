import { refusalOf } from '@core/services/refusal';

/** No answer at all, or only that of a gateway on the way to the host. */
const UNANSWERED = [0, 502, 504];

/** Whether the host may have done what a failed request asked for. */
export function mayHaveActed(failure: unknown): boolean {
  return UNANSWERED.includes(refusalOf(failure).status);
}

/** For a request whose failure leaves the screen as it is, ready for another try. */
export function succeeds(request: Promise<unknown>): Promise<boolean> {
  return request.then(
    () => true,
    () => false,
  );
}

/** The same for a request whose answer is needed. */
export function answerOf<T>(request: Promise<T>): Promise<T | undefined> {
  return request.catch(() => undefined);
}
