import { Component, inject, signal } from '@angular/core';
import { ofMember } from '@common/ofMember';
import { oneAtATime } from '@common/oneAtATime';
import { succeeds } from '@common/settled';
import { ZqMPErrorMessage } from '@core/directives/zqMPErrorMessage';
import { Vorn, vornPlugin } from '@core/services/vorn';
import { NavigationHistory } from '@navigation/history';
import { needs } from '@navigation/needs';
import { ScreenLifecycle } from '@navigation/state';
import { StateService } from '@uirouter/core';
import { MyPasscode } from '../directives/myPasscode';
import { errorBox } from '../services/errorBox';
import { PROVE_PAC, PasscodeRight } from '../services/passcodeRight';
import { PaymentGuard } from '../services/paymentGuard';
import { PaymentPasscodeResetService } from '../services/paymentPasscodeResetService';
import { checkNewPasscode } from '../services/paymentPasscodeVerifyService';
import { CALL_FAILED, PaymentServiceProvisionErrorCodes } from '../services/paymentServiceProvisionErrorCodes';
import { Wait, twoStageWait } from '../services/twoStageWait';
import { PAYMENT_PAGE, PaymentScreen } from './PaymentScreen';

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
  private readonly $state = inject(StateService);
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

  /** The host knows whose card it is. So the plugin hears of the passcode only once the host has agreed. */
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
    if (!(await succeeds(this.paymentPasscodeResetService.passcodeReset(cardHash, mpaId))))
      return this.showCommonError(wait, CALL_FAILED);

    await wait.follow(() => protection.resetPasscode(passcode), {
      success: { value: 'RESET_PIN', act: () => void this.succeed(wait) },
      failed: (errorCode) => this.showActivationError(wait, errorCode),
    });
  }

  private async succeed(wait: Wait): Promise<void> {
    this.clearInputs();
    // Whatever the passcode was set for, a set-up without its options is not complete.
    const hasOptions = await ofMember(this.Vorn.getIsPaymentOptionsSetPref()).catch(() => true);
    const next =
      this.isReset && hasOptions ? 'app.payment.payment_passcode_success' : 'app.payment.payment_set_options';
    wait.leadOn(() => this.$state.go(next));
  }

  private showActivationError(wait: Wait, errorCode: unknown): void {
    if (errorCode) this.errorCodes.setErrorCode(errorCode);
    wait.leadOn(() => this.$state.go('app.payment.payment_activate_card_errors', {}, { location: 'replace' }));
  }

  private showCommonError(wait: Wait, errorCode?: number): void {
    if (errorCode) this.errorCodes.setErrorCode(errorCode);
    wait.leadOn(() => this.$state.go('app.payment.payment_common_errors'));
  }

  private clearInputs(): void {
    this.passcode.set('');
    this.repeated.set('');
  }
}
