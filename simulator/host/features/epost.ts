import { HostFeature } from '../feature';

/** Bills and statements that arrive electronically. */
export const epost: HostFeature = {};
