import { inject } from '@angular/core';
import { texts } from '@core/resolveTexts';
import { canPayByTap } from '@core/services/tapFlow';
import { featureStates } from '@navigation/featureStates';
import { NuvState } from '@navigation/state';
import type * as Screens from './screens';
import { SdkServicePaymentImage } from './services/sdkServicePaymentImage';

const imageData = () => inject(SdkServicePaymentImage).getAllImageData();

/** The host has the cards. Only the retry after a failed activation has the parameter otherwise. */
const CARD_CHOICE = { params: { unlinkRequest: false }, isOpenToAll: false };

/** A screen within the feature's frame. Its address is its name, unless another is given. */
function within(name: string, screen: keyof typeof Screens, url = `/${name}`) {
  return { name: `app.payment.${name}`, url, screen };
}

/** One that closes with the sign-in: nobody but a member gets any further on it. */
function forMember(...given: Parameters<typeof within>) {
  return { ...within(...given), afterSignOut: 'app.home' };
}

/** Setting up mobile debit, and its settings. */
export function paymentsStates(): NuvState[] {
  const resolve = { _TextProperties: texts('features/payments/data/payment-text', 'Payments') };
  const common = {
    screens: () => import('./screens'),
    cache: false,
    isOpenToAll: true,
    isUsable: canPayByTap,
    resolve,
  };
  return featureStates(common, [
    {
      name: 'app.payment',
      url: '/payment',
      abstract: true,
      screen: 'PaymentController',
      resolve: { getImageData: imageData },
    },

    forMember('payment_cards', 'PaymentCardsController', '/payment_get_cards'),
    { ...forMember('payment_get_cards_start', 'PaymentGetCardsController'), ...CARD_CHOICE },
    forMember('payment_set_passcode', 'PaymentSetPasscodeController'),
    forMember('payment_set_options', 'PaymentSetOptionsController'),
    forMember('payment_setup_complete', 'PaymentSetupCompleteController'),

    forMember('payment_settings', 'PaymentSettingsController'),
    within('payment_settings_current', 'PaymentSettingsBridgeController'),
    forMember('payment_settings_options', 'PaymentSetOptionsController'),
    within('payment_setoptions_success', 'PaymentSetoptionsSuccessController', '/payment_options_success'),
    { ...forMember('payment_settings_changecard', 'PaymentGetCardsController'), ...CARD_CHOICE },
    forMember('payment_settings_changepasscode', 'PaymentSettingsChangePasscodeController'),
    { ...forMember('payment_reset_passcode_login', 'PaymentResetPasscodeLoginController'), params: { card: null } },
    within('payment_passcode_success', 'PaymentPasscodeSuccessController'),

    within('payment_cards_errors', 'PaymentCardErrorController'),
    within('payment_common_errors', 'PaymentCommonErrorController'),
    within('payment_activate_card_errors', 'PaymentActivateCardErrorController'),
    within('payment_passcode_timeout_errors', 'PaymentPasscodeTimeoutErrorController'),
    within('payment_current_passcode_errors', 'PaymentCurrentPasscodeErrorController'),
    within('payment_reset_passcode_not_login', 'PaymentResetPasscodeNotLoginController'),
    within('payment_settings_error', 'PaymentSettingsCardNotActivatedMessageController'),
    // It lies outside the frame: the shell shows it as a view of its own while the member is being signed out.
    {
      name: 'app.payment_validate_pac_errors',
      url: '/payment_validate_pac_errors',
      screen: 'PaymentValidatePacErrorController',
      resolve: { _InteracImageData: imageData },
    },
  ]);
}
