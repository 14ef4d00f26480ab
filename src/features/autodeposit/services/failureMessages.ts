import { anything, lenient, record } from '@common/shape';
import { Refusal, refusalOf } from '@core/services/refusal';

const withBody = lenient(record({ body: anything }));

function messageOf({ interacResponseMessage, errorMessage }: Refusal): string | undefined {
  return interacResponseMessage || errorMessage || undefined;
}

/** What a failure says itself, beside its body. */
export function ownMessage(failure: unknown): string | undefined {
  return messageOf(refusalOf({ body: failure }));
}

/** What the body of a failure says; without a body, what it says itself. */
export function hostMessage(failure: unknown): string | undefined {
  return withBody(failure)?.body ? messageOf(refusalOf(failure)) : ownMessage(failure);
}
