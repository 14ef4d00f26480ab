import { anything, either, lenient, list, number, record, text } from '@common/shape';

/** Why a request failed, as far as the host has said. */
export interface Refusal {
  /** The HTTP status; 0 when no answer came, or none that could be used. */
  readonly status: number;
  readonly statusText: string;
  readonly errorCodes: readonly string[];
  /** Meant for the member. */
  readonly errorMessage?: string;
  readonly interacResponseMessage?: string;
  /** Some methods refuse with a list of texts for the member, and nothing else. */
  readonly messages: readonly string[];
}

const none = (): undefined => undefined;
const texts = either(list(text), none);
const sdkError = either(record({ __status: lenient(number), error: lenient(text), body: anything }), none);
const reasons = either(
  record({ errorCodes: texts, errorMessage: lenient(text), interacResponseMessage: lenient(text) }),
  none,
);

/** Reads whatever a `catch` has caught. The SDK gives the status as a number or as a text. */
export function refusalOf(caught: unknown): Refusal {
  const { error = '', __status = parseInt(error, 10) || 0, body } = sdkError(caught) ?? {};
  const { errorCodes = [], errorMessage, interacResponseMessage } = reasons(body) ?? {};
  return {
    status: __status,
    statusText: error.replace(/^\d+\s*/, ''),
    errorCodes,
    errorMessage,
    interacResponseMessage,
    messages: texts(body) ?? [],
  };
}
