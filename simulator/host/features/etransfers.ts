import { HostFeature } from '../feature';

/** Requests for money, made and fulfilled. */
export const etransfers: HostFeature = {};
