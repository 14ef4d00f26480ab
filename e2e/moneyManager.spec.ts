/*
 * Checks the list of money management tools: the consent that some widgets need, an address
 * without a widget, and a list that the host at first refuses. The links to documents are fetched
 * with the page's own session and judged by the answer, not opened on the screen.
 */
import { expect, test } from '@playwright/test';
import { checkScreen } from './checkScreen';
import { tellHost } from './host';

test('a member consents once, and then sees the widgets that needed it', async ({ page }) => {
  // A string has to be the whole name of the button. Exact does not apply to a pattern, so
  // /^Goals/ finds a row whose name goes on after the title.
  const tap = (name: string | RegExp) => page.getByRole('button', { name, exact: true }).click();
  await tellHost(page, { member: 'anna' });
  await page.goto('/#/app/spending');
  await tap('Menu');
  await tap('Money Manager');

  const help = await page.getByRole('link', { name: /^Help/ }).getAttribute('href');
  expect((await page.request.get(help ?? '')).headers()['content-type']).toBe('application/pdf');

  await tap(/^Goals/);
  await tap('Goals');
  const terms = await page.getByRole('link', { name: 'Terms of Use' }).getAttribute('href');
  expect(await (await page.request.get(terms ?? '')).text()).toContain('withdraw your consent');
  await tap('Accept');
  await expect(page.frameLocator('iframe[title="Goals"]').getByText('High Interest Savings')).toBeVisible();
  await checkScreen(page, 'app.moneymanager_detail');

  await tap('Back');
  // No Accept is tapped this time: the consent given for Goals has to hold for this widget too.
  await tap(/^Add External Accounts/);
  await expect(page.frameLocator('iframe').getByText('Border Bank')).toBeVisible();
});

test('an address that names no widget leads to the list', async ({ page }) => {
  await tellHost(page, { member: 'anna' });
  // The address is that of a single widget but names none, so the list has to appear in place of
  // an empty frame.
  await page.goto('/#/app/moneymanager_detail');
  await expect(page.getByRole('heading', { name: 'Money Management Tools' })).toBeVisible();
});

test('a list that the host refuses can be asked for again', async ({ page }) => {
  await tellHost(page, { member: 'anna', fail: { appProperties: 503 } });
  await page.goto('/#/app/moneymanager');
  const tryAgain = page.getByRole('button', { name: 'Try again' });
  await expect(tryAgain).toBeVisible();
  await tellHost(page, { fail: {} });
  await tryAgain.click();
  await expect(page.getByRole('button', { name: /^Goals/ })).toBeVisible();
  // Once the list is there, the offer to try again must be gone.
  await expect(tryAgain).toHaveCount(0);
});
