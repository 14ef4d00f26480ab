import { inject, signal } from '@angular/core';
import { editing, problems } from '@core/forms';
import { EMAIL_MESSAGES, addressesOf, constructMsgBody, emailRules } from '../rules/emailRules';
import { InvoiceSending, SendOutcome } from './invoiceSending';
import { Question, Questions } from './questions';
import { DepositAccount } from './records';
import { RequestToPay } from './requestToPay';
import { ServiceInvoicing } from './serviceInvoicing';
import { invoicingTexts } from './texts';
import { words } from './words';
import { EmailForm, WorkingInvoice } from './workingInvoice';

/** A later start of the app knows nothing of it, and offers no other try. */
const NOT_MAILED =
  'Your invoice is saved but has not been emailed. Please send it again before you sign out or close the app.';
/** A new invoice, made in place of this one, would request it anew. */
const REQUESTED_NOT_SAVED =
  'Your request for money has been sent, but the invoice could not be saved. Please send the invoice again from this screen.';

const FINALIZE: Question = {
  title: 'sendInvoiceBtnHeader',
  message: 'sendInvoiceBtnSubHeader',
  buttons: ['cancel', 'confirm'],
};

/** The e-mail with which an invoice goes out: its form, and the sending. Make it while a screen is constructed. */
export class InvoiceEmail {
  private readonly $serviceInvoicing = inject(ServiceInvoicing);
  private readonly invoiceSending = inject(InvoiceSending);
  private readonly requestToPay = inject(RequestToPay);
  private readonly texts = invoicingTexts();
  private readonly typed = signal<EmailForm>({ from: '', to: '', cc: '', invoiceSubject: '', invoiceMsgBody: '' });

  readonly form = editing(this.typed, emailRules(this.texts));
  readonly problems = problems(this.form, EMAIL_MESSAGES, { once: 'changed' });

  /** A field that is filled in says at once what is wrong with it; an empty one waits until the member types. */
  constructor(
    private readonly working: WorkingInvoice,
    private readonly questions: Questions,
  ) {
    this.form.reset({ ...this.proposed(), ...this.working.keptEmail() });
    for (const field of Object.values(this.form.controls)) if (field.value) field.markAsDirty();
  }

  /** Before a trip to another screen: the next form brings back what was typed, and proposes the rest anew. */
  keep(): void {
    const proposed = new Map(Object.entries(this.proposed()));
    const typed = Object.entries(this.typed()).filter(([field, text]) => text !== proposed.get(field));
    this.working.keptEmail.set(Object.fromEntries(typed));
  }

  async isConfirmed(): Promise<boolean> {
    return this.form.isValid() && this.questions.confirm(FINALIZE);
  }

  /** Tells the member what failed, or that the answer was lost: then there is no outcome. */
  async send(account?: DepositAccount): Promise<SendOutcome | undefined> {
    const { from, to, cc, invoiceSubject, invoiceMsgBody } = this.typed();
    const { invoiceId } = this.working.invoice();
    const mail = { from, invoiceSubject, ccList: addressesOf(cc), invoiceId, invoiceMsgBody, toList: addressesOf(to) };
    const sending = this.invoiceSending.send(this.working, mail, account);
    const outcome = await this.questions.answerOrTells('invoice', sending);
    const asked = this.requestToPay.madeFor(this.working);
    if (outcome === 'notSaved') this.questions.tellFailure('errorDialogHeader', asked && words(REQUESTED_NOT_SAVED));
    if (outcome === 'notMailed') this.questions.tellFailure('errorDialogEmailHeader', words(NOT_MAILED));
    if (outcome === 'sent') this.noticeSuccess();
    return outcome;
  }

  private noticeSuccess(): void {
    this.$serviceInvoicing.setNotificationMessage({
      show: true,
      status: this.texts.get('success'),
      message: this.texts.get('successMessageSendInvoice'),
    });
  }

  private proposed(): EmailForm {
    const business = this.working.businessInfo();
    return {
      from: this.working.businessEmail(),
      to: this.working.customerEmail(),
      cc: '',
      invoiceSubject: `${business?.name ?? ''} ${this.working.invoice().invoiceNumber}`,
      invoiceMsgBody: constructMsgBody(business),
    };
  }
}
