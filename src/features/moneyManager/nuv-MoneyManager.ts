import { inject } from '@angular/core';
import { placeholders } from '@core/notYet';
import { PropertiesLoaderService } from '@core/services/PropertiesLoaderService';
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
        _TextProperties: () =>
          inject(PropertiesLoaderService).getProperties('features/moneyManager/data/moneymanager-properties', {
            feature: 'MoneyManager',
          }),
      },
      cache: false,
    },
  ];
}
