import { HostFeature } from '../feature';

/** Debit cards and their locks. */
export const tamSel: HostFeature = {};
