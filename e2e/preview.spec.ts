/*
 * Follows the account preview on home through swipes, a change of size, a sign-out and a new
 * start. Each test tells the simulated host who is signed in, and opens the app directly or in the
 * simulated shell. Further calls of `tellHost` then change the host's answers while the app runs,
 * which separates what the app has kept from what it has just fetched.
 */
import { expect, test } from '@playwright/test';
import { tellHost } from './host';
import { atRest } from './screens';
import { openInShell } from './shell';

test('home shows one account after the other, and the same one again on the way back without waiting for the host', async ({
  page,
}) => {
  await tellHost(page, { member: 'anna' });
  await page.goto('/');
  const preview = page.locator('zq-m-quickview');
  // The ratio of 1 asks for the whole name in view. `toBeVisible` would also accept a slide that
  // is scrolled out of sight.
  const shown = (name: string) => expect(preview.getByText(name)).toBeInViewport({ ratio: 1 });
  await shown('Everyday Chequing');

  await preview.getByRole('button', { name: 'Next' }).click();
  await shown('High Interest Savings');
  // The wheel turns whatever lies under the mouse, so the pointer has to be on the slides first.
  await preview.getByText('High Interest Savings').hover();
  await page.mouse.wheel(250, 0);
  await shown('US Dollar Savings');
  await page.setViewportSize({ width: 600, height: 700 });
  await shown('US Dollar Savings');
  // WebKit moves the slides by itself when the size changes.
  await preview.locator('.slides').evaluate((box) => {
    // Narrows the box and throws it back to the first slide. The preview has to return to US
    // Dollar Savings by itself, since no member asked for this move.
    box.style.width = '250px';
    box.scrollTo({ left: 0, behavior: 'instant' });
  });
  await atRest(page);
  await shown('US Dollar Savings');

  await page.goto('/#/app/calculators');
  await expect(preview).toHaveCount(0);
  // From here on the host answers with an error, so the account's name can only come from what the
  // app still holds.
  await tellHost(page, { fail: { memberAccounts: 500 } });
  await page.goto('/#/app/home');
  await shown('US Dollar Savings');
});

test('a tablet adds the last days of the account, until the member signs out', async ({ page }) => {
  await page.setViewportSize({ width: 1024, height: 768 });
  await tellHost(page, { member: 'anna', preview: 'balances' });
  await page.goto('/');
  const preview = page.locator('zq-m-quickview');
  await expect(preview.getByRole('img')).toBeVisible();
  await expect(preview.getByText('Recent Transactions')).toBeVisible();
  await expect(preview.getByText('Top Spending Categories')).toBeVisible();

  // The sign-out has to take away the transactions, but not the preview: the account's name stays
  // on view.
  await page.getByRole('button', { name: 'Log Out' }).click();
  await expect(preview.getByText('Recent Transactions')).toHaveCount(0);
  await expect(preview.getByText('Everyday Chequing')).toBeVisible();
});

test('the way home shows the balance that it has, and then the newest', async ({ page }) => {
  await tellHost(page, { member: 'anna' });
  const shell = await openInShell(page);
  await expect(page.getByText('$4,218.07')).toBeVisible();
  await page.getByRole('button', { name: 'Help' }).click();
  await expect(page.getByRole('heading', { name: 'Help', level: 1 })).toBeVisible();

  // `fail` can also give a whole answer with status 200. The balance goes from 4,218.07 to
  // 4,000.00, so the amount on screen tells which answer it came from.
  const accounts = [{ accountId: 'a', name: 'Everyday Chequing', balance: 4000 }];
  await tellHost(page, { fail: { memberAccounts: { status: 200, body: { memberships: [{ accounts }] } } } });
  await page.evaluate(() => window.shell?.callApp('NUV.fireViewLoadedEvent', 'Home'));
  await shell.pressBack();
  await expect(page.getByText('$4,000.00')).toBeVisible();
});

test('a start asks for the device’s balances without waiting for the texts', async ({ page }) => {
  await tellHost(page, { member: 'anna', preview: 'balances' });
  const shell = await openInShell(page, { plugins: 'early' });
  // The token has to reach the device before the session ends, as the next start is to ask without
  // a signed-in member.
  await expect.poll(async () => (await shell.log('quickview.persistTokenInfo')).length).toBeGreaterThan(0);
  await tellHost(page, { member: null });

  await page.clock.install();
  // Time now stands still until `runFor`, so no waiting time can run out unnoticed during the
  // reload.
  await page.clock.pauseAt(Date.now() + 60_000);
  // A handler that neither answers nor continues leaves the request open: the texts never arrive.
  await page.route('**/appProperties?*', () => undefined);
  // The wait begins before the reload, or an early request could slip by unseen.
  const asked = page.waitForRequest('**/quickviewBalance');
  await page.reload();
  // Less than the time for which texts are waited for.
  await page.clock.runFor(1000);
  await asked;
});
