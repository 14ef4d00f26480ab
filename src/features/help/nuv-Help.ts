import { texts } from '@core/resolveTexts';
import { NuvState } from '@navigation/state';

export function helpStates(): NuvState[] {
  return [
    {
      name: 'app.help',
      url: '/help',
      cache: false,
      loadComponent: () => import('./controllers/HelpController').then((file) => file.HelpController),
      resolve: {
        _TextProperties: texts('features/help/data/help-properties', 'ContextualHelp'),
      },
    },
  ];
}
