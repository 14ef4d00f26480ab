import { inject } from '@angular/core';
import { PropertiesLoaderService } from '@core/services/PropertiesLoaderService';
import { NuvState } from '@navigation/state';

export function helpStates(): NuvState[] {
  return [
    {
      name: 'app.help',
      url: '/help',
      cache: false,
      loadComponent: () => import('./controllers/HelpController').then((file) => file.HelpController),
      resolve: {
        _TextProperties: () =>
          inject(PropertiesLoaderService).getLatestProperties('features/help/data/help-properties', {
            feature: 'ContextualHelp',
          }),
      },
    },
  ];
}
