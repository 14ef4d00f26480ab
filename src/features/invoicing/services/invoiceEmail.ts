import { inject, signal } from '@angular/core';
import { editing, problems } from '@core/forms';
import { EMAIL_MESSAGES, addressesOf, constructMsgBody, emailRules } from '../rules/emailRules';
import { InvoiceStore } from './invoiceStore';
import { succeeds } from './outcomes';
import { Question, Questions } from './questions';
import { InvoiceEmailRequest } from './requests';
import { ServiceInvoicing } from './serviceInvoicing';
import { invoicingTexts } from './texts';
import { WorkingInvoice } from './workingInvoice';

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
  private readonly typed = signal({ from: '', to: '', cc: '', invoiceSubject: '', invoiceMsgBody: '' });

  readonly form = editing(this.typed, emailRules(this.texts));
  readonly problems = problems(this.form, EMAIL_MESSAGES, { once: 'changed' });

  constructor(private readonly working: WorkingInvoice) {}

  /** An address that is filled in says at once what is wrong with it; an empty one waits until the member types. */
  fill(): void {
    const business = this.working.businessInfo();
    this.form.reset({
      from: this.working.businessEmail(),
      to: this.working.customerEmail(),
      cc: '',
      invoiceSubject: `${business?.name ?? ''} ${this.working.invoice().invoiceNumber}`,
      invoiceMsgBody: constructMsgBody(business),
    });
    const { from, to } = this.form.controls;
    for (const address of [from, to]) if (address.value) address.markAsDirty();
  }

  async isConfirmed(): Promise<boolean> {
    return this.form.isValid() && this.questions.confirm(FINALIZE);
  }

  /** Stores the invoice as sent, unless an earlier try has, and has the host mail it. The member is told what failed. */
  async send(): Promise<'sent' | 'notSaved' | 'notMailed'> {
    const mail = this.asTyped();
    const isStoredAsSent = !this.working.isDraft() && this.working.invoice().invoiceId !== 0;
    if (!isStoredAsSent && !(await succeeds(this.invoiceStore.store(this.working, 'SENT')))) {
      this.questions.tellFailure('errorDialogHeader');
      return 'notSaved';
    }
    const { invoiceId } = this.working.invoice();
    if (!(await succeeds(this.$serviceInvoicing.sendInvoiceEmail({ ...mail, invoiceId })))) {
      this.questions.tellFailure('errorDialogEmailHeader');
      return 'notMailed';
    }
    this.$serviceInvoicing.setNotificationMessage({
      show: true,
      status: this.texts.get('success'),
      message: this.texts.get('successMessageSendInvoice'),
    });
    return 'sent';
  }

  private asTyped(): InvoiceEmailRequest {
    const { from, to, cc, invoiceSubject, invoiceMsgBody } = this.typed();
    const { invoiceId } = this.working.invoice();
    return { from, invoiceSubject, ccList: addressesOf(cc), invoiceId, invoiceMsgBody, toList: addressesOf(to) };
  }
}
