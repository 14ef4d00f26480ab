import { placeholders } from '@core/notYet';
import { NuvState } from '@navigation/state';

export function epostStates(): NuvState[] {
  return placeholders(['Epost', 'postel'], { epost: '/epost' });
}
