import { mayHaveActed } from '@core/services/mayHaveActed';
import { refusalOf } from '@core/services/refusal';
import { hasValidFrequency } from './frequency';
import { PayBillRequest } from './payment';

/**
 * "held": it waits for the approval of others. "refused": nothing was paid.
 * "unknown": the host's own answer never came, so it may have paid.
 */
export type PaymentFailure = 'held' | 'refused' | 'unknown';

/** The host answers this both to a payment that others must approve and to a frequency that it does not know. */
const HELD_OR_BAD_FREQUENCY = 400;

export function paymentFailure(error: unknown, request: PayBillRequest): PaymentFailure {
  if (mayHaveActed(error)) return 'unknown';
  return refusalOf(error).status === HELD_OR_BAD_FREQUENCY && hasValidFrequency(request) ? 'held' : 'refused';
}
