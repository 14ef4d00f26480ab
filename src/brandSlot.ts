import { NuvState } from '@navigation/state';

/** The states that a credit union's own build adds. The ordinary build adds none. */
export const brandSlot: readonly NuvState[] = [];
