import { inject, signal } from '@angular/core';
import { editing, problems } from '@core/forms';
import { EMAIL_MESSAGES, addressesOf, constructMsgBody, emailRules } from '../rules/emailRules';
import { InvoiceStore } from './invoiceStore';
import { Question, Questions } from './questions';
import { InvoiceEmailRequest } from './requests';
import { ServiceInvoicing } from './serviceInvoicing';
import { invoicingTexts } from './texts';
import { EmailForm, WorkingInvoice } from './workingInvoice';

const FINALIZE: Question = {
  title: 'sendInvoiceBtnHeader',
  message: 'sendInvoiceBtnSubHeader',
  buttons: ['cancel', 'confirm'],
};

/** The e-mail with which an invoice goes out: its form, and the sending. Make it while a screen is constructed. */
export class InvoiceEmail {
  private readonly $serviceInvoicing = inject(ServiceInvoicing);
  private readonly invoiceStore = inject(InvoiceStore);
  private readonly questions = new Questions();
  private readonly texts = invoicingTexts();
  private readonly typed = signal<EmailForm>({ from: '', to: '', cc: '', invoiceSubject: '', invoiceMsgBody: '' });

  readonly form = editing(this.typed, emailRules(this.texts));
  readonly problems = problems(this.form, EMAIL_MESSAGES, { once: 'changed' });

  constructor(private readonly working: WorkingInvoice) {}

  /** A field that is filled in says at once what is wrong with it; an empty one waits until the member types. */
  fill(): void {
    this.form.reset(this.working.keptEmail ?? this.proposed());
    this.working.keptEmail = undefined;
    for (const field of Object.values(this.form.controls)) if (field.value) field.markAsDirty();
  }

  /** Before a trip to another screen: the next filling brings back what was typed. */
  keep(): void {
    this.working.keptEmail = this.typed();
  }

  async isConfirmed(): Promise<boolean> {
    return this.form.isValid() && this.questions.confirm(FINALIZE);
  }

  /** Stores the invoice as sent, unless an earlier try has, and has the host mail it. The member is told what failed. */
  async send(): Promise<'sent' | 'notSaved' | 'notMailed'> {
    const mail = this.asTyped();
    const isStoredAsSent = !this.working.isDraft() && this.working.invoice().invoiceId !== 0;
    const saving = isStoredAsSent ? Promise.resolve() : this.invoiceStore.store(this.working, 'SENT');
    if (!(await this.questions.succeedsOrTells(saving, 'errorDialogHeader'))) return 'notSaved';

    const mailing = this.$serviceInvoicing.sendInvoiceEmail({ ...mail, invoiceId: this.working.invoice().invoiceId });
    if (!(await this.questions.succeedsOrTells(mailing, 'errorDialogEmailHeader'))) return 'notMailed';

    this.$serviceInvoicing.setNotificationMessage({
      show: true,
      status: this.texts.get('success'),
      message: this.texts.get('successMessageSendInvoice'),
    });
    return 'sent';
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

  private asTyped(): InvoiceEmailRequest {
    const { from, to, cc, invoiceSubject, invoiceMsgBody } = this.typed();
    const { invoiceId } = this.working.invoice();
    return { from, invoiceSubject, ccList: addressesOf(cc), invoiceId, invoiceMsgBody, toList: addressesOf(to) };
  }
}
