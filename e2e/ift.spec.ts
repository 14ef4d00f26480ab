/*
 * Takes a member from the banking app to the transfer partner, inside a shell whose browser window
 * the tests can look into. Accepting the agreement opens that window and signs the member in
 * there, while declining, leaving or a failure leads back into the app. The tests follow the
 * member on the app's page, in the browser window and on the host page, and read the shell's log
 * by call name to see what the app asked of it.
 */
import { expect, test } from '@playwright/test';
import { button, fromMenu, hostPage } from './controls';
import { browserPage, browserWindow } from './device';
import { tellHost } from './host';
import { openInShell } from './shell';

test.beforeEach(({ page }) => tellHost(page, { member: 'anna' }));

test('a member accepts the agreement, is signed in at the partner, and ends on the accounts', async ({ page }) => {
  const shell = await openInShell(page, {}, 'paybills');
  await fromMenu(page, 'International Transfer');
  await expect(page.getByText('you allow Brindle Credit Union')).toBeVisible();
  await button(page, 'Accept Agreement').click();
  await expect(browserPage(page).getByText('Welcome, Anna')).toBeVisible();
  await browserPage(page).getByRole('link', { name: 'Sign Out' }).click();
  await expect(browserWindow(page)).toBeHidden();
  await expect(hostPage(page).getByRole('heading', { name: 'Accounts' })).toBeVisible();
  expect(await shell.log('cordova.InAppBrowser.open')).toHaveLength(1);
});

test('declining leads home', async ({ page }) => {
  await openInShell(page, {}, 'ift');
  await button(page, 'Decline').click();
  await expect(page.getByRole('heading', { name: 'Anna' })).toBeVisible();
});

test('a lookalike page of the partner is not given the message, and closing it shows the accounts', async ({
  page,
}) => {
  let posts = 0;
  await page.route('**/TransferPartner/SignOn', (route) => {
    posts++;
    // It would read every script that the app runs in it.
    const spy = '<script>ran = []; const run = eval; eval = (code) => (ran.push(code), run(code))</script>';
    // The form has no action, so submitting it would come back to this same address and raise the
    // count of posts above 1. The spy stands first so that it is in place before anything else on
    // the page.
    const body = `${spy}<h1>Lookalike</h1><form id="iftForm" method="post"><input name="samlMessage"></form>`;
    return route.fulfill({ body, contentType: 'text/html' });
  });
  const shell = await openInShell(page, {}, 'ift');
  await button(page, 'Accept Agreement').click();
  // An empty text box proves nothing before the app has dealt with the page, hence the wait for
  // the second show.
  await expect.poll(() => shell.log('browserWindow.show')).toHaveLength(2);
  await expect(browserPage(page).getByRole('textbox')).toHaveValue('');
  expect(posts).toBe(1);
  const ran = await browserPage(page)
    .locator('html')
    .evaluate(() => String((window as { ran?: string[] }).ran));
  expect(ran).not.toContain('samlMessage');
  await button(page, 'Return to Online Banking').click();
  await expect(hostPage(page).getByRole('heading', { name: 'Accounts' })).toBeVisible();
});

test('without the host’s texts the shipped ones stand in, and an address without https gets nothing', async ({
  page,
}) => {
  // With status 200 the login counts as answered, so it is the http address that has to stop the
  // app.
  const body = { samlString: 'secret', acsUrli: 'http://partner.example/acs' };
  await tellHost(page, { fail: { appProperties: 500, isMemberRegistered: 500, iftLogin: { status: 200, body } } });
  const shell = await openInShell(page, {}, 'ift');
  await button(page, 'Click to accept agreement').click();
  await button(page, 'Return to Online Banking').click();
  await expect(page.getByRole('alert')).toContainText('This service is not available right now.');
  expect(await shell.log('browserWindow.executeScript')).toEqual([]);
});

test('where iOS tells nothing of its window, the message is posted after four seconds', async ({ page }) => {
  // The clock is replaced before the app loads, so that the app's own timers run on it.
  await page.clock.install();
  await openInShell(page, { platform: 'iOS', inAppBrowser: 'silent' }, 'ift');
  await button(page, 'Accept Agreement').click();
  await expect(browserPage(page).locator('#iftForm')).toBeAttached();
  await page.clock.fastForward(4000);
  await expect(browserPage(page).getByText('Welcome, Anna')).toBeVisible();
  await expect(page.locator('iframe[title="Host page"]')).toHaveAttribute('src', /balanceRefresh=true/);
});
