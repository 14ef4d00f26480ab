import { Component, inject, signal } from '@angular/core';
import { ofMember } from '@common/ofMember';
import { oneAtATime } from '@common/oneAtATime';
import { ZqMPErrorMessage } from '@core/directives/zqMPErrorMessage';
import { FORM, editing } from '@core/forms';
import { CONTACT_US, LaunchItem } from '@core/launchItem';
import { NuvBar, NuvBarLeft } from '@core/services/appBar';
import { NuvLaunchAdaptor } from '@core/services/NuvLaunchAdaptor';
import { vornPlugin } from '@core/services/vorn';
import { VIEW_TYPES } from '@nuv';
import { StateService } from '@uirouter/core';
import { attemptsRemaining, errorBox } from '../services/errorBox';
import { PasscodeRight, SET_PASSCODE } from '../services/passcodeRight';
import { PaymentPasscodeResetService } from '../services/paymentPasscodeResetService';
import { PaymentService } from '../services/paymentService';
import { PaymentServiceProvisionErrorCodes } from '../services/paymentServiceProvisionErrorCodes';
import { Wait, twoStageWait } from '../services/twoStageWait';
import { PaymentScreen } from './PaymentScreen';

/** The view that signs the member out. */
const TRIES_USED_UP: LaunchItem = {
  feature: 'Payments',
  featurePathType: VIEW_TYPES.VIEW_LOCAL,
  path: 'payment_validate_pac_errors',
  serverPath: '',
  authenticate: false,
};

/** A member who has forgotten the passcode proves who they are with the personal access code. */
@Component({
  selector: 'nuv-payment-reset-passcode-login',
  templateUrl: '../html/payment-resetpasscode-login.html',
  imports: [FORM, NuvBar, NuvBarLeft, ZqMPErrorMessage],
})
export class PaymentResetPasscodeLoginController extends PaymentScreen {
  private readonly paymentPasscodeResetService = inject(PaymentPasscodeResetService);
  private readonly paymentService = inject(PaymentService);
  private readonly passcodeRight = inject(PasscodeRight);
  private readonly errorCodes = inject(PaymentServiceProvisionErrorCodes);
  private readonly NuvLaunchAdaptor = inject(NuvLaunchAdaptor);
  private readonly $state = inject(StateService);
  private readonly startWait = twoStageWait();

  readonly entered = signal({ current_pac: '' });
  readonly form = editing(this.entered, { current_pac: [] });
  readonly errors = errorBox('ResetPasscode.Login.Error.Message');

  readonly pacVerify = oneAtATime(async () => {
    this.errors.beginTry();
    if (!vornPlugin()) return;
    // A launch may be refused, so the count stays at 0 until its view has opened: no further PAC gets past it.
    if (this.paymentService.passwordRetries() <= 0) return this.signOut();
    const wait = this.startWait();
    void this.askHost(wait);
    await wait.over;
  });

  redirectToContactUs(): void {
    this.NuvLaunchAdaptor.launchNuvView({ ...CONTACT_US });
  }

  /** Only the host's word accepts a PAC: no value of the native side says anything about it. */
  private askHost(wait: Wait): Promise<void> {
    wait.watch({
      failed: (errorCode) => {
        this.errorCodes.setErrorCode(errorCode);
        this.showFailure(wait);
      },
    });
    return this.paymentPasscodeResetService.pacValidateRequest(this.entered().current_pac).then(
      (isAccepted) => (isAccepted ? this.accept(wait) : this.refuse(wait)),
      () => this.showFailure(wait),
    );
  }

  private accept(wait: Wait): void {
    this.paymentService.restorePasswordRetries();
    wait.leadOn(() => {
      this.paymentService.resetFlag.set(true);
      this.passcodeRight.give();
      this.$state.go(SET_PASSCODE);
    });
  }

  private async refuse(wait: Wait): Promise<void> {
    const triesLeft = Math.max(0, this.paymentService.passwordRetries() - 1);
    this.paymentService.passwordRetries.set(triesLeft);
    this.showFailure(wait, attemptsRemaining(this.texts, triesLeft));
    await ofMember(wait.over);
    if (!triesLeft) this.signOut();
  }

  private showFailure(wait: Wait, ...more: string[]): void {
    wait.end();
    this.errors.show([this.texts.get('ResetPasscode.Login.Error1.Description'), ...more]);
    this.entered.set({ current_pac: '' });
  }

  private signOut(): void {
    this.NuvLaunchAdaptor.launchNuvView({ ...TRIES_USED_UP });
  }
}
