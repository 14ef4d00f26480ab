/*
 * Makes up the bills and transfers that lie ahead of a member, and answers those kinds that a
 * request asks for. Amounts stay plain numbers in the member's list and are written out in the
 * language of the visit only on the way out.
 */
import { accountsOf } from './accounts';
import { dayFromToday } from './days';
import { kept } from './kept';
import { Member } from './members';
import { Methods } from './method';
import { Visit } from './visit';

interface Scheduled {
  readonly transactionType: 'BILL' | 'TRANSFER';
  /**
   * Set for a BILL, while `destinationAccount` is set for a TRANSFER.
   */
  readonly billPayee?: { readonly name: string; readonly account: string };
  readonly destinationAccount?: { readonly name: string };
  readonly amount: number;
  readonly scheduledDate: number;
}

export const scheduledMethods: Methods = {
  billsTransfers: {
    // A kind is left out unless its own flag is the text '1'.
    get: (visit, { transfers, billpayments }) =>
      scheduledItems(visit).filter(
        ({ transactionType }) => (transactionType === 'BILL' ? billpayments : transfers) === '1',
      ),
  },
};

/** What the member has arranged for the next weeks, the soonest first. */
export function scheduledItems({ member, language }: Visit) {
  return scheduled(member).map((item) => ({
    ...item,
    amount: { value: item.amount, formattedValue: money(item.amount, language) },
  }));
}

/**
 * 118.42 becomes "$118.42" in English and "118,42 $" in French.
 */
export function money(amount: number, language: Visit['language'], currency = 'CAD'): string {
  return new Intl.NumberFormat(`${language}-CA`, {
    style: 'currency',
    currency,
    currencyDisplay: 'narrowSymbol',
  }).format(amount);
}

const scheduled = kept((member: Member): Scheduled[] => {
  // The first account is no destination. A member with fewer than two accounts has nothing
  // scheduled.
  const [, ...others] = accountsOf(member);
  if (!others.length) return [];
  const bills = [
    {
      transactionType: 'BILL',
      billPayee: { name: 'City Hydro', account: '4410' },
      amount: 118.42,
      scheduledDate: Number(dayFromToday(3)),
    },
    {
      transactionType: 'BILL',
      billPayee: { name: 'Lakeside Telecom', account: '90021' },
      amount: 85,
      scheduledDate: Number(dayFromToday(9)),
    },
  ] as const;
  // At most two transfers, at offsets 6 and 14, so that sorting mixes them with the bills at 3 and
  // 9.
  const transfers = others.slice(0, 2).map(
    ({ name }, i) =>
      ({
        transactionType: 'TRANSFER',
        destinationAccount: { name },
        amount: 250,
        scheduledDate: Number(dayFromToday(6 + 8 * i)),
      }) as const,
  );
  return [...bills, ...transfers].sort((a, b) => a.scheduledDate - b.scheduledDate);
});
