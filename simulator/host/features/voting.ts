import { HostFeature } from '../feature';

/** The election, its ballots and who has voted. */
export const voting: HostFeature = {};
