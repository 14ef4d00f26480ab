export { CategoryService } from './services/CategoryService';
export { SpendingByCategory } from './services/SpendingByCategory';
