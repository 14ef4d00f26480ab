/*
 * Ties the spending modules to the method names the app calls, and adds a scenario that books many
 * purchases. Operations wrapped in permitted check the member first and then get member and query
 * instead of the whole visit.
 */
import { refusal } from '../../answer';
import { HostFeature } from '../../feature';
import { Member } from '../../members';
import { Query } from '../../method';
import { scenario } from '../../scenario';
import { Visit } from '../../visit';
import { spendingOverTime, summaryOf } from './analysis';
import { pfmBudget } from './budgets';
import { pfmCategories } from './categories';
import { groupsOf } from './groups';
import { editTransaction, goOnASpree, transactionsOf } from './transactions';

const month = scenario({
  label: 'Spending this month',
  choices: { usual: 'as usual', spree: 'Anna books 1,000 more purchases' },
  // Going back to "usual" does nothing, so purchases already booked stay, and each new choice of
  // the spree books another thousand.
  onChosen: ({ members }, choice) => {
    if (choice === 'spree') members.filter(({ key }) => key === 'anna').forEach(goOnASpree);
  },
});

const canUsePfm = ({ key }: Member): boolean => key !== 'florist';

/** Olivia looks at food, home and car only. */
const includedCategories = ({ key }: Member): string => (key === 'olivia' ? '30,33,34' : '');

/** For the members who may use the analysis. */
function permitted(operation: (member: Member, query: Query) => unknown) {
  // The check runs on each call, before the operation, and uses the same test that
  // featurePermissions reports, so the two cannot disagree.
  return ({ member }: Visit, query: Query): unknown => {
    if (!canUsePfm(member)) throw refusal(403);
    return operation(member, query);
  };
}

/**
 * A member without the analysis can still list transactions, but not edit them.
 */
export const spending: HostFeature = {
  methods: {
    featurePermissions: { canUsePfm: ({ member }) => canUsePfm(member) },
    groups: { get: permitted(groupsOf) },
    userPreferences: {
      get: ({ member }) => [{ pref: 'spending-analysis-config-list', value: includedCategories(member) }],
    },
    pfmCategories,
    pfmBudget,
    pfmSpendingSummary: { get: permitted(summaryOf) },
    pfmSpendingBudgetList: { get: permitted(spendingOverTime) },
    transactionListAllAccounts: { get: transactionsOf },
    transactionList: { get: transactionsOf, update: permitted(editTransaction) },
  },
  texts: { Spending: { files: ['spending/data/spending-text'] } },
  scenarios: { spending: month },
};
