import { placeholders } from '@core/notYet';
import { NuvState } from '@navigation/state';

export function calculatorsStates(): NuvState[] {
  return placeholders(['Calculators', 'Calculatrices'], { calculators: '/calculators' });
}
