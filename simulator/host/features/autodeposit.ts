import { HostFeature } from '../feature';

/** The e-mail addresses whose transfers go into an account by themselves. */
export const autodeposit: HostFeature = {};
