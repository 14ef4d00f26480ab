/*
 * Drives the alerts screens in a browser against the simulated host, from a newcomer's first alert
 * to the settings, the contacts and a change of member. Each test tells the host who is signed in
 * and, where needed, which requests fail, then opens the app in the shell and walks on by the
 * names that a member sees. What was saved is mostly proved by leaving a screen and opening it
 * again. The shell handed back by openInShell serves for steps back and for its log.
 */
import { Page, expect, test } from '@playwright/test';
import { checkScreen } from './checkScreen';
import { button, hostPage, tap, tapThrough } from './controls';
import { logOut } from './handover';
import { sentByHost, tellHost } from './host';
import { openInShell, reportAnotherSignIn } from './shell';

// Each test walks through many screens.
test.slow();

const follow = (page: Page, name: string) => page.getByRole('link', { name }).click();
/**
 * Searches the dialog alone, because the screen beneath may have a button of the same name:
 * 'Delete Alert' is tapped once on the screen and once more in the dialog.
 */
const answer = (page: Page, name: string) => page.getByRole('dialog').getByRole('button', { name }).click();
const box = (page: Page, name: string) => page.getByRole('checkbox', { name });

test('a newcomer accepts the agreement, adds an address and a phone, and sets up a first alert', async ({ page }) => {
  await tellHost(page, { member: 'olivia' });
  const shell = await openInShell(page);
  await tap(page, 'Alerts');
  await follow(page, 'Manage Alerts');
  await tap(page, /^Withdrawal Inactive/);
  // Declining must leave the alert as it was, so the same tile still reads Inactive and brings the
  // agreement up a second time.
  await tap(page, 'I do not accept');
  await tap(page, /^Withdrawal Inactive/);
  await expect(page.getByText('Brindle Credit Union tells you')).toBeVisible();
  await tap(page, 'I accept');

  await page.getByRole('textbox', { name: 'Email' }).fill('olivia@example.com');
  await tap(page, 'Save');
  await expect(box(page, 'olivia@example.com')).toBeChecked();
  // Typed before the detour through the contact screens. The reopened alert at the end of this
  // test must still hold it.
  await page.getByLabel('Greater than:').fill('250.50');

  await follow(page, 'Add a new contact');
  await page.getByRole('radio', { name: 'Phone' }).click();
  await page.getByRole('textbox', { name: 'Phone' }).fill('(604) 555-0199');
  await page.getByLabel('Carrier').selectOption('Fido');
  await tap(page, 'Save');
  // A wrong passcode comes first, to show that the refusal leaves the screen ready for another
  // try.
  await page.getByLabel('Passcode').fill('00000');
  await tap(page, 'Confirm');
  await expect(page.getByRole('alert')).toContainText('Incorrect passcode.');
  // The host's record of what it sent stands in for the phone on which a member would read the
  // passcode.
  const [{ code = '' }] = await sentByHost(page);
  await page.getByLabel('Passcode').fill(code);
  await tap(page, 'Confirm');
  // The number typed as (604) 555-0199 is listed by its digits alone.
  await expect(box(page, '6045550199')).toBeChecked();
  await checkScreen(page, 'app.alerts_add_alert.form');

  // Saved too early on purpose. The contacts are chosen but the account and the transaction type
  // are not, and the list must hold just these two complaints, in this order.
  await tap(page, 'Save');
  await expect(page.getByRole('alert').getByRole('listitem')).toHaveText([/one account/, /one transaction type/]);
  await tap(page, 'Accounts: Select Account');
  await box(page, 'Select all accounts').check();
  await checkScreen(page, 'app.alerts_add_alert.account');
  // Stepping back is how the picker is left here, and the choice made in it has to survive that.
  await shell.pressBack();
  await tap(page, 'Transaction Types: Select');
  await box(page, 'ATM withdrawals').check();
  await box(page, 'Fees').check();
  await checkScreen(page, 'app.alerts_add_alert.transactionType');
  await shell.pressBack();
  await tap(page, 'Save');
  await expect(page.getByText('Alert has been saved')).toBeVisible();

  // The tile has turned from Inactive to Active. Reopened, the alert must show the amount, all
  // accounts and the two types, ATM withdrawals and fees. The two checked boxes match the two
  // contacts added above, the email and the phone.
  await tap(page, /^Withdrawal Active/);
  await expect(page.getByLabel('Greater than:')).toHaveValue('250.50');
  await expect(page.locator('.pick')).toHaveText(['All Accounts', '2 Types']);
  await expect(page.getByRole('checkbox', { checked: true })).toHaveCount(2);
});

test('back from adding a contact leads to the form, unless that would only ask for one again', async ({ page }) => {
  await tellHost(page, { member: 'olivia' });
  const shell = await openInShell(page, {}, 'alerts/alerts_tab_alert');
  await tap(page, /^Online Login Inactive/);
  await tap(page, 'I accept');
  await expect(page.getByRole('textbox', { name: 'Email' })).toBeVisible();
  // With no address on record the form would ask for a contact at once, so back must pass it by
  // and reach the list, where the tile can be tapped again.
  await shell.pressBack();

  await tap(page, /^Online Login Inactive/);
  await page.getByRole('textbox', { name: 'Email' }).fill('olivia@example.com');
  await tap(page, 'Save');
  await follow(page, 'Add a new contact');
  await expect(page.getByRole('textbox', { name: 'Email' })).toBeVisible();
  // This time an address is on record, so the same step back ends on the form, with that address
  // checked.
  await shell.pressBack();
  await expect(box(page, 'olivia@example.com')).toBeChecked();
});

test("the messages' warning leads to the reminders, and a reload on one leads back to them", async ({ page }) => {
  await tellHost(page, { member: 'olivia' });
  await openInShell(page, {}, 'messages');
  await follow(page, 'Alerts');
  await tap(page, /^Urgent Reminder/);
  await expect(page.getByRole('heading', { name: 'Urgent Reminder', exact: true })).toBeVisible();
  // The detail was recognised by its heading; after the reload the list is expected, recognised by
  // the reminder's button.
  await page.reload();
  await expect(button(page, /^Urgent Reminder/)).toBeVisible();
});

test('a double tap on "Add Contact" does not accept the agreement unseen', async ({ page }) => {
  await tellHost(page, { member: 'olivia' });
  await openInShell(page, {}, 'alerts_manage_contacts');
  // If the second tap counted as consent, the agreement would be gone: 'I do not accept' could not
  // be tapped, and the next 'Add Contact' would not ask again.
  await tapThrough(page, 'Add Contact', 'I accept');
  await tap(page, 'I do not accept');
  await tap(page, 'Add Contact');
  await expect(page.getByRole('heading', { name: 'Alerts Agreement' })).toBeVisible();
});

test('a balance report keeps its settings through the account picker, and takes no change while it is saved', async ({
  page,
}) => {
  await tellHost(page, { member: 'anna' });
  const shell = await openInShell(page, {}, 'alerts/alerts_tab_alert');
  await tap(page, /^My Balance Inactive/);
  await page.getByLabel('Frequency').selectOption('Monthly');
  await page.getByLabel('Send Me:').selectOption('My available balance');
  // The picker opens after the frequency and the kind of balance are chosen, so a form that is
  // built anew on return would lose them.
  await tap(page, 'Accounts: Select Account');
  await box(page, 'Home Mortgage').check();
  await shell.pressBack();
  await tap(page, 'Save');
  await tap(page, /^My Balance Incomplete/);
  // The texts are matched in page order: the account, then the two selected options.
  await expect(page.locator('.pick, option:checked')).toHaveText([/Home Mortgage/, 'Monthly', 'My available balance']);

  // A save that gets no answer stays under way, which leaves time to count the six controls inside
  // the inert part of the page.
  await tellHost(page, { fail: { alertConfig: 'never' } });
  await tap(page, 'Save');
  await expect(page.locator('[inert]').locator('.pick, select, input')).toHaveCount(6);
});

test('a member reads a reminder', async ({ page }) => {
  await tellHost(page, { member: 'anna' });
  await openInShell(page, {}, 'alerts');
  await tap(page, /^Financial Reminder Your/);
  await checkScreen(page, 'app.alerts_reminders_detail');
  await expect(page.getByRole('main')).toContainText('Your next mortgage payment');
});

test('a member filters the alerts, deletes one, and finds the way back home', async ({ page }) => {
  await tellHost(page, { member: 'bakery' });
  const shell = await openInShell(page, {}, 'alerts');
  await expect(page.getByText('Sent To: bakery@example.com')).toBeVisible();
  await tap(page, 'Manage');
  await tap(page, 'Filter');
  await page.getByRole('radio', { name: 'Small Business Alerts' }).check();
  await tap(page, 'Filter');
  await expect(page.getByText('Showing all Small Business Alerts')).toBeVisible();
  // The filter leaves two alerts, and the active one is deleted next.
  await expect(page.locator('.status')).toHaveText(['Active', 'Inactive']);

  await tap(page, /^Transaction Pending Approval/);
  await tap(page, 'Delete Alert');
  await answer(page, 'Delete Alert');
  await expect(page.getByText('Alert has been deleted')).toBeVisible();
  // Deleting takes away what was set and not the tile, which stays in the list as Inactive.
  await expect(page.getByRole('button', { name: 'Transaction Pending Approval Inactive' })).toBeVisible();
  await shell.pressBack();
  await expect(page.getByRole('heading', { name: 'Alerts History' })).toBeVisible();
  // One step led from the managed alerts to the history and this one leads home, so neither the
  // filter nor the deletion may leave a stop of its own.
  await shell.pressBack();
  await expect(page).toHaveURL(/#\/app\/home/);
});

test('the host keeps what a member changes in the settings', async ({ page }) => {
  await tellHost(page, { member: 'anna' });
  const shell = await openInShell(page, { platform: 'iOS' }, 'alerts/alerts_tab_settings');
  await follow(page, 'push notifications');
  await answer(page, 'Accept');
  await tap(page, 'Save');
  // Opening the screen again shows whether the switch was stored or merely drawn.
  await follow(page, 'push notifications');
  await expect(page.getByRole('switch')).toBeChecked();
  await checkScreen(page, 'app.alerts_notification');
  await tap(page, 'Save');

  await follow(page, 'Change language');
  await page.getByRole('radio', { name: 'Français' }).check();
  await tap(page, 'Save');
  await follow(page, 'Change language');
  await expect(page.getByRole('radio', { name: 'Français' })).toBeChecked();
  await tap(page, 'Back');

  await follow(page, 'Manage Account Nicknames');
  await tap(page, /^CH1/);
  await checkScreen(page, 'app.alerts_edit_nickname');
  // Lower case and outer spaces are typed on purpose: ' day1 ' must come back as DAY1.
  await page.getByLabel('Nickname:').fill(' day1 ');
  await tap(page, 'Save');
  await expect(page.getByRole('button', { name: 'DAY1 Everyday Chequing' })).toBeVisible();
  await tap(page, 'Back');

  await follow(page, 'Manage Alert Contacts');
  await tap(page, 'anna@example.com');
  await checkScreen(page, 'app.alerts_contact_info/:id/:type/:title/:enabled');
  await page.getByRole('switch').click();
  await tap(page, 'Save');
  await expect(page.getByText("You've successfully updated a contact")).toBeVisible();
  // Going back in the browser reopens the contact's form from its address, which must show the
  // switch as saved and not as it was when first opened. The way through the list is tried after
  // that.
  await page.goBack();
  await expect(page.getByRole('switch')).not.toBeChecked();
  await tap(page, 'Back');
  await tap(page, 'anna@example.com');
  await expect(page.getByRole('switch')).not.toBeChecked();
  // The notifications screen was opened twice, yet the shell was asked to confirm a single time.
  expect(await shell.log('notification.confirm')).toHaveLength(1);
});

test("the next member finds neither the former one's contact nor their alerts", async ({ page }) => {
  await tellHost(page, { member: 'anna' });
  await openInShell(page, {}, 'alerts');
  await expect(page.getByText('Sent To: anna@example.com').first()).toBeVisible();
  await tap(page, 'Settings');
  await follow(page, 'Manage Alert Contacts');
  await tap(page, 'anna@example.com');
  await expect(page.getByText('Email: anna@example.com')).toBeVisible();

  // The history fails for the new member, so no fresh alerts can cover up old ones: anything of
  // the former member that the app still holds would show.
  await tellHost(page, { member: 'olivia', fail: { history: 500 } });
  await reportAnotherSignIn(page);
  await expect(page.getByText('Your Alerts could not be loaded')).toBeVisible();
  // The former member's contact was on the screen, and the app must have left it for the history.
  await expect(page).toHaveURL(/alerts_tab_history$/);
  await expect(page.getByText('anna')).toHaveCount(0);
});

test('one step back after a sign-out shows nothing of the former member’s contact, and deletes none', async ({
  page,
}) => {
  await tellHost(page, { member: 'anna' });
  await openInShell(page, {}, 'alerts_manage_contacts');
  await tap(page, 'anna@example.com');
  await expect(page.getByText('Email: anna@example.com')).toBeVisible();
  // The page's address stays in the browser's history after the sign-out, so it must not carry the
  // email. It is decoded first because an @ may be written there as %40.
  expect(decodeURIComponent(page.url())).not.toContain('@');
  await logOut(page);
  await tap(page, 'Log In');
  await hostPage(page)
    .getByRole('button', { name: /^Olivia/ })
    .click();
  await expect(page.getByRole('heading', { name: 'Olivia' })).toBeVisible();
  // The pages of the host have left steps of their own.
  while (page.url().endsWith('home')) await page.goBack();
  // The step back would lead to the former member's contact. It must end on the list instead, open
  // for the new member and without the old name.
  await expect(page).toHaveURL(/alerts_manage_contacts$/);
  await expect(button(page, 'Add Contact')).toBeVisible();
  await expect(page.getByText('anna')).toHaveCount(0);
});
