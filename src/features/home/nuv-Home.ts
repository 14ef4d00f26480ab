import { ValueProvider, inject } from '@angular/core';
import { Properties } from '@common/properties';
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
        _HomeTextProperties: latestTexts('features/home/data/home-text', 'HomePage'),
        _IconTextProperties: latestTexts('features/home/data/icon-label-properties', 'IconLabel'),
      },
    },
  ];
}

export const sideMenu: ValueProvider = { provide: SIDE_MENU, useValue: () => import('./directives/zqMHamburgerMenu').then((file) => file.ZqMHamburgerMenu) };

/** Home opens with the texts of the visit before, and has the host's newest ready for the next one: no way home waits for them. */
function latestTexts(file: string, feature: string): () => Promise<Properties> {
  let latest: Properties | undefined;
  return () => {
    const newest = inject(PropertiesLoaderService).getProperties(file, { feature });
    const kept = newest.then((texts) => (latest = texts));
    if (!latest) return kept;
    kept.catch(() => undefined);
    return Promise.resolve(latest);
  };
}
