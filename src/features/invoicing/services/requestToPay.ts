import { Injectable, inject } from '@angular/core';
import { answerOf } from '@common/outcomes';
import { memberValue } from '@common/signInPeriod';
import { mayHaveActed } from '@core/services/mayHaveActed';
import { refusalOf } from '@core/services/refusal';
import dayjs from 'dayjs';
import { toTwoDecimals } from '../rules/sums';
import { DepositAccount } from './records';
import { MoneyRequest } from './requests';
import { ServiceInvoicing } from './serviceInvoicing';
import { WorkingInvoice } from './workingInvoice';

const NO_PROFILE = '301';
const CONTACT_ADDED = '0';
const DAYS_TO_PAY = 30;

/** A request that has gone out, or may have. */
interface SentRequest {
  readonly working: WorkingInvoice;
  /** How much was asked, and of whom. */
  readonly demand: string;
  /** Absent while the host has not answered. It offers no other way to find out. */
  readonly reference?: string;
}

/** Asks a customer for the total of an invoice through Interac, and never twice. */
@Injectable({ providedIn: 'root' })
export class RequestToPay {
  private readonly $serviceInvoicing = inject(ServiceInvoicing);
  /** They outlast the working invoice: a draft that was not saved after its request comes back without the reference. */
  private readonly sent = memberValue<readonly SentRequest[]>([]);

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

  /** Not after a request that the host never answered, nor after one for what the invoice no longer says. */
  mayRequest(working: WorkingInvoice): boolean {
    const earlier = this.earlierFor(working);
    return !earlier || (!!earlier.reference && earlier.demand === demandOf(working));
  }

  /** Answers whether the request stands, from now or from an earlier try. */
  async request(working: WorkingInvoice, account: DepositAccount): Promise<boolean> {
    if (!this.mayRequest(working)) return false;
    const standing = working.invoice().moneyRequestRef ?? this.earlierFor(working)?.reference;
    const moneyRequestRef = standing ?? (await this.requestAnew(working, account));
    if (moneyRequestRef) working.change({ moneyRequestRef });
    return !!moneyRequestRef;
  }

  private earlierFor(working: WorkingInvoice): SentRequest | undefined {
    const { invoiceId } = working.invoice();
    const isSameDraft = (other: WorkingInvoice) => invoiceId !== 0 && other.invoice().invoiceId === invoiceId;
    return this.sent().find((one) => one.working === working || isSameDraft(one.working));
  }

  private async requestAnew(working: WorkingInvoice, account: DepositAccount): Promise<string | undefined> {
    const contact = await answerOf(this.addContact(working));
    if (contact?.interacResponseCode !== CONTACT_ADDED) return undefined;
    const unanswered = { working, demand: demandOf(working) };
    this.note(working, unanswered);
    try {
      const request = moneyRequestOf(working, contact.contactId, account);
      const { requestReferenceNumber: reference } = await this.$serviceInvoicing.createRequestToPay(request);
      this.note(working, reference ? { ...unanswered, reference } : undefined);
      return reference;
    } catch (failure) {
      if (!mayHaveActed(failure)) this.note(working, undefined);
      return undefined;
    }
  }

  private note(working: WorkingInvoice, request: SentRequest | undefined): void {
    const others = this.sent().filter((one) => one.working !== working);
    this.sent.set(request ? [...others, request] : others);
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

function demandOf(working: WorkingInvoice): string {
  return `${toTwoDecimals(working.invoiceSummary().total)} of ${working.customerEmail()}`;
}

function moneyRequestOf(
  working: WorkingInvoice,
  contactId: MoneyRequest['contactId'],
  { accountId }: DepositAccount,
): MoneyRequest {
  const { invoiceMemo: message, invoiceNumber } = working.invoice();
  const dueDate = dayjs().add(DAYS_TO_PAY, 'day').toISOString();
  return { amount: working.invoiceSummary().total, message, contactId, dueDate, invoiceNumber, accountId };
}
