export { MessageDetailController } from './controllers/MessageDetailController';
export { MessagesController } from './controllers/MessagesController';
export { MessagesIndexController } from './controllers/MessagesIndexController';
export { PersonalMessageController } from './controllers/PersonalMessageController';
export { TransactionConfirmRejectController } from './controllers/TransactionConfirmRejectController';
export { TransactionDetailsController } from './controllers/TransactionDetailsController';
// The business screens' states look their transaction up in it, and it must not ride into start-up.
export { ServiceMessages } from './services/serviceMessages';
