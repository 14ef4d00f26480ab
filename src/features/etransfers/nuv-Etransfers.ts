/*
 * Declares the navigation states for requesting money and for paying a received request. Each
 * group has an abstract parent that redirects to its first step and resolves the texts and control
 * values its child screens share. The createProfile state resolves its own TextProperties, which
 * takes the place of its parent's for that screen, while ControlProperties is still inherited.
 */
import { texts } from '@core/resolveTexts';
import { featureStates } from '@navigation/featureStates';

/**
 * Common folder of the text and control files named in the resolves below.
 */
const DATA = 'features/etransfers/data';

/**
 * A dynamic import, so the screens are loaded on demand and not together with this list of states.
 * The screen names below are plain strings, so renaming a class means changing them here too.
 */
const screens = () => import('./screens');

/** Requesting money from an Interac contact. */
const requesting = featureStates({ screens, cache: false }, [
  {
    name: 'app.etransfers',
    url: '/etransfers',
    abstract: true,
    redirectTo: 'app.etransfers.step1',
    screen: 'EtransfersController',
    resolve: {
      TextProperties: texts(`${DATA}/initiate-money-request-text`, 'InitiateMoneyRequest'),
      ControlProperties: texts(`${DATA}/initiate-money-request-control`, 'InitiateMoneyRequestControl'),
    },
  },
  { name: 'app.etransfers.step1', url: '/step1', screen: 'MoneyRequestForm' },
  { name: 'app.etransfers.confirm', url: '/confirm', screen: 'MoneyRequestConfirm' },
  { name: 'app.etransfers.receipt', url: '/receipt', screen: 'MoneyRequestReceipt' },
]);

/** Paying a request that the member has received. The address names it. */
const fulfilling = featureStates({ screens, cache: false, afterSignOut: 'app.home' }, [
  {
    name: 'app.fulfillMoneyRequest',
    url: '/fulfillMoneyRequest?requestId',
    abstract: true,
    redirectTo: 'app.fulfillMoneyRequest.step1',
    screen: 'FulfillMoneyRequestController',
    resolve: {
      TextProperties: texts(`${DATA}/fulfill-money-request-text`, 'FulfillMoneyRequest'),
      ControlProperties: texts(`${DATA}/fulfill-money-request-control`, 'FulfillMoneyRequestControl'),
    },
  },
  { name: 'app.fulfillMoneyRequest.step1', url: '/step1', screen: 'FulfillForm' },
  { name: 'app.fulfillMoneyRequest.step2', url: '/step2', screen: 'FulfillConfirm' },
  { name: 'app.fulfillMoneyRequest.receipt', url: '/receipt', screen: 'FulfillReceipt' },
  {
    name: 'app.fulfillMoneyRequest.createProfile',
    url: '/create-profile',
    screen: 'CreateProfileController',
    resolve: { TextProperties: texts(`${DATA}/create-profile-text`) },
  },
]);

/**
 * One flat list; the dotted names, not the positions, tie a child state to its parent.
 */
export const etransfersStates = [...requesting, ...fulfilling];
