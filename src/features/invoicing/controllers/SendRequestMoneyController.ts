/*
 * Mails the invoice with a request for its total, and shows one of four panes along the way.
 * Set-up looks for a missing profile and creates it before a first-time member gets the form. The
 * account is picked on another screen and comes back through a signal of the invoicing service.
 * Sending passes it to the e-mail object, and the outcome, together with the mailed state of the
 * invoice, selects the next pane.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { escapeMarkup } from '@common/escapeMarkup';
import { onBack } from '@common/onBack';
import { oneAtATime } from '@common/oneAtATime';
import { succeeds } from '@common/settled';
import { NuvBar } from '@core/directives/nuvBar';
import { NuvIcon } from '@core/directives/nuvIcon';
import { NuvOutcome } from '@core/directives/nuvOutcome';
import { NuvUnanswered } from '@core/directives/nuvUnanswered';
import { FORM } from '@core/forms';
import { mayHaveActed } from '@core/services/mayHaveActed';
import { InvoiceEmail } from '../services/invoiceEmail';
import { NewProfile } from '../services/requests';
import { RequestToPay } from '../services/requestToPay';
import { InvoicingScreen } from './InvoicingScreen';

/** The member sends the invoice by e-mail, together with an Interac request for its total. */
@Component({
  selector: 'nuv-send-request-money',
  templateUrl: '../html/sendRequestMoney.html',
  imports: [FORM, NuvBar, NuvOutcome, NuvUnanswered, NuvIcon],
})
export class SendRequestMoneyController extends InvoicingScreen {
  private readonly requestToPay = inject(RequestToPay);
  private readonly working = this.$serviceInvoicing.getInvoiceData();

  readonly email = new InvoiceEmail(this.working, this.questions);
  readonly account = this.$serviceInvoicing.getInvoiceEufData;
  /** Who has chosen an account has been here before, and need not wait for the profile. */
  private readonly awaitsProfile = signal(!this.account() && !this.working.isBlank());
  private readonly hasFailed = signal(false);
  /**
   * The order of the tests matters. A mailed invoice shows as complete whatever else is flagged,
   * and a failure has to come before 'loading', because awaitsProfile stays true when the profile
   * cannot be had.
   */
  readonly pane = computed(() => {
    if (this.working.isMailed()) return 'complete';
    if (this.hasFailed()) return 'error';
    return this.awaitsProfile() ? 'loading' : 'form';
  });
  readonly canSend = computed(() => this.email.form.isValid() && !!this.account());
  readonly sentNote = computed(() => {
    const request = `<b>${this.texts.get('interacRequestLabel')}</b>`;
    // The address is data that ends up inside markup, so it is escaped.
    return `${request} ${this.texts.get('interacRequestLabelInfo')} ${escapeMarkup(this.working.customerEmail())}`;
  });

  readonly getAccountList = oneAtATime(async () => {
    // The member may leave while the accounts are fetched, and must not be pulled to the account
    // list then.
    if (!(await succeeds(this.$serviceInvoicing.getAllChequingAccounts())) || !this.isOnView()) return;
    this.$serviceInvoicing.landingPageNav.set(false);
    this.email.keep();
    this.moves.open('app.invoicing-accountList');
  });

  readonly createTempContact = oneAtATime(async () => {
    const account = this.account();
    // The account is read once, before the waits, so the one in force at the start is the one
    // used.
    if (!account || !(await this.email.isConfirmed()) || !(await this.isStillOpen(this.working))) return;
    const outcome = await this.email.send(account);
    // Only these two outcomes lead to the error pane. Any other clears the flag.
    this.hasFailed.set(outcome === 'notRequested' || outcome === 'notMailed');
  });

  constructor() {
    super('SendRequestMoneyController - Sending And Request Invoice', 'SendAndRequest');
    onBack(
      () => this.eufComplete(),
      () => this.pane() === 'complete',
    );
  }

  eufComplete(): void {
    void this.moves.backToDashboard();
  }

  eufError(): void {
    void this.moves.backTo('app.invoicing-previewInvoice');
  }

  protected override setUp(): void {
    if (this.working.isBlank()) return void this.moves.backToDashboard();
    // Once the invoice is mailed the complete pane stands, and the profile no longer matters.
    if (this.working.isMailed()) return;
    this.hasFailed.set(false);
    void this.getEufMemberProfile();
  }

  private async getEufMemberProfile(): Promise<void> {
    try {
      const missing = await this.requestToPay.missingProfile();
      if (missing) await this.makeProfile(missing);
      // Reached only when no profile was missing or makeProfile returned without throwing.
      this.awaitsProfile.set(false);
    } catch {
      this.hasFailed.set(true);
    }
  }

  private async makeProfile(profile: NewProfile): Promise<void> {
    try {
      await this.$serviceInvoicing.setInteracProfile(profile);
    } catch (failure) {
      // When the host may have acted despite the failure, the profile may exist. The member is
      // then told through the unanswered signal and the form still opens. Any other failure goes
      // on to getEufMemberProfile, which flags the error.
      if (!mayHaveActed(failure)) throw failure;
      this.questions.unanswered.set('profile');
    }
  }
}
