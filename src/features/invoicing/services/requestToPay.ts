import { Injectable, inject } from '@angular/core';
import { memberValue } from '@common/signInPeriod';
import { refusalOf } from '@core/services/refusal';
import dayjs from 'dayjs';
import { DepositAccount } from './records';
import { Invoice, NewProfile } from './requests';
import { ServiceInvoicing } from './serviceInvoicing';
import { Demand, RequestedMoney, WorkingInvoice } from './workingInvoice';

const NO_PROFILE = '301';
const DAYS_TO_PAY = 30;

/** Asks a customer for the total of an invoice through Interac, and never twice. */
@Injectable({ providedIn: 'root' })
export class RequestToPay {
  private readonly $serviceInvoicing = inject(ServiceInvoicing);
  /** By the id of a draft: one that was not saved after its request, or only with changes, lacks the reference. */
  private readonly made = memberValue<ReadonlyMap<number, RequestedMoney>>(new Map());

  /** What makes an Interac profile of the banking profile, for a member who has none. */
  async missingProfile(): Promise<NewProfile | undefined> {
    try {
      await this.$serviceInvoicing.getEufProfile();
      return undefined;
    } catch (failure) {
      if (refusalOf(failure).errorCodes[0] !== NO_PROFILE) throw failure;
      const { fullName, email } = await this.$serviceInvoicing.getMemberProfile();
      return { legalName: fullName, emailAddress: email[0] };
    }
  }

  /** The request that the customer has had for what the invoice says now. */
  madeFor(working: WorkingInvoice): RequestedMoney | undefined {
    const last = this.lastFor(working);
    return last && working.stillDemands(last.demand) ? last : undefined;
  }

  /** Not after a request for what the invoice no longer says. */
  mayRequest(working: WorkingInvoice): boolean {
    return !this.lastFor(working) || !!this.madeFor(working);
  }

  async request(invoice: Invoice, demand: Demand, { accountId }: DepositAccount): Promise<RequestedMoney> {
    const { invoiceId, invoiceMemo: message, invoiceNumber } = invoice;
    const { amount, contactName, emailAddress } = demand;
    const { contactId } = await this.$serviceInvoicing.createContact({
      emailAddress,
      contactName,
      isOneTimeContact: true,
      languagePreference: 'ENGLISH',
    });
    const dueDate = dayjs().add(DAYS_TO_PAY, 'day').toISOString();
    const request = { amount, message, contactId, dueDate, invoiceNumber, accountId };
    const { requestReferenceNumber: reference } = await this.$serviceInvoicing.createRequestToPay(request);
    const made = { reference, demand };
    this.remember(invoiceId, made);
    return made;
  }

  /** For a draft that is stored without the reference: it may be opened anew. */
  remember(invoiceId: number, made?: RequestedMoney): void {
    if (invoiceId && made) this.made.update((others) => new Map([...others, [invoiceId, made]]));
  }

  private lastFor(working: WorkingInvoice): RequestedMoney | undefined {
    return working.requested() ?? this.made().get(working.invoice().invoiceId);
  }
}
