import { ValueProvider, inject } from '@angular/core';
import { Properties } from '@common/properties';
import { signInTest } from '@common/signInPeriod';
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

/**
 * Home opens with the texts of the visit before, and has the host's newest ready for the next one: so a way home does not wait for them.
 * It does wait after a sign-in or sign-out, or when the device speaks another language since: the host may then write otherwise.
 */
function latestTexts(file: string, feature: string): () => Promise<Properties> {
  let latest: { readonly texts: Properties; readonly stillFit: () => boolean } | undefined;
  return async () => {
    const stillFit = sameReader();
    const newest = inject(PropertiesLoaderService)
      .getProperties(file, { feature })
      .then((texts) => (latest = { texts, stillFit }));
    if (!latest?.stillFit()) return (await newest).texts;
    newest.catch(() => undefined);
    return latest.texts;
  };
}

function sameReader(): () => boolean {
  const stillSameSignIn = signInTest();
  const { language } = navigator;
  return () => stillSameSignIn() && navigator.language === language;
}
