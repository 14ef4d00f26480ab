import { Component, computed, inject } from '@angular/core';
import { ZqMPToggleField } from '@core/directives/zqMPToggleField';
import { Vorn, vornPlugin } from '@core/services/vorn';
import { Screen } from '@navigation/screen';
import { StateService } from '@uirouter/core';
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
  private readonly $state = inject(StateService);

  readonly isSetUp = inject(Screen).state.name === 'app.payment.payment_set_options';
  readonly requirePasscode = new PaymentOption(
    { title: this.texts.get('PaymentSettings.Options.RequirePasscode.toggle.Label'), name: 'requirepasscode-toggle' },
    false,
    this.Vorn.getPasscodeAlwaysRequiredPref(),
  );
  readonly alwaysOn = new PaymentOption(
    { title: this.texts.get('PaymentSettings.Options.AlwaysOn.toggle.Label'), name: 'alwayson-toggle' },
    true,
    this.Vorn.getPaymentAlwaysOnPref(),
  );
  readonly canSave = computed(() => this.isSetUp || this.requirePasscode.isChanged() || this.alwaysOn.isChanged());

  /** The next screen opens at once; a write that fails leads away from it. */
  save(): void {
    this.saveOptions();
    this.$state.go(this.isSetUp ? 'app.payment.payment_setup_complete' : 'app.payment.payment_setoptions_success');
  }

  /** The shortcut leads straight to a payment, so the set-up must be complete before it is there. */
  putOnHome(): void {
    if (this.isSetUp) this.saveOptions();
    vornPlugin()?.addQuenbyShortcut(null, null);
  }

  private saveOptions(): void {
    if (!vornPlugin()) return;
    this.write(this.requirePasscode, this.Vorn.setPasscodeAlwaysRequiredPref);
    this.write(this.alwaysOn, this.Vorn.setPaymentAlwaysOnPref);
    // Where this fails, the next launch only leads to the options once more.
    if (this.isSetUp) this.Vorn.setIsPaymentOptionsSetPref(true).catch(() => undefined);
  }

  private write(option: PaymentOption, set: (value: boolean) => Promise<unknown>): void {
    if (!this.isSetUp && !option.isKnown) return;
    set(option.value()).catch(() => this.$state.go('app.payment.payment_common_errors'));
  }
}
