export { AccountListModel } from './services/AccountListModel';
export { AccountModel } from './services/AccountModel';
export { AccountsService } from './services/AccountsService';
