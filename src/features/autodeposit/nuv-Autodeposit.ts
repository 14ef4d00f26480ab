/*
 * Declares the routes for the list of addresses and, under an abstract parent that redirects to
 * its first step, for the form and its receipt. Each screen name matches an export of ./screens.
 */
import { texts } from '@core/resolveTexts';
import { featureStates } from '@navigation/featureStates';

/**
 * Screens look these up by key, as AutodepositReceipt does with 'TextProperties', so a key and its
 * lookups have to change together.
 */
const resolve = {
  TextProperties: texts('features/autodeposit/data/autodeposit-text', 'Autodeposit'),
  ControlProperties: texts('features/autodeposit/data/autodeposit-control', 'AutodepositControl'),
};

/** The e-mail addresses whose e-Transfers go into an account by themselves. */
export const autodepositStates = featureStates({ screens: () => import('./screens'), cache: false, resolve }, [
  { name: 'app.autodeposit', url: '/autodeposit', screen: 'AutodepositController' },
  { name: 'app.autoAddEmail', url: '/autoAddEmail', abstract: true, redirectTo: 'app.autoAddEmail.step1' },
  {
    name: 'app.autoAddEmail.step1',
    url: '/step1',
    screen: 'AutodepositAddEmailController',
    params: { firstRegistration: null },
  },
  { name: 'app.autoAddEmail.receipt', url: '/receipt', screen: 'AutodepositReceipt', params: { email: null } },
]);
