import { busyCover } from '@common/busyCover';

/** After that the form is free, and the rates come when they come. */
const LONGEST_WAIT_MS = 5000;

/** Covers a calculator while it waits for the published rates. */
export const ratesCover = () => busyCover(LONGEST_WAIT_MS);
