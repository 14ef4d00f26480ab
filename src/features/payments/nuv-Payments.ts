import { placeholders } from '@core/notYet';
import { NuvState } from '@navigation/state';

export function paymentsStates(): NuvState[] {
  return placeholders(['Quenby', 'Quenby'], {
    payment: '/payment',
    'payment.payment_cards': '/payment_get_cards',
    'payment.payment_get_cards_start': '/payment_get_cards_start',
    'payment.payment_cards_errors': '/payment_cards_errors',
    'payment.payment_current_passcode_errors': '/payment_current_passcode_errors',
    'payment.payment_settings': '/payment_settings',
  });
}
