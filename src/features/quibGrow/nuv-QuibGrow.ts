import { texts } from '@core/resolveTexts';
import { featureStates } from '@navigation/featureStates';

export const quibGrowStates = featureStates(
  {
    screens: () => import('./screens'),
    cache: false,
    resolve: { _TextProperties: texts('features/quibGrow/data/quibgrow-properties', 'QuibGrow') },
  },
  [{ name: 'app.quibgrow', url: '/quibgrow', screen: 'QuibGrowController' }],
);
