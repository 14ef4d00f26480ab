import { HostFeature } from '../feature';

/** Alerts, and the contacts to which they go. */
export const alerts: HostFeature = {};
