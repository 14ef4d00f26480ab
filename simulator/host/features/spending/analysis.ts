import { Member } from '../../members';
import { Query } from '../../method';
import { withBudgets } from './budgets';
import { entriesOf, sumsByCategory } from './ledger';

export function summaryOf(member: Member, query: Query) {
  return { topList: withBudgets(member, query, sumsByCategory(entriesOf(member, query), typesAsked(query))) };
}

/**
 * A row for each category and day, or month; its date is a day, which is the same in every time zone.
 * With budgets, the last month asked for is there though nothing was spent in it yet.
 */
export function spendingOverTime(member: Member, query: Query) {
  const periodOf = (day: string): string => (query['grouping'] === 'daily' ? day : `${day.slice(0, 7)}-01`);
  const wantsBudgets = String(query['includeBudgetData']) === 'true';
  const entries = entriesOf(member, query);
  const days = entries.map(({ effectiveDate }) => effectiveDate);
  const periods = new Set([...days, ...(wantsBudgets ? [String(query['toDate'])] : [])].map(periodOf));

  const rows = [...periods].flatMap((period) => {
    const within = entries.filter(({ effectiveDate }) => periodOf(effectiveDate) === period);
    return sumsByCategory(within, typesAsked(query)).map((sums) => ({ date: period, ...sums }));
  });
  return wantsBudgets ? withBudgets(member, query, rows) : rows.filter(({ spent, credit }) => spent || credit);
}

/** In the address stands one type, "3", or a list, "[1,3]". */
function typesAsked({ categoryType }: Query): number[] | undefined {
  return String(categoryType).match(/\d/g)?.map(Number);
}
