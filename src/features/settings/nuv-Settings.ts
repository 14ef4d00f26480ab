/*
 * Supplies the navigation state for /settings, whose controller is fetched by a dynamic import
 * when loadComponent is called and whose texts are a resolve.
 */
import { texts } from '@core/resolveTexts';
import { NuvState } from '@navigation/state';

export function settingsStates(): NuvState[] {
  return [
    {
      name: 'app.settings',
      url: '/settings',
      cache: false,
      isOpenToAll: true,
      loadComponent: () => import('./controllers/SettingsController').then((file) => file.SettingsController),
      resolve: {
        _TextProperties: texts('features/settings/data/settings-text'),
      },
    },
  ];
}
