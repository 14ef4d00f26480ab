import { placeholders } from '@core/notYet';
import { NuvState } from '@navigation/state';

export function quibGrowStates(): NuvState[] {
  return placeholders(['Open an Account', 'Ouvrir un compte'], { quibgrow: '/quibgrow' });
}
