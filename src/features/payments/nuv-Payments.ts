import { inject } from '@angular/core';
import { texts } from '@core/resolveTexts';
import { canPayByTap } from '@core/services/tapFlow';
import { featureStates } from '@navigation/featureStates';
import { NuvState } from '@navigation/state';
import type * as Screens from './screens';
import { SdkServicePaymentImage } from './services/sdkServicePaymentImage';

const imageData = () => inject(SdkServicePaymentImage).getAllImageData();

/** A screen within the feature's frame. Its address is its name, unless another is given. */
function within(name: string, screen: keyof typeof Screens, url = `/${name}`) {
  return { name: `app.payment.${name}`, url, screen };
}

/** For a screen on which nobody but a member gets any further. */
const FOR_MEMBER_ONLY = { afterSignOut: 'app.home' };

/** Setting up mobile debit, and its settings. */
export function paymentsStates(): NuvState[] {
  const resolve = { _TextProperties: texts('features/payments/data/payment-text', 'Payments') };
  return featureStates({ screens: () => import('./screens'), cache: false, isUsable: canPayByTap, resolve }, [
    {
      name: 'app.payment',
      url: '/payment',
      abstract: true,
      screen: 'PaymentController',
      resolve: { getImageData: imageData },
    },

    { ...within('payment_cards', 'PaymentCardsController', '/payment_get_cards'), ...FOR_MEMBER_ONLY },
    { ...within('payment_get_cards_start', 'PaymentGetCardsController'), params: { unlinkRequest: false } },
    { ...within('payment_set_passcode', 'PaymentSetPasscodeController'), ...FOR_MEMBER_ONLY },
    within('payment_set_options', 'PaymentSetOptionsController'),
    within('payment_setup_complete', 'PaymentSetupCompleteController'),

    within('payment_settings', 'PaymentSettingsController'),
    within('payment_settings_current', 'PaymentSettingsBridgeController'),
    within('payment_settings_options', 'PaymentSetOptionsController'),
    within('payment_setoptions_success', 'PaymentSetoptionsSuccessController', '/payment_options_success'),
    within('payment_settings_changecard', 'PaymentGetCardsController'),
    within('payment_settings_changepasscode', 'PaymentSettingsChangePasscodeController'),
    within('payment_reset_passcode_login', 'PaymentResetPasscodeLoginController'),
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
