/*
 * Registers the account page and its filter page as two routes that share one lazily loaded bundle
 * of screens and one pair of resolved property sets. A query parameter that the address lacks
 * arrives as null.
 */
import { texts } from '@core/resolveTexts';
import { featureStates } from '@navigation/featureStates';

/**
 * The keys are the names under which a screen finds its resolved values.
 */
const resolve = {
  _TextProperties: texts('features/tsys/data/tsys-properties', 'Tsys'),
  _ControlProperties: texts('features/tsys/data/tsys-control', 'TsysControl'),
};

/** One credit card's balances and transactions. The host's page of accounts leads here. */
export const tsysStates = featureStates(
  { screens: () => import('./screens'), cache: false, afterSignOut: 'app.home', resolve },
  [
    {
      name: 'app.tsys',
      url: '/tsys?accountId&cardHolder&statementPeriod',
      screen: 'TsysController',
      params: { accountId: null, cardHolder: null, statementPeriod: null },
    },
    {
      name: 'app.tsys_filter',
      url: '/tsys_filter?accountId',
      screen: 'TsysFilterController',
      params: { accountId: null },
    },
  ],
);
