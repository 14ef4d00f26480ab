/*
 * Walks through the addresses for which incoming e-Transfers are deposited without a question:
 * adding, moving and deleting one, an address whose account is gone, and the way back to the
 * host's pages. The screens are checked by their text, and the first test also compares the
 * requests that reached the host.
 */
import { expect, test } from '@playwright/test';
import { checkScreen } from './checkScreen';
import { button, fromMenu, hostPage } from './controls';
import { sentToHost, tellHost } from './host';
import { openInShell } from './shell';

test('a member registers an address, moves it to another account and deletes it', async ({ page }) => {
  await tellHost(page, { member: 'anna' });
  const shell = await openInShell(page, {}, 'paybills');
  // Both records are begun before the first tap and fill up as requests go out, so they are read
  // at the end.
  const added = sentToHost(page, 'interacCustomerDirectDepositRegistrationAdd');
  const moved = sentToHost(page, 'interacCustomerDirectDepositRegistrationUpdate');
  await fromMenu(page, 'Autodeposit');
  await button(page, 'Add Email').click();
  await expect(page.getByLabel('Your Email')).toHaveValue('anna@example.com');
  await button(page, /Select account$/).click();
  await button(page, /^High Interest/).click();
  for (const box of await page.getByRole('checkbox').all()) await box.check();

  // The host refuses this address, and the form must remain usable for a second try.
  await page.getByLabel('Your Email').fill('bakery@example.com');
  await button(page, 'Update').click();
  await expect(page.getByRole('alert')).toContainText('There was an error with your request.');
  // The outer spaces must be gone from the receipt and from the request checked below.
  await page.getByLabel('Your Email').fill(' anna@example.com ');
  await button(page, 'Update').click();
  await expect(page.getByText('An email will be sent to anna@example.com to')).toBeVisible();
  await checkScreen(page, 'app.autoAddEmail.receipt');
  await button(page, 'Done').click();

  await button(page, /^anna@example.com High Interest/).click();
  await button(page, /^Everyday Chequing/).click();
  // Declining must send nothing: the record of moves at the end holds one entry, for the Household
  // account.
  await button(page, 'No').click();
  await button(page, /^Household/).click();
  await button(page, 'Yes').click();
  await expect(button(page, /^anna@example.com Household/)).toBeVisible();

  await button(page, 'Delete Email').click();
  await button(page, 'Delete Email anna@example.com').click();
  await button(page, 'Yes').click();
  await expect(page.getByText('There is nothing to show.')).toBeVisible();
  const registration = { interacId: expect.any(String), zqId: expect.any(String) };
  // The refused try is on record too, so only the last request is compared.
  expect(added.at(-1)).toEqual({ emailAddress: 'anna@example.com', accountId: 'account-1001102' });
  expect(moved).toEqual([{ ...registration, accountId: 'account-1001201' }]);
  // The receipt and the finished dialogs must not be stops on the way back.
  await shell.pressBack();
  await expect(hostPage(page).getByRole('heading', { name: 'Interac e-Transfer' })).toBeVisible();
});

test('an address whose account is gone is marked, and a refused delete says why', async ({ page }) => {
  const refused = { status: 409, body: { interacResponseMessage: 'Interac says no.', errorMessage: 'No.' } };
  await tellHost(page, { member: 'olivia', fail: { interacCustomerDirectDepositRegistrationDelete: refused } });
  await openInShell(page, {}, 'autodeposit');
  await expect(button(page, 'olivia.old@example.com no account not active')).toBeVisible();
  await button(page, 'Delete Email').click();
  await button(page, 'Delete Email olivia.old@example.com').click();
  await button(page, 'Yes').click();
  // The host's own words come first, then the reason that concerns the account. The error 'No.'
  // from the answer must not appear.
  await expect(page.getByRole('alert').getByRole('listitem')).toHaveText([
    'Interac says no.',
    'The account used by olivia.old@example.com is not available.',
  ]);
});

test('back on help, opened from the settings on a tablet, leads to the host’s page', async ({ page }) => {
  await tellHost(page, { member: 'anna' });
  const shell = await openInShell(page, { device: 'tablet' }, 'autodeposit');
  await button(page, 'Help').click();
  await expect(page).toHaveURL(/#\/app\/help/);
  // A single step back must leave help and the settings behind together.
  await shell.pressBack();
  await expect(hostPage(page).getByRole('heading', { name: 'Interac e-Transfer' })).toBeVisible();
});
