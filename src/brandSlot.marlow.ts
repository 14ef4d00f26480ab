import { NuvState } from '@navigation/state';

export const brandSlot: readonly NuvState[] = [];
