/*
 * Drives the app inside a simulated shell and host, and checks where the member lands when a
 * screen is launched, refused, left or reloaded. A test first arranges what the host will answer,
 * then opens the app through the shell, and then moves by the address, by taps or by the shell's
 * back button. The shell's log of calls is a second witness beside the page, and shows whether an
 * overlay was ended.
 */
import { Page, expect, test } from '@playwright/test';
import { outwait, tellHost } from './host';
import { openInShell, reportAnotherSignIn } from './shell';

/**
 * Changes only the hash, so the running app gets a new address without a page load and keeps what
 * it has in memory.
 */
const launch = (page: Page, address: string) => page.evaluate((hash) => (location.hash = hash), address);
const title = (page: Page, name: string) => page.getByRole('banner').getByRole('heading', { name });

/** Neither the host nor the shipped file has the texts of the settings. */
const withoutSettingsTexts = (page: Page) => page.route('**/settings-text*', (route) => route.abort());

test('a place that leads on to another keeps the screen before it, also by a link without the first slash', async ({
  page,
}) => {
  await tellHost(page, { member: 'anna' });
  const shell = await openInShell(page, { platform: 'Android' }, 'settings');
  await expect(title(page, 'Settings')).toBeVisible();
  await launch(page, '#app/biometric');
  await expect(page.getByRole('button', { name: 'Accept' })).toBeVisible();
  await shell.pressBack();
  await expect(title(page, 'Settings')).toBeVisible();
});

test('a screen that cannot open ends the overlay, and opens at the next launch', async ({ page }) => {
  await withoutSettingsTexts(page);
  const shell = await openInShell(page, {}, 'login');
  const ends = async (): Promise<number> => (await shell.log('webvjump.transitionEnd')).length;
  await expect.poll(ends).toBeGreaterThan(0);
  // The start has ended an overlay already, so the count is taken now and has to grow; asking for
  // more than zero again would pass without the refused launch.
  const before = await ends();
  await launch(page, '#/app/settings');
  await expect.poll(ends).toBeGreaterThan(before);
  await expect(page).toHaveURL(/#\/app\/login$/);

  await page.unrouteAll();
  // No page load lies between the refusal and this launch, so it also shows that the failed load
  // is not remembered.
  await launch(page, '#/app/settings');
  await expect(title(page, 'Settings')).toBeVisible();
});

test('a start on a screen that cannot open shows home', async ({ page }) => {
  await withoutSettingsTexts(page);
  await openInShell(page, {}, 'settings');
  await expect(page.locator('nuv-home')).toBeVisible();
  await expect(page).toHaveURL(/#\/app\/home$/);
});

test('a reload asks the host again, and the next member finds nothing of the flow of the one before', async ({
  page,
}) => {
  await tellHost(page, { member: 'anna' });
  await openInShell(page, { platform: 'iOS' }, 'biometric');
  await page.getByRole('button', { name: 'Accept' }).click();
  await expect(page.getByRole('switch')).toBeVisible();
  // The wait is set up before the reload, because a request that went out earlier than the wait
  // would be missed.
  const askedAgain = page.waitForRequest(/biometricSettings/);
  await page.evaluate(() => window.NUVLaunch?.reloadCurrentState());
  await askedAgain;

  await page.getByRole('switch').click();
  await page.getByRole('button', { name: 'Enable Face/Touch Login' }).click();
  await page.getByLabel('Enter PAC').fill('1234');
  // The host changes members while the PAC field is still open and filled, and before the app
  // hears of the sign-in, so that what the app then asks is answered for the new member.
  await tellHost(page, { member: 'noah' });
  await reportAnotherSignIn(page);
  await expect(page.getByRole('heading', { name: 'Noah' })).toBeVisible();
  await expect(page.getByLabel('Enter PAC')).toHaveCount(0);
});

test('a view-loaded event ends the overlay though its screen has gone', async ({ page }) => {
  await tellHost(page, { member: 'anna' });
  const shell = await openInShell(page, {}, 'biometric');
  await expect(page.getByRole('button', { name: 'Accept' })).toBeVisible();
  await launch(page, '#/app/settings');
  await expect(title(page, 'Settings')).toBeVisible();
  await shell.isReady();
  const before = await shell.log('webvjump.transitionEnd');
  await page.evaluate('NUV.fireViewLoadedEvent("BiometricLoginSettings")');
  // Exactly one more than before: the event of a screen that has gone ends one overlay, not none
  // and not two.
  expect(await shell.log('webvjump.transitionEnd')).toHaveLength(before.length + 1);
});

test('a member who signs out within a feature goes straight home, though the host is silent', async ({ page }) => {
  await tellHost(page, { member: 'anna', fail: { logout: 'never' } });
  // The clock has to be in place before the app loads, so that the app's own timers run on it and
  // can be turned past the silent host.
  await page.clock.install();
  const shell = await openInShell(page, { platform: 'iOS', device: 'tablet' }, 'biometric');
  await expect(page.getByRole('button', { name: 'Accept' })).toBeVisible();
  await page.getByRole('button', { name: 'Log Out' }).first().click();
  await outwait(page, 'logout', 3000, () => page.getByRole('button', { name: 'Yes' }).click());
  await expect.poll(() => shell.log('webvjump.executeLogout'), { timeout: 10_000 }).toHaveLength(1);
  await expect(page).toHaveURL(/#\/app\/home$/);
  // The question whether to sign out, and no complaint of a screen that was refused.
  expect((await shell.log()).filter(({ call }) => call.endsWith('confirm'))).toHaveLength(1);
});
