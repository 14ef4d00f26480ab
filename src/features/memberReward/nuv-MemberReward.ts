import { placeholders } from '@core/notYet';
import { NuvState } from '@navigation/state';

export function memberRewardStates(): NuvState[] {
  return placeholders(['Member Rewards', 'Récompenses'], { memberReward: '/memberreward' });
}
