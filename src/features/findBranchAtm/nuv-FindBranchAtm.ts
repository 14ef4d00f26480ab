/*
 * Declares the routes of the finder's list and detail, with the parameters that the screens read.
 * The detail needs the uid in its path, while the list takes it as an optional query.
 */
import { texts } from '@core/resolveTexts';
import { featureStates } from '@navigation/featureStates';
import { NUV } from '@nuv';

export const findBranchAtmStates = featureStates(
  {
    // Imported on demand, so the screens load when a route first needs them.
    screens: () => import('./screens'),
    cache: false,
    isOpenToAll: true,
    // The brand is known only once the app has started.
    resolve: { _TextProperties: () => texts(NUV.AppConfig.stringsEnUrl)() },
  },
  [
    {
      name: 'app.findBranchAtm',
      url: '/FindBranchATM?lat&lon&filter&searchText&uid',
      screen: 'FindBranchAtmPlaceSearchController',
    },
    {
      name: 'app.findBranchAtmDetail',
      url: '/FindBranchATM/detail/:uid?loadedFromMap&filter&searchText&lat&lon',
      screen: 'FindBranchAtmPlaceDetailController',
    },
  ],
);
