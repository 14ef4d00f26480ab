import { Component, inject } from '@angular/core';
import { oneAtATime } from '@common/oneAtATime';
import { ErrorMessageModel } from '@core/directives/errorMessageModel';
import { NuvLaunchAdaptor } from '@core/services/NuvLaunchAdaptor';
import { PasscodeRight } from '../services/passcodeRight';
import { PaymentGuard } from '../services/paymentGuard';
import { PaymentServiceProvisionErrorCodes } from '../services/paymentServiceProvisionErrorCodes';
import { PaymentController } from './PaymentController';
import { ERROR_PAGE, ErrorAction, PaymentErrorScreen } from './PaymentErrorScreen';

const CARD_CHOICE = 'app.payment.payment_get_cards_start';

abstract class ErrorWithinFrame extends PaymentErrorScreen {
  protected readonly errorCodes = inject(PaymentServiceProvisionErrorCodes);

  readonly logo = inject(PaymentController).interacLog;

  /** Puts the active error code, if there is one, behind the title, and clears it. */
  protected withCode(error: ErrorMessageModel, separator: string): ErrorMessageModel {
    const code = this.errorCodes.getErrorCode();
    this.errorCodes.setErrorCode();
    return code ? { ...error, title: [error.title, code].join(separator) } : error;
  }
}

/** The member has no card to set up, or an account on which mobile debit is not offered. */
@Component({ selector: 'nuv-payment-card-error', templateUrl: '../html/payment-errors.html', imports: [ERROR_PAGE] })
export class PaymentCardErrorController extends ErrorWithinFrame {
  readonly error = this.errorCodes.isCustomError()
    ? this.errorOf('Common.Error.Title', 'Cards.CustomError.Description')
    : this.errorOf('Cards.Error1.Description', 'Cards.Error2.Description');
  readonly actions = [this.goHome('Cards.Error.Btn.Label')];

  constructor() {
    super();
    if (this.errorCodes.isCustomError()) this.errorCodes.setErrorCode();
  }
}

/** A call of the host or the plugin has failed. */
@Component({ selector: 'nuv-payment-common-error', templateUrl: '../html/payment-errors.html', imports: [ERROR_PAGE] })
export class PaymentCommonErrorController extends ErrorWithinFrame {
  readonly error = this.withCode(this.errorOf('Common.Error1.Description', 'Common.Error2.Description'), ' ');
  readonly actions = [this.goHome('Common.Error.Btn.Label')];
}

/** The card or its passcode could not be put on the device. */
@Component({
  selector: 'nuv-payment-activate-error',
  templateUrl: '../html/payment-errors.html',
  imports: [ERROR_PAGE],
})
export class PaymentActivateCardErrorController extends ErrorWithinFrame {
  readonly error = this.withCode(
    this.errorOf('ActivateCard.Error1.Description', 'ActivateCard.Error2.Description'),
    '<br>',
  );
  readonly actions = [
    { label: 'ActivateCard.Error.Btn.Label', run: () => this.openAsRoot(CARD_CHOICE, { unlinkRequest: true }) },
    this.goHome('ActivateCard.Error.Cancel.Label'),
  ];
}

/** Reached only by its route. */
@Component({ selector: 'nuv-payment-timeout-error', templateUrl: '../html/payment-errors.html', imports: [ERROR_PAGE] })
export class PaymentPasscodeTimeoutErrorController extends ErrorWithinFrame {
  readonly error = this.errorOf('Passcode.Timeout.Error1.Description', 'Passcode.Timeout.Error2.Description');
  readonly actions = [this.goHome('Passcode.Timeout.Error.Btn.Label')];
}

/** The passcode's attempts are used up. */
@Component({
  selector: 'nuv-payment-passcode-error',
  templateUrl: '../html/payment-errors.html',
  imports: [ERROR_PAGE],
})
export class PaymentCurrentPasscodeErrorController extends ErrorWithinFrame {
  private readonly passcodeRight = inject(PasscodeRight);
  private readonly guard = inject(PaymentGuard);

  readonly error = this.errorOf(
    'PaymentSettings.CurrentPasscodeError.Message',
    'PaymentSettings.CurrentPasscodeError.Description',
  );
  readonly actions = [{ label: 'PaymentSettings.CurrentPasscodeError.Btn.Label', run: oneAtATime(() => this.reset()) }];

  private reset(): Promise<void> {
    this.passcodeRight.beginResetFromPayment();
    return this.guard.resetPasscode();
  }
}

/** A member who is not signed in has asked, during a payment, to reset the passcode. */
@Component({ selector: 'nuv-payment-not-login', templateUrl: '../html/payment-errors.html', imports: [ERROR_PAGE] })
export class PaymentResetPasscodeNotLoginController extends ErrorWithinFrame {
  readonly error = this.errorOf(
    'ResetPasscode.NotLoginPasscodeError.Message',
    'PaymentSettings.CurrentPasscodeError.Description',
  );
  readonly actions: readonly ErrorAction[] = [];
}

/** The settings were opened on a device that has not been set up. */
@Component({ selector: 'nuv-payment-not-activated', templateUrl: '../html/payment-errors.html', imports: [ERROR_PAGE] })
export class PaymentSettingsCardNotActivatedMessageController extends ErrorWithinFrame {
  private readonly NuvLaunchAdaptor = inject(NuvLaunchAdaptor);

  readonly error = this.errorOf('PaymentSettings.CardNotActiveErrorPage.Error.Message');
  override readonly paragraph = this.texts.get('PaymentSettings.CardNotActiveErrorPage.Error.Description');
  readonly actions = [
    {
      label: 'PaymentSettings.CardNotActiveErrorPage.Btn.Label',
      run: () => this.NuvLaunchAdaptor.forwardWithoutHistory(CARD_CHOICE),
    },
  ];
}
