import { Component, inject, signal } from '@angular/core';
import { ofMember } from '@common/ofMember';
import { oneAtATime } from '@common/oneAtATime';
import { NuvBar, NuvBarLeft } from '@core/directives/nuvBar';
import { ZqMPErrorMessage } from '@core/directives/zqMPErrorMessage';
import { FORM, editing } from '@core/forms';
import { CONTACT_US, LaunchItem } from '@core/launchItem';
import { NuvLaunchAdaptor } from '@core/services/NuvLaunchAdaptor';
import { vornPlugin } from '@core/services/vorn';
import { appWide } from '@navigation/movesOf';
import { resolved } from '@navigation/resolved';
import { Screen } from '@navigation/screen';
import { VIEW_TYPES } from '@nuv';
import { StateService } from '@uirouter/core';
import { CardProvisioning } from '../services/cardProvisioning';
import { attemptsRemaining, errorBox } from '../services/errorBox';
import { PasscodeRight, SET_PASSCODE } from '../services/passcodeRight';
import { CHANGE_CARD, ChosenCard, PaymentGuard } from '../services/paymentGuard';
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

/** With the personal access code a member proves who they are, before a forgotten passcode or the phone's card is replaced. */
@Component({
  selector: 'nuv-payment-reset-passcode-login',
  templateUrl: '../html/payment-resetpasscode-login.html',
  imports: [FORM, NuvBar, NuvBarLeft, ZqMPErrorMessage],
})
export class PaymentResetPasscodeLoginController extends PaymentScreen {
  private readonly paymentPasscodeResetService = inject(PaymentPasscodeResetService);
  private readonly paymentService = inject(PaymentService);
  private readonly passcodeRight = inject(PasscodeRight);
  private readonly guard = inject(PaymentGuard);
  private readonly provisioning = inject(CardProvisioning);
  private readonly errorCodes = inject(PaymentServiceProvisionErrorCodes);
  /** Whoever has typed the last wrong PAC is signed out wherever they are. */
  private readonly NuvLaunchAdaptor = appWide(NuvLaunchAdaptor);
  private readonly $state = inject(StateService);
  private readonly startWait = twoStageWait();
  private readonly screen = inject(Screen);

  /** The card that waits for the proof. Without one the passcode is forgotten. */
  private readonly card = resolved<ChosenCard | null>('card');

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
  private async askHost(wait: Wait): Promise<void> {
    wait.watch({
      failed: (errorCode) => {
        this.errorCodes.setErrorCode(errorCode);
        this.showFailure(wait);
      },
    });
    try {
      const { authenticated } = await this.paymentPasscodeResetService.loginStatus();
      if (!authenticated) {
        wait.end(0);
        this.guard.signInFor(this.card ? CHANGE_CARD : SET_PASSCODE);
      } else if (await this.paymentPasscodeResetService.pacValidateRequest(this.entered().current_pac)) {
        this.accept(wait);
      } else {
        void this.refuse(wait);
      }
    } catch {
      this.showFailure(wait);
    }
  }

  private accept(wait: Wait): void {
    this.paymentService.restorePasswordRetries();
    // Whoever has stopped waiting leaves nothing open for the next to hold the phone.
    if (!this.screen.isShown()) return;
    this.passcodeRight.give({ isReset: !this.card });
    if (this.card) void this.provisioning.provision(this.card, wait);
    else wait.leadOn(() => this.$state.go(SET_PASSCODE));
  }

  private async refuse(wait: Wait): Promise<void> {
    const triesLeft = Math.max(0, this.paymentService.passwordRetries() - 1);
    this.paymentService.passwordRetries.set(triesLeft);
    this.askAgain(wait, 'ResetPasscode.Login.Error1.Description', attemptsRemaining(this.texts, triesLeft));
    await ofMember(wait.over);
    if (!triesLeft) this.signOut();
  }

  /** Nobody has said that the PAC is wrong. */
  private showFailure(wait: Wait): void {
    this.askAgain(wait, 'Common.Error1.Description', this.texts.get('Common.Error2.Description'));
  }

  private askAgain(wait: Wait, reason: string, more: string): void {
    wait.end();
    this.errors.show([this.texts.get(reason), more]);
    this.entered.set({ current_pac: '' });
  }

  private signOut(): void {
    this.NuvLaunchAdaptor.launchNuvView({ ...TRIES_USED_UP });
  }
}
