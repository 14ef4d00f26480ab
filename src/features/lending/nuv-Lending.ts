import { placeholders } from '@core/notYet';
import { NuvState } from '@navigation/state';

export function lendingStates(): NuvState[] {
  return placeholders(['Loan Application', 'Demande de prêt'], { lending: '/lending', 'lending.router': '/router' });
}
