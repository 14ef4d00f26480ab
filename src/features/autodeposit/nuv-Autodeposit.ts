import { placeholders } from '@core/notYet';
import { NuvState } from '@navigation/state';

export function autodepositStates(): NuvState[] {
  return placeholders(['Autodeposit', 'Dépôt automatique'], {
    autodeposit: '/autodeposit',
    autoAddEmail: '/autoAddEmail',
    'autoAddEmail.step1': '/step1',
  });
}
