import { Injectable, inject } from '@angular/core';
import { number } from '@common/shape';
import { memberValue } from '@common/signInPeriod';
import { MemberSdkAdapter } from '@core/services/memberSdkAdapter';
import { mayHaveActed } from '@core/services/mayHaveActed';
import { DepositAccount } from './records';
import { Invoice, InvoiceEmailRequest } from './requests';
import { RequestToPay } from './requestToPay';
import { ServiceInvoicing } from './serviceInvoicing';
import { WorkingInvoice } from './workingInvoice';

export type SendOutcome = 'sent' | 'notRequested' | 'notSaved' | 'notMailed';

/** Sends an invoice to its customer. What an earlier try has done is not done again. */
@Injectable({ providedIn: 'root' })
export class InvoiceSending {
  private readonly $sdkAdapter = inject(MemberSdkAdapter);
  private readonly $serviceInvoicing = inject(ServiceInvoicing);
  private readonly requestToPay = inject(RequestToPay);
  /**
   * The numbers of those that the host was to store as sent, and whose e-mail has not gone out as far as the app knows.
   * A new invoice has no id before the host has answered, and a draft may get another one.
   */
  private readonly unmailed = memberValue<ReadonlySet<string>>(new Set());

  /** The invoice is final, and its customer may still wait for it. */
  isUnmailed({ invoiceNumber, invoiceStatus }: Pick<Invoice, 'invoiceNumber' | 'invoiceStatus'>): boolean {
    return invoiceStatus === 'SENT' && this.unmailed().has(invoiceNumber);
  }

  /**
   * Asks for its money if an account is to take it, stores it as sent, and has the host mail it: all of it as it stands
   * now, whatever comes for the working invoice meanwhile. It fails only when an answer is lost.
   */
  async send(working: WorkingInvoice, mail: InvoiceEmailRequest, account?: DepositAccount): Promise<SendOutcome> {
    if (account && !this.requestToPay.mayRequest(working)) return 'notRequested';
    const invoice = working.constructInvoice();
    const demand = working.demand();
    let requested = this.requestToPay.madeFor(working);
    const unmailedBefore = this.unmailed();

    return this.$sdkAdapter.binding('invoice', async () => {
      let { invoiceId } = invoice;
      let refused: SendOutcome = 'notRequested';
      try {
        if (account) {
          requested ??= await this.requestToPay.request(invoice, demand, account);
          working.requested.set(requested);
        }

        refused = 'notSaved';
        if (invoice.invoiceStatus === 'DRAFT') {
          const sent = { ...invoice, invoiceStatus: 'SENT', moneyRequestRef: requested?.reference };
          // From now on it may be stored, also where no answer comes any more.
          this.unmailed.update((others) => new Set([...others, invoice.invoiceNumber]));
          // The mail needs it.
          invoiceId = number((await this.$serviceInvoicing.updateInvoice(sent)) || undefined, 'invoice.invoiceId');
          working.change({ invoiceId, invoiceStatus: 'SENT' });
        }

        refused = 'notMailed';
        await this.$serviceInvoicing.sendInvoiceEmail({ ...mail, invoiceId });
        working.isMailed.set(true);
        this.unmailed.update((all) => new Set([...all].filter((one) => one !== invoice.invoiceNumber)));
        return 'sent';
      } catch (failure) {
        if (mayHaveActed(failure)) throw failure;
        if (refused === 'notSaved') this.unmailed.set(unmailedBefore);
        return refused;
      }
    });
  }
}
