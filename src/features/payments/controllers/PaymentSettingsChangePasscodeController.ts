/*
 * Checks three typed passcodes on the spot and, if they pass, has the guard unlock the change and
 * hands the old and the new passcode to the change service. The service's promise and the watched
 * plugin callback both end in the same outcome handler, which picks the next screen or keeps the
 * member here with a message. A refusal, whether from the local check or from the service, runs
 * through one method that shows the reasons and empties the fields. On entry the history is
 * cleared and the attempts left are looked up, which may replace this screen at once.
 */
import { Component, inject, signal } from '@angular/core';
import { ofMember } from '@common/ofMember';
import { oneAtATime } from '@common/oneAtATime';
import { ZqMPErrorMessage } from '@core/directives/zqMPErrorMessage';
import { Vorn } from '@core/services/vorn';
import { NavigationHistory } from '@navigation/history';
import { ScreenLifecycle } from '@navigation/state';
import { StateService } from '@uirouter/core';
import { MyPasscode } from '../directives/myPasscode';
import { attemptsRemaining, errorBox } from '../services/errorBox';
import { PaymentGuard } from '../services/paymentGuard';
import { ChangeOutcome, PaymentPasscodeChangeService } from '../services/paymentPasscodeChangeService';
import { checkNewPasscode, patternVerify } from '../services/paymentPasscodeVerifyService';
import { PaymentServiceProvisionErrorCodes } from '../services/paymentServiceProvisionErrorCodes';
import { twoStageWait } from '../services/twoStageWait';
import { PAYMENT_PAGE, PaymentScreen } from './PaymentScreen';

const NO_ATTEMPTS_LEFT = 'app.payment.payment_current_passcode_errors';

/** The member changes the passcode, or says that it is forgotten. */
@Component({
  selector: 'nuv-payment-change-passcode',
  templateUrl: '../html/payment-settings-changepasscode.html',
  imports: [PAYMENT_PAGE, MyPasscode, ZqMPErrorMessage],
})
export class PaymentSettingsChangePasscodeController extends PaymentScreen implements ScreenLifecycle {
  private readonly paymentPasscodeChangeService = inject(PaymentPasscodeChangeService);
  private readonly guard = inject(PaymentGuard);
  private readonly errorCodes = inject(PaymentServiceProvisionErrorCodes);
  private readonly $state = inject(StateService);
  private readonly history = inject(NavigationHistory);
  private readonly Vorn = inject(Vorn);
  private readonly startWait = twoStageWait();

  readonly current_passcode = signal('');
  readonly set_passcode = signal('');
  readonly verify_passcode = signal('');
  readonly marked = signal({ current: false, set: false, verify: false });
  readonly errors = errorBox('Passcode.Error1.Description');

  /**
   * The local check comes before any unlocking, so a passcode of the wrong form never reaches the
   * guard or the service.
   */
  readonly passcodeVerify = oneAtATime(async () => {
    this.errors.beginTry();
    const problems = this.checkFields();
    if (problems.length) this.refuse(problems.map((key) => this.texts.get(key)));
    else await this.change();
  });

  readonly resetPasscode = oneAtATime(() => this.guard.resetPasscode());

  onEnter(): void {
    this.history.clear();
    void this.leaveWithoutAttempts();
  }

  /** A payment leads here when they are used up, and then no passcode typed here would be of use. */
  private async leaveWithoutAttempts(): Promise<void> {
    // A failed read counts as not knowing: the member stays and may try. Only a number below 1
    // leads away, and 'replace' puts the error screen in this one's place in the browser's
    // history.
    const attempts = await this.Vorn.getPasscodeAttempts().catch(() => undefined);
    if (attempts !== undefined && attempts < 1) this.$state.go(NO_ATTEMPTS_LEFT, {}, { location: 'replace' });
  }

  /** Marks the fields that are wrong, and gives the keys of the texts that say why. */
  private checkFields(): readonly string[] {
    // The current passcode is tested for its form alone; whether it is the right one shows only in
    // the service's outcome.
    const current = !patternVerify(this.current_passcode());
    const check = checkNewPasscode(this.set_passcode(), this.verify_passcode(), 'Passcode.Error4.Description');
    // All three marks are written on every check, so a field that was wrong last time and is right
    // now loses its mark.
    this.marked.set({ current, set: check.firstIsWrong, verify: check.secondIsWrong });
    // The problem of the current passcode comes first, then those of the new pair.
    return current ? ['Passcode.Error3.Description', ...check.problems] : check.problems;
  }

  private async change(): Promise<void> {
    const wait = this.startWait();
    const protection = await this.guard.unlock('passcode');
    if (!protection) return;
    // Both ways of learning the result end here, so the wait is ended before any screen or message
    // follows.
    const finish = (outcome: ChangeOutcome): void => {
      wait.end(0);
      this.show(outcome);
    };
    // The watch is set before the change starts, so an answer that comes while the service is
    // still at work finds its handler.
    wait.watch({
      success: { value: 'PASSCODE_CHANGE_SUCCESSFUL', act: () => finish({ is: 'changed' }) },
      failed: (errorCode) => finish({ is: 'failed', errorCode }),
    });
    const change = this.paymentPasscodeChangeService.change(protection, this.current_passcode(), this.set_passcode());
    finish(await ofMember(change));
  }

  private show(outcome: ChangeOutcome): void {
    switch (outcome.is) {
      case 'changed':
        this.$state.go('app.payment.payment_passcode_success');
        break;
      case 'locked':
        this.$state.go(NO_ATTEMPTS_LEFT);
        break;
      case 'wrong':
        // The service is asked only after the local check has passed, so no field is marked here:
        // the texts alone tell of the wrong passcode and the attempts left.
        this.refuse([
          this.texts.get('Passcode.Error6.Description'),
          attemptsRemaining(this.texts, outcome.attemptsLeft),
        ]);
        break;
      case 'failed':
        // Without a code the stored one is left as it was, and the common error screen opens all
        // the same.
        if (outcome.errorCode) this.errorCodes.setErrorCode(outcome.errorCode);
        this.$state.go('app.payment.payment_common_errors');
    }
  }

  private refuse(details: readonly string[]): void {
    this.errors.show(details);
    // All three fields are emptied, also those that were right, while the marks stay to show which
    // ones were at fault.
    [this.current_passcode, this.set_passcode, this.verify_passcode].forEach((field) => field.set(''));
  }
}
