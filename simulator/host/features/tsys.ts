import { HostFeature } from '../feature';

/** Credit cards and their transactions. */
export const tsys: HostFeature = {};
