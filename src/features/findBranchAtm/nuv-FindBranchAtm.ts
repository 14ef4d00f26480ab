import { placeholders } from '@core/notYet';
import { NuvState } from '@navigation/state';

export function findBranchAtmStates(): NuvState[] {
  return placeholders(['Find Us', 'Nous trouver'], {
    findBranchAtm: '/FindBranchATM?lat&lon&filter&searchText&uid',
    findBranchAtmDetail: '/FindBranchATM/detail/:uid?loadedFromMap&filter&searchText&lat&lon',
  });
}
