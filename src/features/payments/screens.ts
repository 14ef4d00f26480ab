export { PaymentCardsController } from './controllers/PaymentCardsController';
export { PaymentController } from './controllers/PaymentController';
export {
  PaymentActivateCardErrorController,
  PaymentCardErrorController,
  PaymentCommonErrorController,
  PaymentCurrentPasscodeErrorController,
  PaymentPasscodeTimeoutErrorController,
  PaymentResetPasscodeNotLoginController,
  PaymentSettingsCardNotActivatedMessageController,
} from './controllers/PaymentErrorsController';
export { PaymentGetCardsController } from './controllers/PaymentGetCardsController';
export { PaymentResetPasscodeLoginController } from './controllers/PaymentResetPasscodeLoginController';
export { PaymentSetOptionsController } from './controllers/PaymentSetOptionsController';
export { PaymentSetPasscodeController } from './controllers/PaymentSetPasscodeController';
export { PaymentSettingsBridgeController } from './controllers/PaymentSettingsBridgeController';
export { PaymentSettingsChangePasscodeController } from './controllers/PaymentSettingsChangePasscodeController';
export { PaymentSettingsController } from './controllers/PaymentSettingsController';
export { PaymentSetupCompleteController } from './controllers/PaymentSetupCompleteController';
export {
  PaymentPasscodeSuccessController,
  PaymentSetoptionsSuccessController,
} from './controllers/PaymentSuccessController';
export { PaymentValidatePacErrorController } from './controllers/PaymentValidatePacErrorController';
