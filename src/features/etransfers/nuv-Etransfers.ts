import { placeholders } from '@core/notYet';
import { NuvState } from '@navigation/state';

export function etransfersStates(): NuvState[] {
  return [
    ...placeholders(['Request Money', 'Demande de fonds'], { etransfers: '/etransfers', 'etransfers.step1': '/step1' }),
    ...placeholders(['Fulfill Money Request', 'Répondre à une demande de fonds'], {
      fulfillMoneyRequest: '/fulfillMoneyRequest?requestId',
      'fulfillMoneyRequest.step1': '/step1',
    }),
  ];
}
