/*
 * Builds the partner's pages that are shown in frames, one for each kind of widget. The page
 * function picks by widget name, gathers rows from the member's budgets, savings, linked accounts
 * or a fixed list of institutions, and hands them to a common page layout. The spending wheel is
 * the exception: it brings its own complete document.
 */
import { html } from 'hono/html';
import { accountsOf } from '../../accounts';
import { Markup, row, rows } from '../../layout';
import { linkedAccountsOf } from '../../linkedAccounts';
import { Account } from '../../members';
import { money } from '../../money';
import { Visit } from '../../visit';
import { withBudgets } from '../spending/budgets';
import { categoryName } from '../spending/categories';
import { entriesOfThisMonth, sumsByCategory } from '../spending/ledger';
import { spendingWheel } from './spendingWheel';

/** What this credit union has switched on. */
export const WIDGET_TYPES = ['spending', 'budgets', 'goals', 'accounts', 'connections'];

const BANKS = ['Border Bank', 'First Prairie Trust', 'Northern Savings'];

/** A page of the partner, for a frame. */
export function widgetPage(visit: Visit, widget = ''): Markup {
  const { member, say } = visit;
  // Savings here are accounts that are not for everyday use and hold money; an empty or overdrawn
  // one is left out of the goals page.
  const savings = accountsOf(member).filter(({ everyday, balance }) => !everyday && balance > 0);
  // The cases are the widget types with _widget added. A new type needs its case here, or it gets
  // the page for an unknown widget.
  switch (widget) {
    case 'spending_widget':
      return spendingWheel(visit);
    case 'budgets_widget':
      return listPage(visit, say('This month', 'Ce mois-ci'), budgetRows(visit));
    case 'goals_widget':
      return listPage(visit, say('Saved so far', 'Épargné jusqu’ici'), accountRows(visit, savings));
    case 'accounts_widget':
      return listPage(visit, say('Held elsewhere', 'Détenus ailleurs'), accountRows(visit, linkedAccountsOf(member)));
    case 'connections_widget':
      return listPage(visit, say('Institutions that can be linked', 'Institutions pouvant être liées'), bankRows());
    default:
      return listPage(visit, say('Unknown widget', 'Outil inconnu'), []);
  }
}

function budgetRows(visit: Visit): Markup[] {
  const { member, language } = visit;
  // Categories without a budget are dropped, even if money was spent on them. In the row the
  // budget is the detail and the spending is the value.
  return withBudgets(member, {}, sumsByCategory(entriesOfThisMonth(member), [3]))
    .filter(({ budget }) => budget > 0)
    .map(({ categoryId, netSpending, budget }) =>
      row({
        title: categoryName(visit, categoryId),
        about: money(budget, language),
        value: money(netSpending, language),
      }),
    );
}

/**
 * Passes the account's own currency on, unlike the budget rows, which leave it to the default of
 * money.
 */
function accountRows({ language }: Visit, accounts: readonly Account[]): Markup[] {
  return accounts.map(({ name, balance, currency }) => row({ title: name, value: money(balance, language, currency) }));
}

function bankRows(): Markup[] {
  return BANKS.map((title) => row({ title }));
}

function listPage({ language, say }: Visit, heading: string, items: readonly Markup[]): Markup {
  return html`<!doctype html>
    <html lang="${language}">
      <meta charset="utf-8" />
      <meta name="viewport" content="width=device-width" />
      <title>${heading}</title>
      <link rel="stylesheet" href="/simulator/css/nuv.css" />
      <main id="mdWidget" class="content">
        <h1 class="divider">${heading}</h1>
        ${rows(items, say('Nothing here yet.', 'Rien pour l’instant.'))}
      </main>
    </html>`;
}
