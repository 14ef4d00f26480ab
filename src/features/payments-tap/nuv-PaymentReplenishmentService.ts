export { PaymentReplenishmentService } from './services/paymentReplenishmentService';
