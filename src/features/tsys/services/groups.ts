import { groupByKey } from '@common/groupByKey';
import { Section, sectionsOf } from '@common/sections';
import { isPartial, madeFrom } from '@common/shape';
import { CardHolder, Transaction } from './answers';
import { longDate } from './dates';

/** One card holder's transactions, in the host's order. */
export interface Group {
  readonly name: string;
  readonly creditCardNumber: string;
  readonly transactions: readonly Transaction[];
}

const NO_DATE = '–';

/**
 * The transactions by card holder: numbered holders in ascending order, then the others as they come.
 * Given all of the account's card holders, it shows exactly these, but an inactive one only with transactions.
 */
export function groupsOf(transactions: readonly Transaction[], cardHolders?: readonly CardHolder[]): Group[] {
  if (!transactions.length) return [];
  const found = groupByKey(transactions, ({ cardHolderId }) => cardHolderId);
  if (!cardHolders || isPartial(cardHolders)) return found.map(([, its]) => groupOf(its));

  const transactionsOf = new Map(found);
  const holders = groupByKey(cardHolders, ({ cardHolderId }) => cardHolderId).map(([, [holder]]) => holder);
  const groups = holders.flatMap(({ cardHolderId, cardHolderName: name, fullCardNumber: creditCardNumber, status }) => {
    const its = transactionsOf.get(cardHolderId);
    if (its) return groupOf(its);
    return status === 'Active' ? { name, creditCardNumber, transactions: [] } : [];
  });
  return madeFrom([transactions], groups);
}

/** Transactions that follow each other on one day stand under one date. */
export function daysOf(transactions: readonly Transaction[]): Section<Transaction>[] {
  return sectionsOf(transactions, ({ transactionDate }) => (transactionDate ? longDate(transactionDate) : NO_DATE));
}

function groupOf(transactions: readonly Transaction[]): Group {
  const [{ cardHolderName: name, creditCardNumber }] = transactions;
  return { name, creditCardNumber, transactions };
}
