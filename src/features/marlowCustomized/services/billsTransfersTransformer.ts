/*
 * Fetches what the member has scheduled, reads it into typed items and turns these into the few
 * rows that the card shows. The word by which the host marks a bill comes from the dashboard's
 * texts, so both requests must succeed. If anything fails on the way, the caller gets a rejection
 * that carries a ready view of the error. The conversion itself is a plain function that needs no
 * services.
 */
import { Injectable, inject } from '@angular/core';
import { date, lenient, record, rows, shownText, text } from '@common/shape';
import { MemberSdkAdapter } from '@core/services/memberSdkAdapter';
import dayjs from 'dayjs';
import { words } from '../words';
import { ServiceHomeProperties } from './serviceHomeProperties';

/**
 * Fields may be missing from an item, and displayItem has a fallback for these cases.
 */
const scheduledItem = record({
  transactionType: lenient(text),
  /** Of a bill payment. */
  billPayee: lenient(record({ name: shownText, account: shownText })),
  /** Of a transfer. */
  destinationAccount: lenient(record({ name: shownText })),
  amount: lenient(record({ formattedValue: shownText })),
  scheduledDate: lenient(date),
});
export type ScheduledItem = ReturnType<typeof scheduledItem>;

export interface BillsTransfers {
  readonly hasBillsAndTransfers: boolean;
  /** 1 when the host could not tell. */
  readonly transactionError: 0 | 1;
  /** All that is scheduled, also what the card has no room for. */
  readonly totalTransactions: number;
  readonly billsAndTransfers: readonly DisplayItem[];
}

interface DisplayItem {
  readonly payee: { readonly name: string; readonly account: string };
  readonly amount: string;
  readonly date: string;
  /** Lets the host's page of scheduled items open with those of the same kind. */
  readonly showQuery: string;
}

/**
 * Limits the rows but not the count: of five items three are shown and totalTransactions is 5.
 */
const MARLOW_MAX_TRANSACTIONS = 3;

/**
 * Counts as having items, so that a failure is not mistaken for an empty schedule. Its single row
 * is blank, and transactionError tells the two apart.
 */
const ERROR_VIEW: BillsTransfers = {
  hasBillsAndTransfers: true,
  transactionError: 1,
  totalTransactions: 1,
  billsAndTransfers: [{ payee: { name: '', account: '' }, amount: '', date: '', showQuery: '' }],
};

/** The member's next bill payments and transfers. */
@Injectable({ providedIn: 'root' })
export class BillsTransfersTransformer {
  private readonly $sdkAdapter = inject(MemberSdkAdapter);
  private readonly $serviceHomeProperties = inject(ServiceHomeProperties);

  /** Fails with what the card shows of the error. */
  async getTransformedBillsAndTransfers(): Promise<BillsTransfers> {
    try {
      const query = { transfers: '1', billpayments: '1' };
      const items = await this.$sdkAdapter.callSDKGet('billsTransfers', { query }).then(rows(scheduledItem));
      // Asked for only after the items have arrived, so when that first request fails this one is
      // not made.
      const texts = await this.$serviceHomeProperties.getProperties();
      return billsTransfersOf(items, texts.get('BillItemType.Text'));
    } catch {
      // What is thrown is a BillsTransfers and not an Error, so a caller can show it directly. The
      // cause of the failure is not passed on.
      throw ERROR_VIEW;
    }
  }
}

export function billsTransfersOf(items: readonly ScheduledItem[], billType: string): BillsTransfers {
  return {
    hasBillsAndTransfers: items.length > 0,
    transactionError: 0,
    totalTransactions: items.length,
    billsAndTransfers: items.slice(0, MARLOW_MAX_TRANSACTIONS).map((item) => displayItem(item, billType)),
  };
}

function displayItem(item: ScheduledItem, billType: string): DisplayItem {
  // Must match exactly. Another spelling, or no type at all beside a known bill word, makes the
  // item a transfer.
  const isBill = item.transactionType === billType;
  // A transfer has only a name, so its account becomes an empty text. A bill without a payee falls
  // back to the empty object and gets two empty texts.
  const { name = '', account = '' } = (isBill ? item.billPayee : { name: item.destinationAccount?.name }) ?? {};
  // The square brackets in the date format keep the word "on" from being read as a pattern, so May
  // 5 becomes "on May 05".
  return {
    payee: { name, account },
    amount: item.amount?.formattedValue ?? '',
    date: item.scheduledDate ? dayjs(item.scheduledDate).format(words('[on] MMM DD')) : '',
    showQuery: isBill ? 'show=bill' : 'show=transfer',
  };
}
