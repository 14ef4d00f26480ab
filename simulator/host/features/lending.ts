import { HostFeature } from '../feature';

/** A loan, from the application to its funding. */
export const lending: HostFeature = {};
