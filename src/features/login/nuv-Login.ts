import { inject } from '@angular/core';
import { PropertiesLoaderService } from '@core/services/PropertiesLoaderService';
import { NuvState } from '@navigation/state';

export function loginStates(): NuvState[] {
  return [
    {
      name: 'app.login',
      url: '/login',
      loadComponent: () => import('./controllers/LoginController').then((file) => file.LoginController),
      resolve: {
        _TextProperties: () => inject(PropertiesLoaderService).getProperties('features/login/data/login-text'),
      },
    },
  ];
}
