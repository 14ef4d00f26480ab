/*
 * Describes the login state, open to all, whose component is imported on demand and whose texts
 * LoginController reads under the same key, _TextProperties.
 */
import { texts } from '@core/resolveTexts';
import { NuvState } from '@navigation/state';

export function loginStates(): NuvState[] {
  return [
    {
      name: 'app.login',
      url: '/login',
      // A typed password goes with the screen.
      cache: false,
      isOpenToAll: true,
      loadComponent: () => import('./controllers/LoginController').then((file) => file.LoginController),
      resolve: {
        _TextProperties: texts('features/login/data/login-text'),
      },
    },
  ];
}
