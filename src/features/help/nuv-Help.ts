/*
 * Declares the two help states, which share their screens' dynamic import and one set of texts.
 * The detail state takes its question as parameters that default to an empty title and a null
 * detail.
 */
import { texts } from '@core/resolveTexts';
import { featureStates } from '@navigation/featureStates';

const _TextProperties = texts('features/help/data/help-properties', 'ContextualHelp');

/** Questions and answers, open to anybody. */
export const helpStates = featureStates(
  { screens: () => import('./screens'), cache: false, isOpenToAll: true, resolve: { _TextProperties } },
  [
    { name: 'app.help', url: '/help', screen: 'HelpController' },
    {
      name: 'app.help_detail',
      url: '/help_detail',
      screen: 'HelpDetailController',
      params: { title: '', detail: null },
      // A sign-out takes its parameters away.
      afterSignOut: 'app.help',
    },
  ],
);
