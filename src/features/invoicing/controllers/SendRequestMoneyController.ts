import { Component, computed, inject, signal } from '@angular/core';
import { escapeMarkup } from '@common/escapeMarkup';
import { onBack } from '@common/onBack';
import { oneAtATime } from '@common/oneAtATime';
import { succeeds } from '@common/outcomes';
import { NuvIconArrowRight } from '@core/directives/nuvIcons';
import { NuvOutcome } from '@core/directives/nuvOutcome';
import { FORM } from '@core/forms';
import { NuvBar } from '@core/services/appBar';
import { InvoiceEmail } from '../services/invoiceEmail';
import { RequestToPay } from '../services/requestToPay';
import { InvoicingScreen } from './InvoicingScreen';

type Pane = 'loading' | 'form' | 'error' | 'complete';

/** The member sends the invoice by e-mail, together with an Interac request for its total. */
@Component({
  selector: 'nuv-send-request-money',
  templateUrl: '../html/sendRequestMoney.html',
  imports: [FORM, NuvBar, NuvOutcome, NuvIconArrowRight],
})
export class SendRequestMoneyController extends InvoicingScreen {
  private readonly requestToPay = inject(RequestToPay);
  private readonly working = this.$serviceInvoicing.getInvoiceData();

  readonly email = new InvoiceEmail(this.working);
  readonly account = this.$serviceInvoicing.getInvoiceEufData;
  readonly pane = signal(this.firstPane());
  readonly canSend = computed(() => this.email.form.isValid() && !!this.account());
  readonly sentNote = computed(() => {
    const request = `<b>${this.texts.get('interacRequestLabel')}</b>`;
    return `${request} ${this.texts.get('interacRequestLabelInfo')} ${escapeMarkup(this.working.customerEmail())}`;
  });

  readonly getAccountList = oneAtATime(async () => {
    if (!(await succeeds(this.$serviceInvoicing.getAllChequingAccounts())) || !this.isOnView()) return;
    this.$serviceInvoicing.landingPageNav.set(false);
    this.email.keep();
    this.moves.open('app.invoicing-accountList');
  });

  constructor() {
    super('SendRequestMoneyController - Sending And Request Invoice', 'SendAndRequest');
    onBack(
      () => this.eufComplete(),
      () => this.pane() === 'complete',
    );
  }

  createTempContact(): Promise<void> {
    return this.working.exclusively(async () => {
      const account = this.account();
      if (!account || !(await this.email.isConfirmed())) return;
      if (!(await this.requestToPay.request(this.working, account))) return this.pane.set('error');
      const outcome = await this.email.send();
      if (outcome !== 'notSaved') this.pane.set(outcome === 'sent' ? 'complete' : 'error');
    });
  }

  eufComplete(): void {
    void this.moves.backToDashboard();
  }

  eufError(): void {
    void this.moves.backTo('app.invoicing-previewInvoice');
  }

  protected override setUp(): void {
    if (this.working.isBlank()) return void this.moves.backToDashboard();
    if (this.pane() === 'complete') return;
    this.pane.set(this.firstPane());
    this.email.fill();
    void this.getEufMemberProfile();
  }

  /** Who has chosen an account has been here before, and need not wait for the profile. */
  private firstPane(): Pane {
    return this.account() || this.working.isBlank() ? 'form' : 'loading';
  }

  private async getEufMemberProfile(): Promise<void> {
    const hasProfile = await succeeds(this.requestToPay.ensureProfile());
    if (hasProfile && this.pane() === 'loading') this.pane.set('form');
    if (!hasProfile && this.pane() !== 'complete') this.pane.set('error');
  }
}
