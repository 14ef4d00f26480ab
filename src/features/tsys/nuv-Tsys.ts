import { placeholders } from '@core/notYet';
import { NuvState } from '@navigation/state';

export function tsysStates(): NuvState[] {
  return placeholders(['Credit Card', 'Carte de crédit'], { tsys: '/tsys?accountId&cardHolder&statementPeriod' });
}
