/*
 * Keeps the budgets a member sets and works out a smart one where none is set. The operations add,
 * update and remove share one map per member, keyed by group and category, and withBudgets reads
 * the same map when it completes the rows of the analysis.
 */
import { refusal } from '../../answer';
import { dayText } from '../../days';
import { kept } from '../../kept';
import { Member } from '../../members';
import { Operation, Query } from '../../method';
import { inCents } from '../../money';
import { categoryWithId } from './categories';
import { accountsAsked } from './groups';
import { Sums, entriesOf, sumsByCategory } from './ledger';

const MOST = 99999999999.99;
const MONTHS_COMPARED = 3;

/** The budgets that a member has set, by group and category. Anna has some for all her accounts. */
const ownBudgets = kept(({ key }: Member) => {
  const annas = { 'all 30': 1400, 'all 33': 350, 'all 34': 600 };
  return new Map(Object.entries(key === 'anna' ? annas : {}));
});

export const pfmBudget: Record<string, Operation> = {
  add: ({ member }, query) => {
    const key = keyAsked(member, query);
    // Adding never overwrites: an existing budget is refused with 409, and update in turn refuses
    // a missing one with 404.
    if (ownBudgets(member).has(key)) throw refusal(409);
    ownBudgets(member).set(key, amountAsked(query));
  },
  update: ({ member }, query) => {
    const key = keyAsked(member, query);
    if (!ownBudgets(member).has(key)) throw refusal(404);
    ownBudgets(member).set(key, amountAsked(query));
  },
  remove: ({ member }, query) => {
    if (!ownBudgets(member).delete(keyAsked(member, query))) throw refusal(404);
  },
};

/** Adds to each row the member's own budget, or else a smart one: what the last months cost on average. */
export function withBudgets<Row extends Sums>(member: Member, { accountId, groupId }: Query, rows: readonly Row[]) {
  // The past is summed for the same account or group as the rows, but over its own span of months.
  const past = sumsByCategory(entriesOf(member, { accountId, groupId, ...monthsCompared() }));
  return rows.map((row) => {
    const own = ownBudgets(member).get(keyOf(groupId, row.categoryId));
    const spentBefore = past.find(({ categoryId }) => categoryId === row.categoryId)?.netSpending ?? 0;
    // Rounded up to the next ten: 1000 net in three months is 333.33 a month and gives 340. More
    // credit than spending gives 0, not a negative budget.
    const budget = own ?? Math.max(0, Math.ceil(spentBefore / MONTHS_COMPARED / 10) * 10);
    return {
      ...row,
      budget,
      budgetType: own ? 'custom' : 'default',
      budgetRemaining: inCents(budget - row.netSpending),
      health: budget ? (row.netSpending / budget) * 100 : 0,
    };
  });
}

function monthsCompared(): Query {
  const today = new Date();
  const [year, month] = [today.getFullYear(), today.getMonth()];
  // Whole months only, without the current one. Day 0 is the last day of the month before, and a
  // negative month runs back into the last year: in February the span is 1 November to 31 January.
  return { fromDate: dayText(new Date(year, month - MONTHS_COMPARED, 1)), toDate: dayText(new Date(year, month, 0)) };
}

function keyOf(groupId: unknown = 'all', categoryId: number): string {
  return `${String(groupId)} ${categoryId}`;
}

/** One account has no budgets of its own, and a group must be the member's. */
function keyAsked(member: Member, { accountId, groupId, categoryId }: Query): string {
  if (accountId) throw refusal(400);
  // Called only for its refusal when the group gives no accounts; the result is not needed.
  accountsAsked(member, { groupId });
  return keyOf(groupId, categoryWithId(categoryId).id);
}

function amountAsked({ budgeted }: Query): number {
  // The amount must come as a number; a text such as "50" is refused.
  if (typeof budgeted !== 'number' || budgeted <= 0 || budgeted > MOST) throw refusal(400);
  return budgeted;
}
