/*
 * Checks what a member sees when the host is silent, answers with nonsense or fails. Each test
 * sets the failure before the app opens, then looks for the text that the member gets. The last
 * group also lets the network return and compares the whole page before and after.
 */
import { expect, test } from '@playwright/test';
import { tap } from './controls';
import { outwait, tellHost } from './host';
import { atRest, countRequests } from './screens';
import { openInShell } from './shell';

test('the app starts with the texts that it ships when the host keeps its own back', async ({ page }) => {
  await tellHost(page, { fail: { appProperties: 'never' } });
  // Installed before the page loads, so that the app's wait for its texts runs on the test's
  // clock.
  await page.clock.install();
  await outwait(page, 'appProperties', 4000, () => page.goto('/'));
  await expect(page.getByRole('button', { name: 'Log In', exact: true })).toBeVisible();
});

test('a hotel’s sign-in page in place of the host’s answer is a failure to the member', async ({ page }) => {
  await tellHost(page, { member: 'anna', fail: { 'touchID.add': 'nonsense' } });
  await openInShell(page, { platform: 'iOS' }, 'biometric');
  await page.getByRole('button', { name: 'Accept' }).click();
  await page.getByRole('switch').click();
  await page.getByRole('button', { name: 'Enable Face/Touch Login' }).click();
  await page.getByLabel('Enter PAC').fill('1234');
  await page.getByRole('button', { name: 'SAVE' }).click();
  await expect(page.getByText('Something is wrong, please try again later.')).toBeVisible();
});

for (const { route, failing, shows } of [
  { route: 'calculators/foreign-exchange', failing: 'getRatesData', shows: 'This could not be loaded' },
  { route: 'tamsel', failing: 'cardsList', shows: 'temporarily unavailable' },
  { route: 'messages', failing: 'mobileMessages', shows: 'To: City Hydro' },
])
  test(`${route} stays as it is under a busy member when the network returns`, async ({ page }) => {
    await countRequests(page);
    await tellHost(page, { member: 'bakery', fail: { [failing]: 500 } });
    await openInShell(page, {}, route);
    if (route === 'messages') await tap(page, /^Business/);
    await expect(page.getByText(shows)).toBeVisible();
    await atRest(page);
    // The accessibility snapshot covers the whole page as text, so a spinner, a lost message or a
    // changed label would all show up as a difference.
    const onView = () => page.locator('body').ariaSnapshot();
    const before = await onView();
    await tellHost(page, { fail: { '*': 500 }, late: { [failing]: 1000 } });
    await page.evaluate(() => document.dispatchEvent(new Event('online')));
    // Compared twice: right after the event, while the delayed answer is still out, and again when
    // the app is at rest and the new failures have arrived.
    expect(await onView()).toBe(before);
    await atRest(page);
    expect(await onView()).toBe(before);
  });
