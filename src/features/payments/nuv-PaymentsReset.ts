export { PasscodeRight } from './services/passcodeRight';
export { PaymentPasscodeResetService } from './services/paymentPasscodeResetService';
