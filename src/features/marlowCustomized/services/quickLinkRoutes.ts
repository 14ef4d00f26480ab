/*
 * Builds launch items for pages that the host serves: serverPath says where each one lies, the
 * app's own path stays empty, and authenticate is false.
 */
import { LaunchItem } from '@core/launchItem';
import { VIEW_TYPES } from '@nuv';

const publicPage = (feature: string, serverPath: string): LaunchItem => ({
  feature,
  path: '',
  serverPath,
  featurePathType: VIEW_TYPES.VIEW_SERVER,
  authenticate: false,
});

/** Pages of the host that are open to everybody. */
export const QuickLinkRoutes = {
  RATES: publicPage('Rates', '/Rates'),
  MORTGAGE: publicPage('MobileMortgageApp', '/MortgageApplication'),
  SEND_MESSAGE: publicPage('ContactUsStandalone', '/ContactUs/ContactForm/?backToLocal=true'),
};
