export { CategoryService } from './services/CategoryService';
export { SpendingService } from './services/SpendingService';
export { getFromDateEndDate } from './services/timeFrameHelper';
export { UserPreferencesService } from './services/UserPreferencesService';
