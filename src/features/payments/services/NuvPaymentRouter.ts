/*
 * Asks the plugin in turn for card, passcode and options, and forwards to the screen of the first
 * that is missing. When none is, it checks NFC and begins the payment, or goes home. The member
 * may leave during any of these waits, so a test taken at the start is asked again before a move.
 */
import { Injectable, inject } from '@angular/core';
import { NuvLaunchAdaptor } from '@core/services/NuvLaunchAdaptor';
import { TAP_FLOW, payByTap } from '@core/services/tapFlow';
import { Vorn, vornPlugin } from '@core/services/vorn';
import { Navigation } from '@navigation/navigation';
import { StateService } from '@uirouter/core';
import { PasscodeRight, SET_PASSCODE } from './passcodeRight';
import { PaymentService } from './paymentService';
import { unlessThrown } from './unlessThrown';

/** Leads to the first step of the set-up that is missing, or to a payment when none is. */
@Injectable({ providedIn: 'root' })
export class NuvPaymentRouter {
  private readonly Vorn = inject(Vorn);
  private readonly NuvLaunchAdaptor = inject(NuvLaunchAdaptor);
  private readonly navigation = inject(Navigation);
  private readonly $state = inject(StateService);
  private readonly paymentService = inject(PaymentService);
  private readonly passcodeRight = inject(PasscodeRight);
  private readonly tapFlow = inject(TAP_FLOW);

  async choosePaymentsScreen(): Promise<void> {
    if (!vornPlugin()) return;
    // Taken before the first wait, so that it refers to the screen from which the member asked.
    const hasStayed = this.navigation.stayTest();
    try {
      // False and undefined differ here: false leads to the choice of a card, undefined ends
      // without a move.
      const hasCard = await this.Vorn.isPaymentSetup().catch(unlessThrown(undefined));
      if (hasCard === undefined) return;
      const step = hasCard ? await this.missingStep() : 'app.payment.payment_get_cards_start';
      if (!hasStayed()) return;
      if (step) this.forwardWithoutHistory(step);
      else await this.pay(hasStayed);
    } catch {
      if (hasStayed()) this.forwardWithoutHistory('app.payment.payment_cards_errors');
    }
  }

  forwardWithoutHistory(stateName: string): void {
    this.NuvLaunchAdaptor.forwardWithoutHistory(stateName);
  }

  /** Nobody waits for the device's id: it only tells which card to offer first. */
  loadDeviceInfo(): void {
    const { deviceId } = this.paymentService;
    // A failed read leaves the id empty, so the next call asks again.
    if (!deviceId()) this.Vorn.getDeviceId().then(deviceId.set, () => undefined);
  }

  /**
   * The order decides: with neither passcode nor options set, the passcode comes first. Its right
   * is given here because that screen is about to be opened without a present passcode to ask for.
   */
  private async missingStep(): Promise<string | undefined> {
    if (!(await this.Vorn.getIsPasscodeSetPref())) {
      this.passcodeRight.give({ isReset: false });
      return SET_PASSCODE;
    }
    if (!(await this.Vorn.getIsPaymentOptionsSetPref())) return 'app.payment.payment_set_options';
    return undefined;
  }

  private async pay(hasStayed: () => boolean): Promise<void> {
    // That the check resolves is what counts as on; the value it gives is ignored.
    const nfcIsOn = await this.Vorn.nfcEnabledCheck().then(() => true, unlessThrown(false));
    if (!hasStayed()) return;
    // Loading the flow is one more wait, so the test is handed on with it.
    if (nfcIsOn) await payByTap(await this.tapFlow(), hasStayed);
    else this.$state.go('app.home');
  }
}
