import { Component, inject, signal } from '@angular/core';
import { ofMember } from '@common/ofMember';
import { oneAtATime } from '@common/oneAtATime';
import { ZqMPErrorMessage } from '@core/directives/zqMPErrorMessage';
import { Vorn, vornPlugin } from '@core/services/vorn';
import { NavigationHistory } from '@navigation/history';
import { appWide } from '@navigation/movesOf';
import { needs } from '@navigation/needs';
import { ScreenLifecycle } from '@navigation/state';
import { StateService, TransitionOptions } from '@uirouter/core';
import { MyPasscode } from '../directives/myPasscode';
import { errorBox } from '../services/errorBox';
import { PROVE_PAC, PasscodeRight, SET_PASSCODE } from '../services/passcodeRight';
import { PaymentGuard } from '../services/paymentGuard';
import { PaymentPasscodeResetService } from '../services/paymentPasscodeResetService';
import { checkNewPasscode } from '../services/paymentPasscodeVerifyService';
import { CALL_FAILED, PaymentServiceProvisionErrorCodes } from '../services/paymentServiceProvisionErrorCodes';
import { Wait, twoStageWait } from '../services/twoStageWait';
import { PAYMENT_PAGE, PaymentScreen } from './PaymentScreen';

const COMMON_ERROR = 'app.payment.payment_common_errors';

/** The member chooses the passcode: the first one, or one in place of a forgotten one. */
@Component({
  selector: 'nuv-payment-set-passcode',
  templateUrl: '../html/payment-set-passcode.html',
  imports: [PAYMENT_PAGE, MyPasscode, ZqMPErrorMessage],
})
export class PaymentSetPasscodeController extends PaymentScreen implements ScreenLifecycle {
  private readonly Vorn = inject(Vorn);
  private readonly guard = inject(PaymentGuard);
  private readonly paymentPasscodeResetService = inject(PaymentPasscodeResetService);
  private readonly passcodeRight = inject(PasscodeRight);
  private readonly errorCodes = inject(PaymentServiceProvisionErrorCodes);
  /** The host's answer may come after the screen. */
  private readonly $state = appWide(StateService);
  private readonly history = inject(NavigationHistory);
  private readonly startWait = twoStageWait();
  /** Read once: a callback that comes after the look must lead where the look has led. */
  private readonly isReset = this.passcodeRight.resetFlag();

  readonly passcode = signal('');
  readonly repeated = signal('');
  readonly passcodeIsMarked = signal(false);
  readonly repeatedIsMarked = signal(false);
  readonly errors = errorBox('Passcode.Error1.Description');

  readonly passcodeVerify = oneAtATime(async () => {
    this.errors.beginTry();
    const check = checkNewPasscode(this.passcode(), this.repeated(), 'Passcode.Error2.Description');
    if (!check.problems.length) return this.setPasscode();
    if (check.firstIsWrong) this.passcodeIsMarked.set(true);
    if (check.secondIsWrong) this.repeatedIsMarked.set(true);
    this.errors.show(check.problems.map((key) => this.texts.get(key)));
    this.clearInputs();
  });

  constructor() {
    super();
    needs(() => this.passcodeRight.isHeld(), PROVE_PAC);
  }

  onEnter(): void {
    this.history.clear();
  }

  private async setPasscode(): Promise<void> {
    if (!vornPlugin()) return;
    const passcode = this.passcode();
    const wait = this.startWait();
    const protection = await this.guard.unlock('newPasscode', { leadOn: (move) => wait.leadOn(move, 0) });
    if (!protection) return;
    const mpaId = await ofMember(this.Vorn.getMpaId()).then(
      (id) => id ?? '',
      () => undefined,
    );
    if (mpaId === undefined) return this.showCommonError(wait);
    const cardHash = await ofMember(this.Vorn.getDefaultCardHash()).catch(() => undefined);
    if (cardHash === undefined) return this.showCommonError(wait);

    // The host takes note while the plugin is at work. Whenever it fails, the member is told.
    this.paymentPasscodeResetService
      .passcodeReset(cardHash, mpaId)
      .catch(() => this.showCommonError(wait, CALL_FAILED));
    await wait.follow(() => protection.resetPasscode(passcode), {
      success: { value: 'RESET_PIN', act: () => void this.succeed(wait) },
      failed: (errorCode) => this.showActivationError(wait, errorCode),
    });
  }

  private async succeed(wait: Wait): Promise<void> {
    this.clearInputs();
    // Whatever the passcode was set for, a set-up without its options is not complete.
    const isComplete = this.isReset && (await ofMember(this.Vorn.getIsPaymentOptionsSetPref()).catch(() => true));
    this.leadOn(wait, isComplete ? 'app.payment.payment_passcode_success' : 'app.payment.payment_set_options');
  }

  private showActivationError(wait: Wait, errorCode: unknown): void {
    if (errorCode) this.errorCodes.setErrorCode(errorCode);
    this.leadOn(wait, 'app.payment.payment_activate_card_errors', { location: 'replace' });
  }

  /** The plugin's answer decides where the member goes, also from the error screen to which the host's has led. */
  private leadOn(wait: Wait, state: string, options?: TransitionOptions): void {
    wait.leadOn(() => {
      if (this.$state.is(SET_PASSCODE) || this.$state.is(COMMON_ERROR)) this.$state.go(state, {}, options);
    });
  }

  private showCommonError(wait: Wait, errorCode?: number): void {
    wait.leadOn(() => {
      // Over a bill's receipt it would read as if the bill had failed.
      if (!this.$state.includes('app.payment')) return;
      if (errorCode) this.errorCodes.setErrorCode(errorCode);
      this.$state.go(COMMON_ERROR);
    });
  }

  private clearInputs(): void {
    this.passcode.set('');
    this.repeated.set('');
  }
}
