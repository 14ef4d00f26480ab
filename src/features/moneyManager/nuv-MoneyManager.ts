import { placeholders } from '@core/notYet';
import { texts } from '@core/resolveTexts';
import { NuvState } from '@navigation/state';

export function moneyManagerStates(): NuvState[] {
  return [
    ...placeholders(['Money Manager', 'Gestionnaire financier'], {
      moneymanager: '/moneymanager',
      moneymanager_consent: '/moneymanager_consent?title&widget',
    }),
    {
      name: 'app.moneymanager_detail',
      url: '/moneymanager_detail?title&widget&backToMoneyManager',
      loadComponent: () =>
        import('./controllers/MoneyManagerDetailController').then((file) => file.MoneyManagerDetailController),
      resolve: {
        _TextProperties: texts('features/moneyManager/data/moneymanager-properties', 'MoneyManager'),
      },
      cache: false,
    },
  ];
}
