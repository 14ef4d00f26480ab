/** What a credit union's own home screen is made of. */
export { HomeController } from './controllers/HomeController';
export { QuickviewController } from './directives/QuickviewController';
export { ZqMBanner } from './directives/zqMBanner';
export { ZqMFlexIconGrid } from './directives/zqMFlexIconGrid';
export { ZqMMaintenanceBanner } from './directives/zqMMaintenanceBanner';
export { ZqMTooltip } from './directives/zqMTooltip';
export { balanceFlags } from './services/balanceFlags';
export type { BalanceFlags } from './services/quickviewData';
export { ServiceHamburger } from './services/serviceHamburger';
