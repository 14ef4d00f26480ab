import { placeholders } from '@core/notYet';
import { NuvState } from '@navigation/state';

export function spendingStates(): NuvState[] {
  return placeholders(['Spending', 'Dépenses'], { spending: '/spending', 'spending.home': '' });
}
