import { Component, computed, inject, signal } from '@angular/core';
import { dateText } from '@common/dateText';
import { escapeMarkup } from '@common/escapeMarkup';
import { loadable } from '@common/loadable';
import { dayText, localDay } from '@common/localDay';
import { currencyText } from '@common/money';
import { onBack } from '@common/onBack';
import { oneAtATime } from '@common/oneAtATime';
import { Properties } from '@common/properties';
import { ErrorMessageModel } from '@core/directives/errorMessageModel';
import { REVIEW } from '@core/directives/nuvReview';
import { NuvUnanswered } from '@core/directives/nuvUnanswered';
import { RichText } from '@core/directives/richText';
import { ZqMErrorMessage } from '@core/directives/zqMErrorMessage';
import { ZqMSuccessMessage } from '@core/directives/zqMSuccessMessage';
import { NuvBar } from '@core/services/appBar';
import { NuvLaunchAdaptor } from '@core/services/NuvLaunchAdaptor';
import { Navigation } from '@navigation/navigation';
import { needs } from '@navigation/needs';
import { resolved } from '@navigation/resolved';
import { ScreenLifecycle } from '@navigation/state';
import { StateService } from '@uirouter/core';
import { Payee } from '../services/billRecords';
import { frequencyText } from '../services/frequency';
import { paymentFailure } from '../services/paymentFailure';
import { SCHEDULED_PAGE } from '../services/scheduledPage';
import { ServiceBillPayment } from '../services/serviceBillPayment';
import { ServicePayBillsFormData } from '../services/servicePayBillsFormData';

const FORM = 'app.payBills.index';

/** The member confirms a payment, and the screen turns into its receipt. */
@Component({
  selector: 'nuv-pay-bill-confirm',
  templateUrl: '../html/pay-bill-confirm.html',
  styles: '.ways-on > * { flex-basis: 100%; }',
  imports: [REVIEW, NuvBar, NuvUnanswered, RichText, ZqMErrorMessage, ZqMSuccessMessage],
})
export class PayBillsConfirmController implements ScreenLifecycle {
  private readonly $serviceBillPayment = inject(ServiceBillPayment);
  private readonly $servicePayBillsFormData = inject(ServicePayBillsFormData);
  private readonly $state = inject(StateService);
  private readonly NuvLaunchAdaptor = inject(NuvLaunchAdaptor);

  /** Only the form leads here. A way back from another screen must not offer again what may be paid already. */
  private readonly comesFromForm = inject(Navigation).previousState() === FORM;

  readonly texts = resolved<Properties>('TextProperties');
  readonly pageConfig = loadable(() => this.$serviceBillPayment.getConfigData());
  readonly payment = this.comesFromForm ? this.$servicePayBillsFormData.buildPayBillData() : undefined;
  readonly timing = this.$servicePayBillsFormData.getFrequencyTypeOptions();
  readonly currencyText = currencyText;
  readonly frequencyText = frequencyText;

  readonly receipt = signal<{ readonly message: string; readonly confirmationNum?: string } | undefined>(undefined);
  readonly showErrorMessage = signal(false);
  readonly payBillErrorMessage: ErrorMessageModel = {
    title: this.texts.get('payBill.error.title'),
    details: [this.texts.get('payBill.error.message')],
  };
  readonly isUnanswered = signal(false);
  /** The member sees a payment before confirming it, and never sends again one that may be made. */
  readonly canConfirm = computed(() => !this.pageConfig.loading() && !this.receipt() && !this.isUnanswered());

  readonly confirmAction = oneAtATime(async () => {
    if (!this.payment || !this.canConfirm()) return;
    const request = { ...this.payment, browserDate: dayText(new Date()) };
    try {
      const confirmationNum = await this.$serviceBillPayment.payBill(request);
      this.receipt.set({ message: this.texts.get('payBill.success.message'), confirmationNum });
    } catch (error) {
      const failure = paymentFailure(error, request);
      if (failure === 'held') this.receipt.set({ message: this.texts.get('payBill.require.approval.message') });
      else if (failure === 'unknown') this.isUnanswered.set(true);
      else this.showErrorMessage.set(true);
    }
  });

  constructor() {
    // A new form: the one in the history still holds the bill that was paid.
    const toNewForm = () => this.$state.go(FORM, {}, { location: 'replace' });
    needs(() => this.payment, toNewForm);
    // Back leads to the filled form, from where the member would pay again without knowing of this payment.
    onBack(() => undefined, this.confirmAction.running);
  }

  onEnter(): void {
    void this.pageConfig.load();
  }

  goToPayBill(): void {
    this.$state.go(FORM);
  }

  goToSchedule(): void {
    this.NuvLaunchAdaptor.launchNuvView({ ...SCHEDULED_PAGE });
  }

  payeeText({ description, vendorAccountNumber, nickname }: Payee): string {
    const named = `${description} - ${escapeMarkup(vendorAccountNumber)}`;
    return nickname ? `${named} (${nickname})` : named;
  }

  dayName(day = ''): string {
    const date = localDay(day);
    return date ? dateText(date, 'd MMM yyyy') : '';
  }
}
