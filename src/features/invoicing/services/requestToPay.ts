import { Injectable, inject } from '@angular/core';
import { memberValue } from '@common/signInPeriod';
import { refusalOf } from '@core/services/refusal';
import dayjs from 'dayjs';
import { mayHaveActed } from '@core/services/mayHaveActed';
import { answerOf } from './outcomes';
import { DepositAccount } from './records';
import { MoneyRequest } from './requests';
import { ServiceInvoicing } from './serviceInvoicing';
import { WorkingInvoice } from './workingInvoice';

const NO_PROFILE = '301';
const CONTACT_ADDED = '0';
const DAYS_TO_PAY = 30;

/** Asks a customer for the total of an invoice through Interac, and never twice. */
@Injectable({ providedIn: 'root' })
export class RequestToPay {
  private readonly $serviceInvoicing = inject(ServiceInvoicing);
  /** By invoice id. A draft that could not be saved after its request comes back from the host without the reference. */
  private readonly references = memberValue<Readonly<Record<number, string>>>({});
  private readonly unanswered = new WeakSet<WorkingInvoice>();

  /** A member without an Interac profile gets one, made from the banking profile. */
  async ensureProfile(): Promise<void> {
    try {
      await this.$serviceInvoicing.getEufProfile();
    } catch (failure) {
      if (refusalOf(failure).errorCodes[0] !== NO_PROFILE) throw failure;
      const { fullName, email } = await this.$serviceInvoicing.getMemberProfile();
      await this.$serviceInvoicing.setInteracProfile({ legalName: fullName, emailAddress: email[0] });
    }
  }

  /** The host never said whether it sent the request, and offers no way to find out. */
  isInDoubt(working: WorkingInvoice): boolean {
    return this.unanswered.has(working);
  }

  /** Answers whether the request stands, from now or from an earlier try. */
  async request(working: WorkingInvoice, account: DepositAccount): Promise<boolean> {
    const { invoiceId, moneyRequestRef: own } = working.invoice();
    const moneyRequestRef = own ?? this.references()[invoiceId] ?? (await this.requestAnew(working, account));
    if (!moneyRequestRef) return false;
    working.change({ moneyRequestRef });
    if (invoiceId) this.references.update((known) => ({ ...known, [invoiceId]: moneyRequestRef }));
    return true;
  }

  private async requestAnew(working: WorkingInvoice, { accountId }: DepositAccount): Promise<string | undefined> {
    if (this.isInDoubt(working)) return undefined;
    const contact = await answerOf(this.addContact(working));
    if (contact?.interacResponseCode !== CONTACT_ADDED) return undefined;
    const { invoiceMemo, invoiceNumber } = working.invoice();
    const request: MoneyRequest = {
      amount: working.invoiceSummary().total,
      message: invoiceMemo,
      contactId: contact.contactId,
      dueDate: dayjs().add(DAYS_TO_PAY, 'day').toISOString(),
      invoiceNumber,
      accountId,
    };
    try {
      return (await this.$serviceInvoicing.createRequestToPay(request)).requestReferenceNumber;
    } catch (failure) {
      if (mayHaveActed(failure)) this.unanswered.add(working);
      return undefined;
    }
  }

  private addContact(working: WorkingInvoice) {
    return this.$serviceInvoicing.createContact({
      emailAddress: working.customerEmail(),
      contactName: working.selectedCustomer().name,
      isOneTimeContact: true,
      languagePreference: 'ENGLISH',
    });
  }
}
