import { Injectable, inject } from '@angular/core';
import { number } from '@common/shape';
import { memberValue } from '@common/signInPeriod';
import { MemberSdkAdapter } from '@core/services/memberSdkAdapter';
import { mayHaveActed } from '@core/services/mayHaveActed';
import { DepositAccount } from './records';
import { InvoiceEmailRequest } from './requests';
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
  /** The ids of those that were stored as sent, and whose e-mail has not gone out as far as the app knows. */
  private readonly unmailed = memberValue<ReadonlySet<number>>(new Set());

  /** The invoice is final, and its customer still waits for it. */
  isUnmailed(working: WorkingInvoice): boolean {
    const { invoiceId, invoiceStatus } = working.invoice();
    return invoiceStatus === 'SENT' && this.unmailed().has(invoiceId);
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
          // The mail needs it.
          invoiceId = number((await this.$serviceInvoicing.updateInvoice(sent)) || undefined, 'invoice.invoiceId');
          working.change({ invoiceId, invoiceStatus: 'SENT' });
          this.markUnmailed(invoiceId);
        }

        refused = 'notMailed';
        await this.$serviceInvoicing.sendInvoiceEmail({ ...mail, invoiceId });
        working.isMailed.set(true);
        this.unmailed.update((all) => new Set([...all].filter((id) => id !== invoiceId)));
        return 'sent';
      } catch (failure) {
        if (!mayHaveActed(failure)) return refused;
        // It may be stored as sent all the same, and nobody has mailed it.
        if (refused === 'notSaved' && invoiceId) this.markUnmailed(invoiceId);
        throw failure;
      }
    });
  }

  private markUnmailed(invoiceId: number): void {
    this.unmailed.update((others) => new Set([...others, invoiceId]));
  }
}
