export { AutodepositAddEmailController } from './controllers/AutodepositAddEmailController';
export { AutodepositController } from './controllers/AutodepositController';
export { AutodepositReceipt } from './controllers/AutodepositReceipt';
