/*
 * Walks through what surrounds the screens: signing in and out, the back key, the side menu in its
 * narrow and wide forms, the language, and the room left above the keyboard. Tests that need the
 * phone's own keys or settings open the app in the simulated shell and can read its log of calls,
 * while the others load the page directly in the browser. The member is set at the host before the
 * app opens, so that the first screen already has data to show.
 */
import { expect, test } from '@playwright/test';
import { tellHost } from './host';
import { openInShell } from './shell';

test('a member signs in on the host’s page, comes back to home, and signs out', async ({ page }) => {
  // With no listener Playwright dismisses a dialog, which answers a confirmation with no.
  page.on('dialog', (dialog) => void dialog.accept());
  await page.goto('/');
  await page.getByRole('button', { name: 'Log In', exact: true }).click();
  await page.getByRole('button', { name: 'Anna' }).click();
  await expect(page.getByRole('heading', { name: 'Anna' })).toBeVisible();
  await page.getByRole('button', { name: 'Log Out' }).click();
  await expect(page.getByRole('button', { name: 'Log In', exact: true })).toBeVisible();
});

test('the back key leads home, and from there out of the app once the member agrees', async ({ page }) => {
  const shell = await openInShell(page, {}, 'settings');
  await expect(page.getByRole('heading', { name: 'Settings' })).toBeVisible();
  await shell.pressBack();
  await expect(page.getByRole('button', { name: 'Accounts' })).toBeVisible();
  const calls = (await shell.log('webvjump')).map(({ call }) => call);
  // The log keeps the order of the calls, so comparing positions shows that the transition starts
  // before the change to home.
  expect(calls.indexOf('webvjump.transitionStart')).toBeLessThan(calls.indexOf('webvjump.changeToHome'));

  // From home, back raises a question. Cancel must leave the log without an exit, and the second
  // round must add exactly one.
  await shell.pressBack();
  await page.getByRole('button', { name: 'Cancel' }).click();
  expect(await shell.log('app.exitApp')).toHaveLength(0);
  await shell.pressBack();
  await page.getByRole('button', { name: 'Exit' }).click();
  expect(await shell.log('app.exitApp')).toHaveLength(1);
});

test('a phone’s side menu is a drawer, which a window that grows wide does not leave open over the page', async ({
  page,
}) => {
  await page.goto('/#/app/settings');
  const payments = page.getByRole('button', { name: 'Quenby' }).first();
  await expect(payments).toBeVisible();
  await page.getByRole('button', { name: 'Menu', exact: true }).click();
  await expect(page.getByRole('navigation', { name: 'Menu' })).toBeInViewport();
  await page.keyboard.press('Escape');
  await expect(page.getByRole('navigation', { name: 'Menu' })).toBeHidden();

  await page.getByRole('button', { name: 'Menu', exact: true }).click();
  await page.setViewportSize({ width: 900, height: 600 });
  // Playwright clicks once the button itself would receive the click, so a drawer still lying over
  // the page would make this time out.
  await payments.click();
  await expect(page).toHaveURL(/payment_settings/);
});

test('the back key closes an open side menu, and the screen stays', async ({ page }) => {
  const shell = await openInShell(page, {}, 'calculators');
  await shell.isReady();
  await page.getByRole('button', { name: 'Menu', exact: true }).click();
  await expect(page.getByRole('navigation', { name: 'Menu' })).toBeInViewport();
  await shell.pressBack();
  await expect(page.getByRole('navigation', { name: 'Menu' })).toBeHidden();
  await expect(page.getByRole('button', { name: 'Loan Calculator' })).toBeVisible();
});

test('a French device writes amounts in French, also when the app opens on another screen than home', async ({
  page,
}) => {
  await tellHost(page, { member: 'anna' });
  await openInShell(page, { language: 'fr' }, 'spending');
  // Matches an amount such as 4 218,07 $, where \s also accepts a no-break space. The next check
  // rules out the English form, such as $18.07.
  await expect(page.getByRole('main')).toContainText(/\d,\d\d\s\$/);
  await expect(page.getByRole('main')).not.toContainText(/\$\d+\.\d\d/);
});

test('the whole screen changes its language with the device', async ({ page }) => {
  await tellHost(page, { member: 'anna' });
  await page.setViewportSize({ width: 1024, height: 768 });
  await page.goto('/#/app/spending');
  await expect(page.getByRole('button', { name: 'Log Out' })).toBeVisible();
  // The locale of a browser context is fixed once it exists, so the change is imitated in three
  // parts: the header for later requests to the host, the property that scripts read, and the
  // event that announces it.
  await page.setExtraHTTPHeaders({ 'Accept-Language': 'fr-CA' });
  await page.evaluate(() => {
    Object.defineProperty(navigator, 'language', { value: 'fr-CA', configurable: true });
    window.dispatchEvent(new Event('languagechange'));
  });
  await expect(page.getByRole('button', { name: 'Déconnexion' })).toBeVisible();
  await expect(page.getByRole('main')).toContainText(/\d,\d\d\s\$/);
});

test('on a tablet the menu stands beside every screen but home, and the bar speaks French', async ({ browser }) => {
  // The locale belongs to the context, so the test opens a page with a context of its own and has
  // to close it itself.
  const page = await browser.newPage({ locale: 'fr-CA', viewport: { width: 1024, height: 768 } });
  await tellHost(page, { member: 'anna' });
  await page.goto('/');
  const menu = page.getByRole('navigation', { name: 'Menu' });
  await expect(page.getByRole('button', { name: 'Déconnexion' })).toBeVisible();
  await expect(menu).toBeHidden();
  await page.getByRole('button', { name: 'Aide' }).click();
  await expect(page.getByRole('heading', { name: 'Aide' })).toBeVisible();
  await menu.getByRole('button', { name: 'Calculatrices' }).click();
  // A single expected text requires a single match, so this also fails if two entries are marked
  // as current.
  await expect(menu.locator('[aria-current]')).toHaveText('Calculatrices');
  await menu.getByRole('button', { name: 'Accueil' }).click();
  await expect(menu).toBeHidden();
  await page.close();
});

test('above the keyboard there is nothing but the form, with room for the message of the field in use', async ({
  page,
}) => {
  await tellHost(page, { member: 'anna' });
  const shell = await openInShell(page, { platform: 'Android' }, 'etransfers/step1');
  await page.setViewportSize({ width: 390, height: 600 });
  const amount = page.getByRole('textbox', { name: 'Amount' });
  const edge = (selector: string, side: 'top' | 'bottom') =>
    page.locator(selector).evaluate((element, of) => element.getBoundingClientRect()[of], side);
  await amount.click();
  // The window is 600 high, so the content must end at 600 - 270 = 330. It is polled because the
  // layout follows the click with some delay.
  await expect.poll(() => edge('.content', 'bottom')).toBe(600 - 270);
  // The space between the focused field and the end of the content. With the content ending at
  // 330, a field ending at 280 leaves 50 and passes, while one ending at 290 leaves 40 and fails.
  const roomBelow = (await edge('.content', 'bottom')) - (await edge('.content :focus', 'bottom'));
  expect(roomBelow).toBeGreaterThan(40);

  // Here back puts the keyboard away instead of leaving the screen, and the content reaches down
  // to the footer again.
  await shell.pressBack();
  await expect.poll(() => edge('.content', 'bottom')).toBe(await edge('.footer', 'top'));
});
