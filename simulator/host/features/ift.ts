import { HostFeature } from '../feature';

/** The way to the partner for international transfers. */
export const ift: HostFeature = {};
