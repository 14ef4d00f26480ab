/*
 * Goes through the inbox of a member, the approvals of a business, the help pages and the
 * e-statement notices. The tests tap what is on view, return with the shell's back button, and
 * then read the list, the tab or the badge again to see whether a change has reached it. What was
 * sent is also checked in the host's own record. The help test sets no member, since help is open
 * to anybody.
 */
import { Page, expect, test } from '@playwright/test';
import { checkScreen } from './checkScreen';
import { button, hostPage, tap, tapThrough } from './controls';
import { tapHomeIcon } from './homeIcon';
import { sentByHost, tellHost } from './host';
import { openInShell } from './shell';

// The business inbox waits a second before each load.
test.slow();

/**
 * The heading tells a screen from the button that led to it, as Reply and Reject are the names of
 * both.
 */
const title = (page: Page) => page.getByRole('heading', { level: 1 });

test('a member reads, answers and deletes messages, and the badge on home follows', async ({ page }) => {
  await tellHost(page, { member: 'anna' });
  const shell = await openInShell(page);
  await tapHomeIcon(page, 'Messages');
  await tap(page, /^Your question/);
  await expect(page.getByRole('link', { name: 'Call us' })).toHaveAttribute('href', 'ContactUs');
  await checkScreen(page, 'app.messages.detail');
  await tap(page, 'Reply');
  await expect(title(page)).toHaveText('Reply');
  await checkScreen(page, 'app.messages.detail.reply');
  // Leaving a reply unsent must lead back to the message, where Reply can be tapped again.
  await shell.pressBack();
  await tap(page, 'Reply');
  // The less-than sign has a meaning in markup. The host must receive it just as it was typed,
  // which the last check of this part shows.
  await page.getByPlaceholder('Message:').fill('Thanks <3');
  await tap(page, 'Send Message');
  await expect(page.getByText('please call 1-800-555-0142.')).toBeVisible();
  // The list must hold exactly one message, though its other fields are ignored. The text begins
  // with the title of the message that was answered.
  expect(await sentByHost(page)).toMatchObject([{ text: 'Your question: Thanks <3' }]);

  await shell.pressBack();
  await expect(button(page, 'Personal 1')).toBeVisible();
  await tap(page, /^Your new card/);
  await page.getByRole('link', { name: 'accounts' }).click();
  await expect(hostPage(page).getByText('Everyday Chequing')).toBeVisible();
  // Back closes only the page that the link opened. The message beneath is still there to be
  // deleted.
  await shell.pressBack();
  await tap(page, 'Delete');
  // The message and the question on top both have a Delete button, so this one is looked up inside
  // the dialog.
  await page.getByRole('dialog').getByRole('button', { name: 'Delete' }).click();
  await expect(page.locator('.content .row b')).toHaveText(['Welcome to your new branch', 'Your question']);

  await shell.pressBack();
  // The badge agrees with the 1 that the Personal tab showed.
  await expect(button(page, '1 Messages')).toBeVisible();
});

test('a signer approves one transaction and rejects another, and the host keeps both outcomes', async ({ page }) => {
  await tellHost(page, { member: 'bakery' });
  const shell = await openInShell(page, {}, 'messages');
  await tap(page, 'Business 8');
  await expect(page.locator('section').first().getByRole('button')).toHaveCount(7);
  await tap(page, /To: City Hydro/);
  await checkScreen(page, 'app.messages.transactionDetails');
  await tap(page, 'Approve');
  await expect(page.getByText('Transaction Status: Approved')).toBeVisible();
  await expect(page.getByText('C70101')).toBeVisible();
  // innerText is read once and not tried again, so the outcome has to be on view before. The
  // pattern allows for a line break between label and value.
  expect(await page.locator('nuv-row').first().innerText()).toMatch(/^STATUS:\s+Approved$/);

  await shell.pressBack();
  await tap(page, /To: Valley Dairy/);
  await tap(page, 'Reject');
  await expect(title(page)).toHaveText('Reject');
  await checkScreen(page, 'app.messages.transactionConfirmReject');
  await shell.pressBack();
  // Backing out of the reason must leave the transaction undecided, so Approve is still on offer.
  await expect(button(page, 'Approve')).toBeVisible();
  await tap(page, 'Reject');
  await page.getByLabel('Reason:').fill('Paid twice');
  await tap(page, 'Reject');
  await expect(page.getByText('Transaction Status: Rejected')).toBeVisible();
  await expect(page.getByText('(Paid twice)')).toBeVisible();

  await tap(page, 'Transaction Manager');
  // Three headings are demanded in this order. The escaped brackets belong to the text, so that (1
  // new) is not met by (11 new).
  await expect(page.locator('section h2')).toHaveText([/\(6 new\)/, /\(1 new\)/, /\(3 new\)/]);
  await shell.pressBack();
  await expect(button(page, '8 Messages')).toBeVisible();
});

test('a double tap on Reject does not reject the transaction unseen', async ({ page }) => {
  await tellHost(page, { member: 'bakery' });
  await openInShell(page, {}, 'messages');
  await tap(page, 'Business 8');
  await tap(page, /To: City Hydro/);
  // The double tap has to fall on a screen that stands, so the transaction's buttons are awaited
  // first.
  await expect(button(page, 'Approve')).toBeVisible();
  await tapThrough(page, 'Reject', 'Back');
  // The screen for the reason has a Reject button of its own, which a second tap could have hit.
  // That the reason can still be entered shows that nothing was rejected yet.
  await page.getByLabel('Reason:').fill('Paid twice');
  await tap(page, 'Reject');
  await expect(page.getByText('(Paid twice)')).toBeVisible();
});

test('anybody reads the help of the page they came from, and searches all help', async ({ page }) => {
  // Starting from the calculators matters: the help opened from there must offer a question about
  // them.
  const shell = await openInShell(page, {}, 'calculators');
  await tap(page, 'Menu');
  await tap(page, 'Help');
  await tap(page, 'Is a calculator’s result an offer?');
  await expect(page.getByText('It is an estimate')).toBeVisible();
  await checkScreen(page, 'app.help_detail');

  await shell.pressBack();
  // The title that is found does not contain the word, so the search has to look beyond titles. It
  // also leaves the calculators, where the help was opened.
  await page.getByRole('searchbox').fill('TRASH');
  await expect(page.locator('.content .row')).toHaveText(['How do I delete a message?']);
  await tap(page, 'How do I delete a message?');
  await expect(page.getByText('It cannot be brought back.')).toBeVisible();

  await shell.pressBack();
  await tap(page, 'Contact Us');
  await expect.poll(async () => JSON.stringify(await shell.log('webvjump'))).toContain('/ContactUs');
});

test('a member sees the e-statement notices', async ({ page }) => {
  await tellHost(page, { member: 'bakery' });
  await openInShell(page);
  await tapHomeIcon(page, 'Epost');
  await expect(title(page)).toHaveText('Epost');
  // Exactly these three senders in this order; one more notice would fail the check.
  await expect(page.locator('.content li h2')).toHaveText(['City Hydro', 'Lakeside Telecom', 'Harbour Works Ltd.']);
});
