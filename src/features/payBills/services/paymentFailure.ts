import { hasValidFrequency } from './frequency';
import { PayBillRequest } from './payment';

/**
 * "held": it waits for the approval of others. "refused": nothing was paid.
 * "unknown": the host's own answer never came, so it may have paid.
 */
export type PaymentFailure = 'held' | 'refused' | 'unknown';

const NO_ANSWER = 0;
const GATEWAY_TIMEOUT = 504;
/** The host answers this both to a payment that others must approve and to a frequency that it does not know. */
const HELD_OR_BAD_FREQUENCY = 400;

export function paymentFailure(status: number, request: PayBillRequest): PaymentFailure {
  if (status === NO_ANSWER || status === GATEWAY_TIMEOUT) return 'unknown';
  return status === HELD_OR_BAD_FREQUENCY && hasValidFrequency(request) ? 'held' : 'refused';
}
