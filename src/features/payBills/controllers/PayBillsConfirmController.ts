/*
 * Shows the payment built from the shared form data, sends it when the member confirms, and turns
 * the result into a receipt, a failure or an unanswered state. The form data live in a service, so
 * this screen takes no route parameters for the payment. The constructor returns to the form if no
 * payment can be built. After a receipt, the way back to the form is changed so that it opens
 * empty.
 */
import { Component, inject } from '@angular/core';
import { dateText } from '@common/dateText';
import { escapeMarkup } from '@common/escapeMarkup';
import { loadable } from '@common/loadable';
import { localDay } from '@common/localDay';
import { currencyText } from '@common/money';
import { oneAtATime } from '@common/oneAtATime';
import { outcomesOf } from '@common/outcomesOf';
import { Properties } from '@common/properties';
import { ErrorMessageModel } from '@core/directives/errorMessageModel';
import { NuvBar } from '@core/directives/nuvBar';
import { REVIEW } from '@core/directives/nuvReview';
import { NuvUnanswered } from '@core/directives/nuvUnanswered';
import { RichText } from '@core/directives/richText';
import { ZqMErrorMessage } from '@core/directives/zqMErrorMessage';
import { ZqMSuccessMessage } from '@core/directives/zqMSuccessMessage';
import { NuvLaunchAdaptor } from '@core/services/NuvLaunchAdaptor';
import { NavigationHistory } from '@navigation/history';
import { needs } from '@navigation/needs';
import { resolved } from '@navigation/resolved';
import { ScreenLifecycle } from '@navigation/state';
import { StateService } from '@uirouter/core';
import { Payee } from '../services/billRecords';
import { frequencyText } from '../services/frequency';
import { PayBillForm } from '../services/payment';
import { paymentFailure } from '../services/paymentFailure';
import { SCHEDULED_PAGE } from '../services/scheduledPage';
import { ServiceBillPayment } from '../services/serviceBillPayment';
import { ServicePayBillsFormData } from '../services/servicePayBillsFormData';

const FORM = 'app.payBills.index';

interface PaymentOutcome {
  readonly receipt?: { readonly message: string; readonly confirmationNum?: string };
  readonly hasFailed?: boolean;
  readonly isUnanswered?: boolean;
}

/**
 * Each field of the outcome is optional: a receipt may stand beside hasFailed, while an unanswered
 * payment is recorded on its own.
 */
const outcomeOf = outcomesOf<PayBillForm, PaymentOutcome>();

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
  private readonly history = inject(NavigationHistory);

  readonly texts = resolved<Properties>('TextProperties');
  readonly pageConfig = loadable(() => this.$serviceBillPayment.getConfigData());
  /**
   * Built once for display. confirmAction builds its own request, so what is sent can differ from
   * this in anything that depends on the current day.
   */
  readonly payment = this.$servicePayBillsFormData.buildPayBillData();
  readonly timing = this.$servicePayBillsFormData.getFrequencyTypeOptions();
  readonly currencyText = currencyText;
  readonly frequencyText = frequencyText;

  readonly outcome = outcomeOf(this.$servicePayBillsFormData.getFormData());
  readonly payBillErrorMessage: ErrorMessageModel = {
    title: this.texts.get('payBill.error.title'),
    details: [this.texts.get('payBill.error.message')],
  };

  readonly confirmAction = oneAtATime(async () => {
    // The day may have changed since the screen opened.
    const request = this.$servicePayBillsFormData.buildPayBillData();
    // The member sees a payment before confirming it.
    if (!request || this.pageConfig.loading()) return;
    try {
      const confirmationNum = await this.$serviceBillPayment.payBill(request);
      this.giveReceipt({ message: this.texts.get('payBill.success.message'), confirmationNum });
    } catch (error) {
      const failure = paymentFailure(error, request);
      // A held payment was accepted but awaits approval, so it gets a receipt without a
      // confirmation number. An unknown result is not called a failure, because the payment may
      // have gone through and paying again could double it.
      if (failure === 'held') this.giveReceipt({ message: this.texts.get('payBill.require.approval.message') });
      else this.outcome.set(failure === 'unknown' ? { isUnanswered: true } : { hasFailed: true });
    }
  });

  constructor() {
    // Replacing the location takes this screen's entry out of the browser history, so going back
    // doesn't lead to a confirmation that has nothing to confirm.
    needs(
      () => this.payment,
      () => this.$state.go(FORM, {}, { location: 'replace' }),
    );
  }

  onEnter(): void {
    void this.pageConfig.load();
  }

  goToPayBill(): void {
    this.$state.go(FORM);
  }

  goToSchedule(): void {
    // A copy is passed, so the launched view has no hold on the shared constant.
    this.NuvLaunchAdaptor.launchNuvView({ ...SCHEDULED_PAGE });
  }

  /**
   * Gives, for example, "Water - 123 (Home)", or "Water - 123" for a payee without a nickname.
   */
  payeeText({ description, vendorAccountNumber, nickname }: Payee): string {
    const named = `${description} - ${escapeMarkup(vendorAccountNumber)}`;
    return nickname ? `${named} (${nickname})` : named;
  }

  /**
   * The default value lets the template pass a day that isn't set; where localDay finds no date,
   * the text is empty.
   */
  dayName(day = ''): string {
    const date = localDay(day);
    return date ? dateText(date, 'd MMM yyyy') : '';
  }

  private giveReceipt(receipt: PaymentOutcome['receipt']): void {
    // A failure from an earlier attempt is carried over: fail once, then succeed, and the outcome
    // holds both hasFailed and the receipt. An earlier isUnanswered is dropped.
    this.outcome.set({ hasFailed: this.outcome()?.hasFailed, receipt });
    // A form that is entered without a choice begins empty, so that the way back does not offer the paid bill again.
    this.history.changeBackParams(FORM, { data: null, type: null });
  }
}
