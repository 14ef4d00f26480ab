import { textsWithGlobals } from '@core/resolveTexts';
import { featureStates } from '@navigation/featureStates';

const _TextProperties = textsWithGlobals('features/ift/data/ift-properties', 'Ift');

/** The way to the partner who makes international transfers. */
export const iftStates = featureStates(
  { screens: () => import('./controllers/IftController'), cache: false, resolve: { _TextProperties } },
  [{ name: 'app.ift', url: '/ift', screen: 'IftController' }],
);
