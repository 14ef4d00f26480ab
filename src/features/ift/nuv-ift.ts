import { placeholders } from '@core/notYet';
import { NuvState } from '@navigation/state';

export function iftStates(): NuvState[] {
  return placeholders(['International Transfer', 'Virement international'], { ift: '/ift' });
}
