import { texts } from '@core/resolveTexts';
import { featureStates } from '@navigation/featureStates';

const epostProperties = texts('features/epost/data/epost-text', 'EPost');

/** The notices of bills that a member receives electronically. */
export const epostStates = featureStates(
  { screens: () => import('./screens'), cache: false, resolve: { epostProperties } },
  [{ name: 'app.epost', url: '/epost', screen: 'EpostController' }],
);
