export { MoneyManagerConsentController } from './controllers/MoneyManagerConsentController';
export { MoneyManagerController } from './controllers/MoneyManagerController';
export { MoneyManagerDetailController } from './controllers/MoneyManagerDetailController';
