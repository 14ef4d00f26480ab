import { placeholders } from '@core/notYet';
import { NuvState } from '@navigation/state';

export function invoicingStates(): NuvState[] {
  return placeholders(['Invoicing', 'Facturation'], { invoicing: '/invoicing' });
}
