import { placeholders } from '@core/notYet';
import { NuvState } from '@navigation/state';

export function tamselStates(): NuvState[] {
  return placeholders(['TamSel', 'TamSel'], { tamsel: '/tamsel' });
}
