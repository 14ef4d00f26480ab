import { latestTexts } from '@core/services/latestTexts';
import { NuvState } from '@navigation/state';

export { ServiceHelp } from './services/serviceHelp';

export function helpStates(): NuvState[] {
  return [
    {
      name: 'app.help',
      url: '/help',
      cache: false,
      loadComponent: () => import('./controllers/HelpController').then((file) => file.HelpController),
      resolve: { _TextProperties: latestTexts('features/help/data/help-properties', 'ContextualHelp') },
    },
  ];
}
