export { PaymentDeclinedCtrl, PaymentErrorCtrl } from './controllers/PaymentErrorController';
export { PaymentPasscodeRequiredCtrl } from './controllers/PasscodeRequiredController';
export { PaymentStartCountdownToTapCtrl } from './controllers/PaymentStartCountdownToTapController';
export { PaymentSuccessCtrl } from './controllers/PaymentSuccessController';
