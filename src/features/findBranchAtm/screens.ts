export { FindBranchAtmPlaceDetailController } from './controllers/FindBranchAtmPlaceDetailController';
export { FindBranchAtmPlaceSearchController } from './controllers/FindBranchAtmPlaceSearchController';
