import { NuvBar } from '@core/directives/nuvBar';
import { LendingFooter } from './lendingFooter';
import { LendingStepHead } from './lendingStepHead';

/** What stands around the content of each of the wizard's steps. */
export const LENDING_STEP = [NuvBar, LendingStepHead, LendingFooter] as const;
