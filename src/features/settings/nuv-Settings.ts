import { inject } from '@angular/core';
import { PropertiesLoaderService } from '@core/services/PropertiesLoaderService';
import { NuvState } from '@navigation/state';

export function settingsStates(): NuvState[] {
  return [
    {
      name: 'app.settings',
      url: '/settings',
      cache: false,
      loadComponent: () => import('./controllers/SettingsController').then((file) => file.SettingsController),
      resolve: {
        _TextProperties: () => inject(PropertiesLoaderService).getProperties('features/settings/data/settings-text'),
      },
    },
  ];
}
