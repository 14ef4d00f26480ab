export { TamselController } from './controllers/TamselController';
export { TamselManageCardController } from './controllers/TamselManageCardController';
