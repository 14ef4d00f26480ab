export { AccountRow } from './directives/accountRow';
export { ZqMDepositAccountList } from './directives/zqMDepositAccountList';
export { accountGroups } from './services/accountGroups';
export { type EtransfersAccount } from './services/EtransfersAccountListModel';
export { type AutodepositRegistration, EtransfersService, type InteracProfile } from './services/EtransfersService';
export { lastingBack } from './services/lastingBack';
export { settingLauncher } from './services/settingLauncher';
