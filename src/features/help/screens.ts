export { HelpController } from './controllers/HelpController';
export { HelpDetailController } from './controllers/HelpDetailController';
