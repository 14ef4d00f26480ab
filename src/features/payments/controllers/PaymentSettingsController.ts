/*
 * Offers the settings entries as a list and checks the set-up anew at each request before it opens
 * one. The router service answers whether the set-up is there, and this class only chooses between
 * the requested state and the error screen.
 */
import { Component, inject } from '@angular/core';
import { oneAtATime } from '@common/oneAtATime';
import { NuvIcon } from '@core/directives/nuvIcon';
import { StateService } from '@uirouter/core';
import { NuvPaymentSettingsRouter } from '../services/NuvPaymentSettingsRouter';
import { PAYMENT_PAGE, PaymentScreen } from './PaymentScreen';

/**
 * The titles are keys of texts, not the texts themselves, and each state is a route name.
 */
const ENTRIES = [
  { title: 'PaymentSettings.Options1.Label', icon: 'settings', state: 'app.payment.payment_settings_options' },
  { title: 'PaymentSettings.Options3.Label', icon: 'lock', state: 'app.payment.payment_settings_changepasscode' },
  { title: 'PaymentSettings.Options4.Label', icon: 'card', state: 'app.payment.payment_settings_changecard' },
];

/** The list of the payment settings. Its entries open only once the set-up is complete. */
@Component({
  selector: 'nuv-payment-settings',
  templateUrl: '../html/payment-settings.html',
  imports: [PAYMENT_PAGE, NuvIcon],
})
export class PaymentSettingsController extends PaymentScreen {
  private readonly router = inject(NuvPaymentSettingsRouter);
  private readonly $state = inject(StateService);

  readonly entries = ENTRIES;

  readonly showRequestedPage = oneAtATime(async (state: string) => {
    // The second question is asked only if the first is answered with yes; a no to either leads to
    // the error screen.
    const isSetUp = (await this.router.isPaymentSetup()) && (await this.router.didCardProvisioningFlowComplete());
    this.$state.go(isSetUp ? state : 'app.payment.payment_settings_error');
  });
}
