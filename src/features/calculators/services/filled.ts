import { rule, whileShown } from '@core/forms';

/** All that a calculator's form asks of a field. The engine judges the entry, also one that is no number. */
export const filled = whileShown(rule('required', (value: unknown) => value !== null));
