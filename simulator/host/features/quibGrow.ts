import { HostFeature } from '../feature';

/** The way to the partner who opens accounts. */
export const quibGrow: HostFeature = {};
