import { Component, DestroyRef, inject } from '@angular/core';
import { oneAtATime } from '@common/oneAtATime';
import { ErrorMessageModel } from '@core/directives/errorMessageModel';
import { LaunchItem } from '@core/launchItem';
import { NuvLaunchAdaptor } from '@core/services/NuvLaunchAdaptor';
import { VIEW_TYPES } from '@nuv';
import { PasscodeRight } from '../services/passcodeRight';
import { PaymentPasscodeResetService } from '../services/paymentPasscodeResetService';
import { PaymentService } from '../services/paymentService';
import { PaymentServiceProvisionErrorCodes } from '../services/paymentServiceProvisionErrorCodes';
import { PaymentController } from './PaymentController';
import { ERROR_PAGE, ErrorAction, PaymentErrorScreen } from './PaymentErrorScreen';

const CARD_CHOICE = 'app.payment.payment_get_cards_start';

const PASSCODE_RESET: LaunchItem = {
  feature: 'MobileDebit',
  featurePathType: VIEW_TYPES.VIEW_MOBILEDEBIT,
  label: 'Passcode Reset',
};
const WITH_PAC: LaunchItem = { ...PASSCODE_RESET, path: 'payment/payment_reset_passcode_login', authenticate: false };
const WITH_SIGN_IN: LaunchItem = { ...PASSCODE_RESET, path: 'payment/payment_set_passcode', authenticate: true };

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
  private readonly paymentService = inject(PaymentService);
  private readonly paymentPasscodeResetService = inject(PaymentPasscodeResetService);
  private readonly passcodeRight = inject(PasscodeRight);
  private readonly NuvLaunchAdaptor = inject(NuvLaunchAdaptor);
  private readonly life = inject(DestroyRef);

  readonly error = this.errorOf(
    'PaymentSettings.CurrentPasscodeError.Message',
    'PaymentSettings.CurrentPasscodeError.Description',
  );
  readonly actions = [{ label: 'PaymentSettings.CurrentPasscodeError.Btn.Label', run: oneAtATime(() => this.reset()) }];

  /** The member proves who they are: by signing in, or, when signed in already, with the PAC. */
  private async reset(): Promise<void> {
    // Without an answer the screen stays, and the member may ask again.
    const status = await this.paymentPasscodeResetService.loginStatus().catch(() => undefined);
    if (!status || this.life.destroyed) return;
    this.paymentService.beginResetFromPayment();
    if (status.authenticated) {
      this.NuvLaunchAdaptor.proceedToLaunchPage({ ...WITH_PAC });
    } else {
      this.passcodeRight.giveWithNextSignIn();
      // The app itself may still take the member for signed in, and would skip the host's page.
      this.NuvLaunchAdaptor.signInFor({ ...WITH_SIGN_IN });
    }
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
