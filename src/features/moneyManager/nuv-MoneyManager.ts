/*
 * Declares the routes of the list, the detail and the consent, whose screens are imported on
 * demand from ./screens by their exported names. They share _TextProperties, and the list alone
 * also resolves _ControlProperties, from which it learns the widgets on offer.
 */
import { texts } from '@core/resolveTexts';
import { featureStates } from '@navigation/featureStates';

const SHIPPED = 'features/moneyManager/data/moneymanager-properties';

/** The widgets of the host's money-management partner. */
export const moneyManagerStates = featureStates(
  { screens: () => import('./screens'), cache: false, resolve: { _TextProperties: texts(SHIPPED, 'MoneyManager') } },
  [
    {
      name: 'app.moneymanager',
      url: '/moneymanager',
      screen: 'MoneyManagerController',
      resolve: { _ControlProperties: texts(SHIPPED, 'MoneyManagerControl') },
    },
    {
      name: 'app.moneymanager_detail',
      url: '/moneymanager_detail?title&widget&backToMoneyManager',
      screen: 'MoneyManagerDetailController',
    },
    {
      name: 'app.moneymanager_consent',
      url: '/moneymanager_consent?title&widget',
      screen: 'MoneyManagerConsentController',
    },
  ],
);
