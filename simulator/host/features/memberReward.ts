import { HostFeature } from '../feature';

/** What a member earns and saves. */
export const memberReward: HostFeature = {};
