import { ValueProvider, inject, provideAppInitializer } from '@angular/core';
import { CustomConfig } from '@core/services/CustomConfig';
import { texts } from '@core/resolveTexts';
import { SIDE_MENU } from '@core/services/sideMenu';
import { NuvState } from '@navigation/state';
import { HomeController } from './controllers/HomeController';
import { ZqMHamburgerMenu } from './directives/zqMHamburgerMenu';
import { HomeHeadStart } from './services/homeHeadStart';
import { QuickviewMarks } from './services/quickviewMarks';
import { QuickviewToken } from './services/quickviewToken';

/** Home, in a credit union's own form where its build brings one. Every start shows it, so its code comes with the page. */
export function homeStates(): NuvState[] {
  return [
    {
      name: 'app.home',
      isOpenToAll: true,
      loadComponent: () => Promise.resolve(HomeController),
      ...CustomConfig.getHomeStateConfig(),
      resolve: {
        _HomeTextProperties: texts('features/home/data/home-text', 'HomePage'),
        _IconTextProperties: texts('features/home/data/icon-label-properties', 'IconLabel'),
        _HeadStart: () => void inject(HomeHeadStart).begin(),
      },
    },
  ];
}

export const sideMenu: ValueProvider = {
  provide: SIDE_MENU,
  useValue: () => Promise.resolve(ZqMHamburgerMenu),
};

/** The balance preview follows every sign-in from the start, also one that comes before home has been on view. */
export const previewUpkeep = provideAppInitializer(() => {
  inject(QuickviewToken);
  inject(QuickviewMarks);
});
