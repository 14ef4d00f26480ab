import { placeholders } from '@core/notYet';
import { NuvState } from '@navigation/state';

export function votingStates(): NuvState[] {
  return placeholders(['Online Voting', 'Vote'], { voting: '/voting' });
}
