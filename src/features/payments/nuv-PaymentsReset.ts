export { PaymentPasscodeResetService } from './services/paymentPasscodeResetService';
export { PaymentService } from './services/paymentService';
