import { NuvState } from '@navigation/state';
import { brandSlot } from './brandSlot';

/** The app's features, in the order in which their states are made known. */
export function features(): readonly NuvState[] {
  return [...brandSlot];
}
