import { Component, computed, inject } from '@angular/core';
import { busyCover } from '@common/busyCover';
import { oneAtATime } from '@common/oneAtATime';
import { ZqMPToggleField } from '@core/directives/zqMPToggleField';
import { Vorn, vornPlugin } from '@core/services/vorn';
import { appWide } from '@navigation/movesOf';
import { Screen } from '@navigation/screen';
import { StateService } from '@uirouter/core';
import { PaymentGuard } from '../services/paymentGuard';
import { PaymentOption } from '../services/paymentOption';
import { PAYMENT_PAGE, PaymentScreen } from './PaymentScreen';

/** The two payment options: as the last step of the set-up, and later in the settings. */
@Component({
  selector: 'nuv-payment-set-options',
  templateUrl: '../html/payment-set-options.html',
  imports: [PAYMENT_PAGE, ZqMPToggleField],
})
export class PaymentSetOptionsController extends PaymentScreen {
  private readonly Vorn = inject(Vorn);
  private readonly guard = inject(PaymentGuard);
  private readonly $state = inject(StateService);
  private readonly fromAnywhere = appWide(StateService);
  private readonly busy = busyCover();

  readonly isSetUp = inject(Screen).state.name === 'app.payment.payment_set_options';
  readonly requirePasscode = new PaymentOption(
    { title: this.texts.get('PaymentSettings.Options.RequirePasscode.toggle.Label'), name: 'requirepasscode-toggle' },
    false,
    { read: this.Vorn.getPasscodeAlwaysRequiredPref, write: 'setPasscodeAlwaysRequiredPref', loose: false },
  );
  readonly alwaysOn = new PaymentOption(
    { title: this.texts.get('PaymentSettings.Options.AlwaysOn.toggle.Label'), name: 'alwayson-toggle' },
    true,
    { read: this.Vorn.getPaymentAlwaysOnPref, write: 'setPaymentAlwaysOnPref', loose: true },
  );
  readonly canSave = computed(() => this.isSetUp || this.requirePasscode.isChanged() || this.alwaysOn.isChanged());

  readonly saveOptionsAndRedirect = oneAtATime(() =>
    this.saveOptions(() => this.$state.go('app.payment.payment_setup_complete')),
  );

  readonly updateOptions = oneAtATime(() => {
    const known = [this.requirePasscode, this.alwaysOn].filter(({ isKnown }) => isKnown);
    return this.write(known, () => this.$state.go('app.payment.payment_setoptions_success'));
  });

  /** The shortcut leads straight to a payment, so the set-up must be complete before it is there. */
  readonly putOnHomeAndSaveOptions = oneAtATime(() => this.saveOptions(() => this.putOnHome()));

  putOnHome(): void {
    vornPlugin()?.addQuenbyShortcut(null, null);
  }

  private saveOptions(goOn: () => unknown): Promise<void> {
    return this.write([this.requirePasscode, this.alwaysOn], () => {
      // Where this fails, the next launch only leads to the options once more.
      this.Vorn.setIsPaymentOptionsSetPref(true).catch(() => undefined);
      goOn();
    });
  }

  /**
   * Nobody waits for the plugin: the next screen opens at once, and a write that fails leads away from that. What makes
   * the phone safer does not wait for the host either, whatever that says of the rest.
   */
  private async write(options: readonly PaymentOption[], goOn: () => unknown): Promise<void> {
    for (const change of ['saferOption', 'option'] as const) {
      const changed = options.filter((option) => option.change() === change);
      if (!changed.length || !vornPlugin()) continue;
      const protection = await this.busy(this.guard.unlock(change));
      if (!protection) return;
      for (const option of changed)
        option.write(protection).catch(() => void this.fromAnywhere.go('app.payment.payment_common_errors'));
    }
    goOn();
  }
}
