import { placeholders } from '@core/notYet';
import { NuvState } from '@navigation/state';

export function payBillsStates(): NuvState[] {
  return placeholders(['Pay Bills', 'Facture à payer'], { payBills: '/paybills', 'payBills.index': '/index' });
}
