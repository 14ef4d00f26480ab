import { Properties } from '@common/properties';
import { resolved } from '@navigation/resolved';

/** The feature's texts, for a screen or a widget that is being built. */
export function rewardTexts(): Properties {
  return resolved('memberRewardProperties');
}
