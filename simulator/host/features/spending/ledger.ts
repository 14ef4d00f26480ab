import { inCad } from '../../accounts';
import { Transaction, activityBetween } from '../../activity';
import { dayText } from '../../days';
import { kept } from '../../kept';
import { Member } from '../../members';
import { Query } from '../../method';
import { inCents, sum } from '../../money';
import { categories, topCategoryOf } from './categories';
import { accountsAsked } from './groups';

/** What the member has made of a transaction. The booking itself stays as it was. */
export const editsOf = kept(({ categoryId, userDescription }: Transaction) => ({ categoryId, userDescription }));

export type Entry = Transaction & { readonly amountInCAD: number };

export interface Sums {
  readonly categoryId: number;
  readonly spent: number;
  readonly credit: number;
  readonly netSpending: number;
}

/** The transactions that a query is about, the newest first. Every figure of the analysis comes from these. */
export function entriesOf(member: Member, query: Query): Entry[] {
  return activityBetween(accountsAsked(member, query), query['fromDate'], query['toDate'])
    .map(entryOf)
    .sort((a, b) => b.effectiveDate.localeCompare(a.effectiveDate));
}

export function entriesOfThisMonth(member: Member): Entry[] {
  return entriesOf(member, { fromDate: dayText(new Date()).slice(0, 'YYYY-MM'.length) });
}

function entryOf(transaction: Transaction): Entry {
  const { value, currency } = transaction.amount;
  return { ...transaction, ...editsOf(transaction), amountInCAD: inCad({ balance: value, currency }) };
}

/** What went out and came back in each top category of these types. */
export function sumsByCategory(entries: readonly Entry[], types: readonly number[] = [1, 3]): Sums[] {
  const asked = categories.filter(({ type, parent }) => types.includes(type) && !parent);
  return asked.map(({ id }) => {
    const own = entries.filter(({ categoryId }) => topCategoryOf(categoryId) === id);
    const amounts = own.map(({ amountInCAD }) => amountInCAD);
    const spent = total(amounts.filter((amount) => amount < 0).map(Math.abs));
    const credit = total(amounts.filter((amount) => amount > 0));
    return { categoryId: id, spent, credit, netSpending: total([spent, -credit]) };
  });
}

function total(amounts: readonly number[]): number {
  return inCents(sum(amounts));
}
