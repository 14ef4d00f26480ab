import { isPartial, joined } from '@common/shape';
import { CardHolder, Transaction } from './answers';
import { longDate } from './dates';

/** One card holder's transactions, in the host's order. */
export interface Group {
  readonly name: string;
  readonly creditCardNumber: string;
  readonly transactions: readonly Transaction[];
}

export interface Day {
  readonly date: string;
  readonly transactions: readonly Transaction[];
}

const WHOLE_NUMBER = /^(0|[1-9]\d*)$/;
const LARGEST_NUMBERED_ID = 2 ** 32 - 2;

const NO_DATE = '–';

/**
 * The transactions by card holder: numbered holders in ascending order, then the others as they come.
 * Given all of the account's card holders, it shows exactly these, but an inactive one only with transactions.
 */
export function groupsOf(transactions: readonly Transaction[], cardHolders?: readonly CardHolder[]): Group[] {
  if (!transactions.length) return [];
  const found = byCardHolder(transactions);
  const groups = cardHolders && !isPartial(cardHolders) ? overCardHolders(found, cardHolders) : found;
  const sorted = [...groups].sort(([one], [other]) => rankOf(one) - rankOf(other)).map(([, group]) => group);
  // Where transactions are missing, so are they from the groups.
  return joined([sorted, transactions.flatMap((): Group[] => [])]);
}

/** Transactions that follow each other on one day stand under one date. */
export function daysOf(transactions: readonly Transaction[]): Day[] {
  const days: { date: string; transactions: Transaction[] }[] = [];
  for (const transaction of transactions) {
    const { transactionDate } = transaction;
    const date = transactionDate ? longDate(transactionDate) : NO_DATE;
    const last = days.at(-1);
    if (last?.date === date) last.transactions.push(transaction);
    else days.push({ date, transactions: [transaction] });
  }
  return days;
}

function byCardHolder(transactions: readonly Transaction[]): Map<string, Group> {
  const groups = new Map<string, Group & { transactions: Transaction[] }>();
  for (const transaction of transactions) {
    const { cardHolderId, cardHolderName: name, creditCardNumber } = transaction;
    const group = groups.get(cardHolderId);
    if (group) group.transactions.push(transaction);
    else groups.set(cardHolderId, { name, creditCardNumber, transactions: [transaction] });
  }
  return groups;
}

function overCardHolders(found: ReadonlyMap<string, Group>, cardHolders: readonly CardHolder[]): Map<string, Group> {
  const groups = new Map<string, Group>();
  for (const { cardHolderId, cardHolderName: name, fullCardNumber: creditCardNumber, status } of cardHolders) {
    const group = found.get(cardHolderId);
    if (group || status === 'Active') groups.set(cardHolderId, group ?? { name, creditCardNumber, transactions: [] });
  }
  return groups;
}

/** All ids that are no numbers share the last rank, and so keep their order. */
function rankOf(id: string): number {
  const last = LARGEST_NUMBERED_ID + 1;
  return WHOLE_NUMBER.test(id) ? Math.min(Number(id), last) : last;
}
