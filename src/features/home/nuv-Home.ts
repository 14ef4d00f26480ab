import { ValueProvider, inject } from '@angular/core';
import { CustomConfig } from '@core/services/CustomConfig';
import { PropertiesLoaderService } from '@core/services/PropertiesLoaderService';
import { SIDE_MENU } from '@core/services/sideMenu';
import { NuvState } from '@navigation/state';

/** Home, in a credit union's own form where its build brings one. */
export function homeStates(): NuvState[] {
  return [
    {
      name: 'app.home',
      loadComponent: () => import('./controllers/HomeController').then((file) => file.HomeController),
      ...CustomConfig.getHomeStateConfig(),
      resolve: {
        _HomeTextProperties: () =>
          inject(PropertiesLoaderService).getLatestProperties('features/home/data/home-text', { feature: 'HomePage' }),
        _IconTextProperties: () =>
          inject(PropertiesLoaderService).getLatestProperties('features/home/data/icon-label-properties', {
            feature: 'IconLabel',
          }),
      },
    },
  ];
}

export const sideMenu: ValueProvider = {
  provide: SIDE_MENU,
  useValue: () => import('./directives/zqMHamburgerMenu').then((file) => file.ZqMHamburgerMenu),
};
