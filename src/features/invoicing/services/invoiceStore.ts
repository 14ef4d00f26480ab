import { Injectable, inject } from '@angular/core';
import dayjs from 'dayjs';
import { mayHaveActed } from '@core/services/mayHaveActed';
import { invoiceTotals } from '../rules/sums';
import { InvoiceListEntry } from './records';
import { Invoice } from './requests';
import { ServiceInvoicing } from './serviceInvoicing';
import { WorkingInvoice } from './workingInvoice';

const CENT = 0.01;

/** Puts the working invoice on the host, once, however often the member has to try. */
@Injectable({ providedIn: 'root' })
export class InvoiceStore {
  private readonly $serviceInvoicing = inject(ServiceInvoicing);
  /** A new invoice as it was sent, while the host may hold it and has not told its id. */
  private readonly unconfirmed = new WeakMap<WorkingInvoice, Invoice>();

  /** The working invoice takes its id and its new status only when the host has accepted them. */
  async store(working: WorkingInvoice, invoiceStatus: 'DRAFT' | 'SENT'): Promise<void> {
    await this.recoverId(working);
    const invoice = { ...working.constructInvoice(), invoiceStatus };
    this.unconfirmed.set(working, invoice);
    try {
      const answer = await this.$serviceInvoicing.updateInvoice(invoice);
      working.change({ invoiceStatus, invoiceId: invoice.invoiceId || (answer?.invoiceId ?? 0) });
    } catch (failure) {
      if (!mayHaveActed(failure)) this.unconfirmed.delete(working);
      throw failure;
    }
  }

  private async recoverId(working: WorkingInvoice): Promise<void> {
    const sent = this.unconfirmed.get(working);
    if (!sent || working.invoice().invoiceId !== 0) return;
    const stored = await this.$serviceInvoicing.getInvoiceList();
    const ids = stored.filter((entry) => isEntryOf(sent, entry)).map(({ invoiceId }) => invoiceId);
    working.change({ invoiceId: Math.max(0, ...ids) });
  }
}

/** The number alone would not do: several drafts may bear the same. */
function isEntryOf(invoice: Invoice, entry: InvoiceListEntry): boolean {
  return (
    entry.invoiceNumber === invoice.invoiceNumber &&
    entry.customerName === invoice.customerName &&
    entry.invoiceStatus === invoice.invoiceStatus &&
    dayjs(entry.invoiceDate).isSame(invoice.invoiceDate, 'day') &&
    Math.abs((entry.invoiceSummary?.invoiceTotal ?? 0) - invoiceTotals(invoice).total) < CENT
  );
}
