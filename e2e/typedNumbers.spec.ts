/*
 * Checks how number fields treat what a member types or pastes, in English and in French. A test
 * opens a form, fills a field found by its form control, and looks at the value left in it, the
 * message beside it, or what is sent to the host. The rule behind them is that an amount is either
 * understood as meant or refused, while surplus decimals are cut.
 */
import { Page, expect, test } from '@playwright/test';
import { enter, screen } from './calculators';
import { sentToHost, tellHost } from './host';
import { addLine, backTo, tap } from './invoicing';
import { passLoanStep, putAt } from './lending';
import { openInShell } from './shell';

/**
 * The name goes into the selector without quotes, so it has to be a plain identifier.
 */
const box = (page: Page, name: string) => page.locator(`[formControlName=${name}]`);
const openInFrench = (page: Page, route: string) => openInShell(page, { language: 'fr' }, route);

// Runs before each test, so a test for another member has to tell the host again before it opens
// the app.
test.beforeEach(({ page }) => tellHost(page, { member: 'anna' }));

test('a French budget has the cents that the member typed after a comma', async ({ page }) => {
  // Collecting starts before the app opens. The same array fills up as requests go out, which is
  // why it can be polled below.
  const budgets = sentToHost(page, 'pfmBudget');
  await openInFrench(page, 'spending/budgetSummary');
  await page.locator('zq-m-spending-budget-item button').first().click();
  // The point as a thousands separator is refused with an example of the right form. With a space
  // instead, `1 110,50` is accepted and reaches the host as 1110.5.
  await box(page, 'amount').fill('1.110,50');
  await box(page, 'amount').blur();
  await expect(page.getByText('Veuillez écrire le nombre ainsi : 1234,56')).toBeVisible();
  await box(page, 'amount').fill('1 110,50');
  await page.getByRole('button', { name: 'Sauvegarder' }).click();
  await expect.poll(() => budgets).toEqual([expect.objectContaining({ budgeted: 1110.5 })]);
});

test('what was said of a budget of nothing goes with the next amount', async ({ page }) => {
  await openInShell(page, {}, 'spending/budgetSummary');
  await page.locator('zq-m-spending-budget-item button').first().click();
  await box(page, 'amount').fill('0');
  await page.getByRole('button', { name: 'Save' }).click();
  await expect(page.getByRole('alert')).toContainText('Please enter a valid budget number.');
  await box(page, 'amount').fill('50');
  await expect(page.getByRole('alert')).toBeHidden();
});

test('a pasted amount loses its cents in a field of whole dollars, and a French rate keeps its decimals', async ({
  page,
}) => {
  await openInFrench(page, 'calculators/loan');
  const [amount, rate] = ['zq-m-integer', 'zq-m-float'].map((widget) => page.locator(`${widget} input`));
  await amount.fill('264 637,67 $');
  await rate.fill('1,5');
  // The cents are cut and not run together with the dollars, which would give 26463767. The rate
  // `1,5` must count as 1.5: 264637 over 60 months at that rate makes the 4 580,84 expected below.
  await expect(amount).toHaveValue('264637');
  await enter(page, { 'Fréquence des versements': 'Mensuelle', 'Durée du prêt': '5 ans' });
  await page.getByRole('button', { name: 'Calculer' }).click();
  // French puts a space between the thousands and before the dollar sign. `\s` also matches the
  // no-break kinds.
  await expect(screen(page)).toContainText(/4\s580,84\s\$/);
});

test('decimals that a field does not take are cut as they are typed, and the caret stays', async ({ page }) => {
  await openInShell(page, {}, 'paybills');
  const amount = box(page, 'amount');
  await amount.pressSequentially('12.345');
  await expect(amount).toHaveValue('12.34');
  // The keys put the caret right after `12.`. The 9 makes `12.934`, cut to `12.93`; the 8 makes
  // `12.983`, cut to `12.98`. Had the caret jumped to the end after the first cut, the 8 would be
  // lost and `12.93` would stay.
  for (const key of ['Home', 'ArrowRight', 'ArrowRight', 'ArrowRight', '9', '8']) await amount.press(key);
  await expect(amount).toHaveValue('12.98');
});

test('a bill of nothing is refused beside its amount', async ({ page }) => {
  await openInFrench(page, 'paybills');
  await box(page, 'amount').fill('0,00');
  await box(page, 'amount').blur();
  await expect(page.getByText('Le montant doit être supérieur à 0 $.')).toBeVisible();
  // One cent is the smallest amount above zero, so the error must go.
  await box(page, 'amount').fill('0,01');
  await expect(page.locator('.has-error')).toHaveCount(0);
});

test('a bill is not paid every 0 weeks', async ({ page }) => {
  await tellHost(page, { scenarios: { billFrequency: 'noun' } });
  await openInShell(page, {}, 'paybills');
  await page.getByRole('radio', { name: 'Recurring' }).click();
  await box(page, 'frequency').fill('0');
  await box(page, 'frequency').blur();
  await expect(page.getByText('The number must be 1 or more.')).toBeVisible();
  await box(page, 'frequency').fill('1');
  await expect(page.locator('.has-error')).toHaveCount(0);
});

test('an amount that an invoice’s discount adds stays on view after a trip to another line', async ({ page }) => {
  await tellHost(page, { member: 'bakery' });
  await openInShell(page, {}, 'invoicing');
  await tap(page, 'Create Invoice');
  await addLine(page, '100');
  await tap(page, 'Add Discount');
  await page.getByRole('radio', { name: '$' }).click();
  await box(page, 'discountValue').fill('-5');
  await tap(page, 'Add Line Item');
  await backTo(page, 'Create Invoice');
  // A discount of -5 raises the total by 5, from 200.00 to 205.00. The sign must survive the trip
  // to the other line.
  await expect(page.locator('.total')).toHaveText('Total $205.00');
  await expect(box(page, 'discountValue')).toHaveValue('-5');
});

test('of a number that is pasted, none is made from its beginning', async ({ page }) => {
  await openInShell(page, {}, 'paybills/manage_payee');
  await tap(page, 'Add Payee');
  await page.getByRole('searchbox').fill('gas');
  await tap(page, 'Northern Gas', /^10012/);
  await box(page, 'vendorAccountNumber').focus();
  // `insertText` enters the whole text at once, without key presses, as a paste does. The number
  // is too long for the field, which must stay empty: a shortened one could pass for a real
  // account.
  await page.keyboard.insertText('4500-1234-5678-9012-3456');
  await expect(box(page, 'vendorAccountNumber')).toHaveValue('');
  await page.keyboard.insertText('4500-1234-5678');
  await expect(box(page, 'vendorAccountNumber')).toHaveValue('4500-1234-5678');

  await putAt(page, 'new-application');
  // Changing only the hash moves within the running app and does not reload it.
  await page.evaluate(() => (location.hash = '/app/lending/application'));
  await passLoanStep(page);
  await box(page, 'workPhoneNumber').focus();
  // Eleven digits, where ten are asked for. Cut to ten they would read 1604555019, a wrong number
  // that looks complete, so the message must appear instead.
  await page.keyboard.insertText('16045550199');
  await box(page, 'workPhoneNumber').blur();
  await expect(page.getByText('Please enter your 10-digit work phone number.').first()).toBeVisible();
});
