import { inject, provideAppInitializer } from '@angular/core';
import { whileAlive } from '@common/nuvEvents';
import { texts } from '@core/resolveTexts';
import { LocalStorage } from '@core/services/localStorage';
import { featureStates } from '@navigation/featureStates';

/** Each screen asks for the texts again. */
const resolve = { TextProperties: texts('features/spending/data/spending-text', 'Spending') };

/** Where the member's money went: by category, against budgets, and over the months. */
export const spendingStates = featureStates({ screens: () => import('./screens') }, [
  { name: 'app.spending', url: '/spending', abstract: true, redirectTo: 'app.spending.home' },
  { name: 'app.spending.home', url: '', screen: 'SpendingHomeController', resolve, cache: false },
  { name: 'app.spending.spendingSummary', url: '/spendingSummary', screen: 'SpendingSummaryController', resolve },
  {
    name: 'app.spending.budgetSummary',
    url: '/budgetSummary',
    screen: 'SpendingBudgetSummaryController',
    resolve,
    cache: false,
  },
  {
    name: 'app.spending.budgetTransactions',
    url: '/budgetTransactions',
    screen: 'SpendingBudgetTransactionsController',
    resolve,
    cache: false,
  },
  { name: 'app.spending.trendsSummary', url: '/trendsSummary', screen: 'SpendingTrendsSummaryController', resolve },
  { name: 'app.spending.changeAccount', url: '/changeAccount', screen: 'SpendingAccountsController', resolve },
  { name: 'app.spending.changeMonth', url: '/changeMonth', screen: 'SpendingChangeMonthController', resolve },
  {
    name: 'app.spending.transactionDetails',
    url: '/transactionDetails',
    screen: 'SpendingTransactionDetailsController',
    resolve,
  },
  {
    name: 'app.spending.manageCategories',
    url: '/manageCategories',
    screen: 'SpendingManageCategoriesController',
    resolve,
  },
  { name: 'app.spending.renameCategory', url: '/renameCategory', screen: 'SpendingRenameCategoryController', resolve },
]);

/**
 * Home's preview asks for the spending of the account that was chosen last, and the next member has other accounts.
 * The choice outlives the app's run, so this listens from the start.
 */
export const forgetSpendingSelection = provideAppInitializer(() => {
  const $localStorage = inject(LocalStorage);
  whileAlive('NUV:logout', () => {
    $localStorage.set('timeFrame', 'this-month');
    $localStorage.set('accountId', '');
    $localStorage.set('groupId', '');
    $localStorage.set('budgetTransactionsCategoryId', '');
  });
});
