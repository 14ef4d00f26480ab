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
    { read: this.Vorn.getPasscodeAlwaysRequiredPref, write: this.Vorn.setPasscodeAlwaysRequiredPref },
  );
  readonly alwaysOn = new PaymentOption(
    { title: this.texts.get('PaymentSettings.Options.AlwaysOn.toggle.Label'), name: 'alwayson-toggle' },
    true,
    { read: this.Vorn.getPaymentAlwaysOnPref, write: this.Vorn.setPaymentAlwaysOnPref },
  );
  readonly canSave = computed(() => this.isSetUp || this.requirePasscode.isChanged() || this.alwaysOn.isChanged());

  saveOptionsAndRedirect(): void {
    this.saveOptions();
    this.$state.go('app.payment.payment_setup_complete');
  }

  updateOptions(): void {
    if (this.requirePasscode.isKnown) this.write(this.requirePasscode);
    if (this.alwaysOn.isKnown) this.write(this.alwaysOn);
    this.$state.go('app.payment.payment_setoptions_success');
  }

  /** The shortcut leads straight to a payment, so the set-up must be complete before it is there. */
  putOnHomeAndSaveOptions(): void {
    this.saveOptions();
    this.putOnHome();
  }

  putOnHome(): void {
    vornPlugin()?.addQuenbyShortcut(null, null);
  }

  private saveOptions(): void {
    this.write(this.requirePasscode);
    this.write(this.alwaysOn);
    // Where this fails, the next launch only leads to the options once more.
    this.Vorn.setIsPaymentOptionsSetPref(true).catch(() => undefined);
  }

  /** Nobody waits for it: the next screen opens at once, and a write that fails leads away from that. */
  private write(option: PaymentOption): void {
    if (vornPlugin()) option.write().catch(() => this.$state.go('app.payment.payment_common_errors'));
  }
}
