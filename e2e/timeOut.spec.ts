import { Page, expect, test } from '@playwright/test';
import { button, hostPage, tap } from './controls';
import { tellHost } from './host';
import { atRest } from './screens';
import { openInShell } from './shell';

/** The app comes back to the front. */
async function resume(page: Page): Promise<void> {
  await page.evaluate(() => document.dispatchEvent(new Event('resume')));
}

test('a return without a connection is asked about again until somebody has answered', async ({ page }) => {
  await tellHost(page, { member: 'anna' });
  await page.clock.install();
  const shell = await openInShell(page, {}, 'messages');
  await shell.isReady();
  await expect(page.getByText('Your question')).toBeVisible();
  await tellHost(page, { member: null, fail: { '*': 'never' } });
  await page.context().setOffline(true);
  await resume(page);
  await page.clock.runFor(120_000);
  await expect(page.getByText('Your question')).toBeVisible();
  await page.context().setOffline(false);
  await tellHost(page, { fail: {} });
  await page.clock.runFor(60_000);
  await expect(page.getByText('Your question')).toHaveCount(0);
});

test('home shows a member’s balances although the bridge learns of the sign-in later than the SDK', async ({
  page,
}) => {
  const shell = await openInShell(page, { tellsSession: true });
  await shell.isReady();
  await expect(button(page, 'Log In')).toBeVisible();
  await page.evaluate(() => (window.AppConfig!.getIsAuthenticated = () => 'false'));
  await tap(page, 'Log In');
  await hostPage(page).getByRole('button', { name: /^Anna/ }).click();
  await expect(page.getByRole('heading', { name: 'Anna' })).toBeVisible();
  await atRest(page);
  await page.evaluate(() => (window.AppConfig!.getIsAuthenticated = () => 'true'));
  await expect(button(page, 'Log Out')).toBeVisible();
  await expect(page.getByText('4,218.07')).toBeVisible();
});

test('a sign-out that the host has not confirmed is not sent after the next sign-in, though the shell reloads the page first', async ({
  page,
}) => {
  await tellHost(page, { member: 'anna', fail: { logout: 503 } });
  const shell = await openInShell(page);
  await shell.isReady();
  await tap(page, 'Log Out');
  await tap(page, 'Yes');
  await tap(page, 'Log In');
  await expect(hostPage(page).getByRole('button', { name: /^Olivia/ })).toBeVisible();
  await tellHost(page, { member: 'olivia', fail: {} });
  await page.reload();
  await atRest(page);
  await page.evaluate(() => window.shell?.sessionChanged());
  await expect(page.getByRole('heading', { name: 'Olivia' })).toBeVisible();
  await expect(button(page, 'Log Out')).toBeVisible();
});
