export { MyPasscode } from './directives/myPasscode';
export { PaymentLogo } from './directives/paymentLogo';
