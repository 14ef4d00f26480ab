import { required, whileShown } from '@core/forms';

/** All that a calculator's form asks of a field: the engine judges the number. */
export const filled = whileShown(required);
