export { AddPayeeAccountController } from './controllers/AddPayeeAccountController';
export { AddPayeeConfirmationController } from './controllers/AddPayeeConfirmationController';
export { AddPayeeController } from './controllers/AddPayeeController';
export { AddPayeeMembersController } from './controllers/AddPayeeMembersController';
export { ManagePayeeController } from './controllers/ManagePayeeController';
export { PayBillsConfirmController } from './controllers/PayBillsConfirmController';
export { PayBillsController } from './controllers/PayBillsController';
export { PayBillsSelectController } from './controllers/PayBillsSelectController';
