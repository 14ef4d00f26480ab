/*
 * Walks through the spending screens: categories, accounts and groups, budgets and the trends
 * chart. `openSpending` signs Anna in at the host and opens one of the widgets, from which the
 * journeys go on by clicks alone. Amounts read from one screen are looked for on later ones, so
 * the tests follow the data and not fixed figures.
 */
import { Page, expect, test } from '@playwright/test';
import { checkScreen } from './checkScreen';
import { button } from './controls';
import { tellHost } from './host';

const transactions = (page: Page) => page.locator('nuv-transaction-lines').getByRole('button');
/**
 * Tests take the open row to be the only one: a strict locator fails when an action or a text
 * check finds two.
 */
const openRow = (page: Page) => page.locator('.row[aria-expanded=true]');

async function openSpending(page: Page, widget: string): Promise<void> {
  await tellHost(page, { member: 'anna' });
  await page.goto('/');
  await button(page, 'Spending').click();
  await button(page, widget).click();
}

test('a member describes a purchase, moves it to a renamed category, and finds it in the budgets', async ({ page }) => {
  await openSpending(page, 'Spending Summary');
  await button(page, /^Food/).click();
  await expect(page.locator('#SAWChart .out')).toHaveCount(1);
  await transactions(page).filter({ hasText: 'Quay Street Coffee' }).first().click();
  await page.getByRole('textbox', { name: 'Description' }).fill('Cake for Maya');
  await button(page, 'Save').click();
  const cake = transactions(page).filter({ hasText: 'Cake for Maya' });
  // The minus sign is dropped because the later screens show the amount without it. A row with
  // `-$6.40` gives `$6.40`, which then has to appear as `Presents $6.40` and as `$6.40 over
  // budget`.
  const price = (await cake.locator('.end').innerText()).replace('-', '');

  await cake.click();
  await expect(page.getByText('Original Description')).toBeVisible();
  await checkScreen(page, 'app.spending.transactionDetails');
  await button(page, 'Category Restaurants').click();
  await button(page, 'Manage Categories').click();
  // Goes back and in again, to show that the category list can be left and reopened before
  // anything is renamed.
  await button(page, 'Back').click();
  await button(page, 'Manage Categories').click();
  await checkScreen(page, 'app.spending.manageCategories');
  await button(page, 'Gifts').click();
  await checkScreen(page, 'app.spending.renameCategory');
  await page.getByRole('textbox', { name: 'Rename Gifts to:' }).fill('Presents');
  await button(page, 'Save').click();
  await page.getByRole('radio', { name: 'Presents' }).click();
  await expect(button(page, 'Category Presents')).toBeVisible();
  await button(page, 'Save').click();

  // The text has to match in full, so the total of the renamed category equals the price of this
  // one purchase.
  await expect(openRow(page)).toHaveText(`Presents ${price}`);
  await expect(cake).toBeVisible();
  await expect(page.locator('#SAWChart .out')).toHaveCount(1);
  await button(page, 'Back').click();
  await button(page, 'Budgets Summary').click();
  await expect(button(page, /^Presents/)).toContainText(`${price} over budget`);
});

test('the summary follows the time frame and the group, until the member is back at the start', async ({ page }) => {
  await openSpending(page, 'Spending Summary');
  await button(page, 'Change').click();
  await page.getByRole('radio', { name: 'Last month' }).check();
  await button(page, 'Go').click();
  await expect(page.getByText('last month:')).toBeVisible();
  // Kept for the comparison below: once a group is chosen, the total must differ from that of all
  // accounts.
  const ofAllAccounts = await page.locator('.total .money').innerText();

  await button(page, 'Change Account').click();
  await button(page, 'Household').click();
  await expect(page.locator('zq-m-spending-subheading')).toContainText('Household');
  // The time frame was chosen before the group and must survive that choice.
  await expect(page.getByText('last month:')).toBeVisible();
  await expect(page.locator('.total .money')).not.toHaveText(ofAllAccounts);

  await button(page, 'Back').click();
  await expect(page.locator('zq-m-spending-subheading')).toContainText('All Accounts');
});

test('a member sets a budget for a group, and deletes it', async ({ page }) => {
  await openSpending(page, 'Budgets Summary');
  await button(page, 'Change Account').click();
  // The group is awaited first, so that the list is there when the next line expects no single
  // account in it. Budgets are set for groups here.
  await expect(button(page, 'Personal')).toBeVisible();
  await expect(page.getByText('Everyday Chequing')).toHaveCount(0);
  await button(page, 'Personal').click();

  await button(page, /^Food/).click();
  await expect(page.getByText('A smart budget has been created')).toBeVisible();
  await checkScreen(page, 'app.spending.budgetTransactions');
  await page.getByRole('textbox', { name: 'Set Budget' }).fill('1234.5');
  await button(page, 'Save').click();
  // The typed `1234.5` comes back as `$1,234.50`. Finding the button by that text proves that the
  // amount was saved and formatted, and opens the same budget for deletion.
  await button(page, /^Food.*\$1,234\.50/).click();
  await button(page, 'Delete Budget').click();
  await button(page, 'Delete').click();
  await expect(button(page, /^Food/)).not.toContainText('$1,234.50');
});

// These steps need something chosen on an earlier screen. Opened by address alone they have
// nothing to show, so the app must fall back to the start of spending.
for (const step of ['transactionDetails', 'manageCategories', 'renameCategory']) {
  test(`the address of ${step} alone leads to the start`, async ({ page }) => {
    await tellHost(page, { member: 'anna' });
    await page.goto(`/#/app/spending/${step}`);
    await expect(button(page, 'Spending Summary')).toBeVisible();
  });
}

test('a month opens from the chart by keyboard, and shows a thousand transactions', async ({ page }) => {
  test.slow();
  await tellHost(page, { scenarios: { spending: 'spree' } });
  await openSpending(page, 'Trends Summary');
  const months = page.locator('zq-m-spending-trends-chart').getByRole('button');
  await expect(months).toHaveCount(13);
  await expect(months.last()).toHaveAccessibleName(/^[a-z]{3} \d{4}$/i);
  await months.last().press('Enter');
  // The exact match keeps `Stall 1` apart from `Stall 10` and the like. It is enough that the row
  // is attached, since in so long a list it need not be in view.
  await page.getByText('Point of sale purchase Stall 1 ', { exact: true }).waitFor({ state: 'attached' });

  // A click on the open row closes it, and the chart must then release its month.
  await openRow(page).click();
  await expect(months.last()).toHaveAttribute('aria-pressed', 'false');
  // Rows and chart run in opposite orders: the last row belongs to the first month. Opening it
  // must also scroll the chart, so that the pressed month can be seen.
  await page.locator('.row[aria-expanded]').last().click();
  await expect(months.first()).toHaveAttribute('aria-pressed', 'true');
  await expect(months.first()).toBeInViewport();
});
