/*
 * Runs the app in the simulated shell and checks how the two work together: sign-in on the host's
 * page, the back key, late plugins, a lost network and a change of device. `openInShell` opens the
 * app and gives the object through which most tests press keys, change settings or read the log,
 * while `tellHost` decides who is signed in. Because the app goes on working after a page has
 * loaded, the tests wait for something on screen or in the log before they take the next step.
 */
import { expect, test } from '@playwright/test';
import { hostPage } from './controls';
import { tellHost } from './host';
import { tapHomeIcon } from './homeIcon';
import { openInShell } from './shell';

// The credit union's announcement, which covers home at the first visit, has been seen.
test.beforeEach(({ page }) => page.addInitScript(() => localStorage.setItem('hideModal', 'true')));

test('a launch that needs a sign-in leads to its view once the host has let the member in', async ({ page }) => {
  const shell = await openInShell(page, { platform: 'iOS', language: 'fr', brand: 'fennic' });
  await page.getByRole('button', { name: 'Alertes' }).click();
  const host = hostPage(page);
  await expect(host.getByRole('heading', { name: 'Connexion' })).toBeVisible();

  await host.getByRole('button', { name: 'Anna' }).click();
  await expect(page).toHaveURL(/#\/app\/alerts/);
  await expect(page.locator('iframe')).toHaveCount(0);
  // `log` goes by how an entry begins. A single entry means that the sign-in was reported once,
  // not again on the way to the alerts.
  expect(await shell.log('→ NUV.fireLoginEvent')).toHaveLength(1);
});

test('whoever signs in after a lost session finds nothing of the member before', async ({ page }) => {
  await tellHost(page, { member: 'anna' });
  await openInShell(page);
  await expect(page.getByText('Everyday Chequing')).toBeVisible();
  await expect(page.locator('.badge')).toHaveText('2');
  // The session ends without a word to the app, which still shows Anna's data when Accounts is
  // tapped.
  await tellHost(page, { member: null });
  await page.getByRole('button', { name: 'Accounts' }).click();
  const host = hostPage(page);
  await host.getByRole('button', { name: 'Olivia' }).click();
  // `innerText` is read once and not retried, so the new member's page has to be there first.
  await expect(host.getByRole('heading', { name: 'Accounts' })).toBeVisible();
  // With the `m` flag, `^2$` finds a line that holds nothing but a 2, such as the badge seen
  // above, and not a 2 within an amount.
  expect(await page.locator('.frame').innerText()).not.toMatch(/Anna|Everyday Chequing|^2$/m);
});

test('the back key leaves a host page, then the app, which opens again', async ({ page }) => {
  const shell = await openInShell(page);
  await page.getByRole('button', { name: 'Accounts' }).click();
  await expect(page.locator('iframe')).toBeVisible();
  await shell.pressBack();
  // The host page has to be gone before the second press, which is meant for the app itself and
  // brings up the question whether to exit.
  await expect(page.locator('iframe')).toHaveCount(0);

  await shell.pressBack();
  await page.getByRole('dialog', { name: 'Confirm' }).getByRole('button', { name: 'Exit' }).click();
  await page.getByRole('dialog', { name: 'Home screen' }).getByRole('button').click();
  await expect(page.getByRole('button', { name: 'Accounts' })).toBeVisible();
});

test('an Android device shows the balances that it may, though its plugins come after the first screen', async ({
  page,
}) => {
  await tellHost(page, { member: 'anna', preview: 'balances' });
  const shell = await openInShell(page);
  await expect.poll(() => shell.log('quickview.persistTokenInfo')).toHaveLength(1);
  // With the session over before the reload, the balance below cannot come from a signed-in
  // member's accounts.
  await tellHost(page, { member: null });
  await page.reload();
  await expect(page.getByText('$4,218.07')).toBeVisible();
  // The reload begins a new log. That it holds no such call shows that this start handed over no
  // token, and lived on what the device had kept.
  expect(await shell.log('quickview.persistTokenInfo')).toHaveLength(0);
});

test('an iPhone starts though it does not say whether it has Apple Pay, and never offers mobile debit', async ({
  page,
}) => {
  await openInShell(page, { platform: 'iOS', applePay: 'silent' });
  // The second round starts with whatever the first has left in the browser's storage.
  for (let start = 0; start < 2; start++) {
    // Home has to be drawn first: on a page that is still empty, a count of 0 would pass at once.
    await expect(page.getByRole('button', { name: 'Alerts' })).toBeVisible();
    await expect(page.getByRole('button', { name: 'Quenby' })).toHaveCount(0);
    await page.reload();
  }
});

test('a section that the shell asks for in the first moments opens above home', async ({ page }) => {
  await page.addInitScript(() => {
    // Looks again and again from before the app's own code runs, and asks as soon as the root has
    // drawn its first parts. The interval is cleared before the call, so the section is asked for
    // once.
    const ask = setInterval(() => {
      if (!document.querySelector('nuv-root zq-m-svg-defs')) return;
      clearInterval(ask);
      window.shell?.callApp('NUVLaunch.runSection', 'app.calculators');
    });
  });
  const shell = await openInShell(page);
  await expect(page.getByRole('heading', { name: 'Calculators', level: 1 })).toBeVisible();
  // Going back has to uncover home, which shows that the section was laid above it and did not
  // take its place.
  await shell.pressBack();
  await expect(page.getByRole('button', { name: 'Alerts' })).toBeVisible();
});

test('the shell may cover the page with a loading layer, which speaks French as well', async ({ browser }) => {
  for (const [locale, word] of [
    ['en-CA', 'loading'],
    ['fr-CA', 'chargement'],
  ]) {
    // A page's locale is fixed when it is made, so each language gets a page of its own.
    const page = await browser.newPage({ locale });
    await page.goto('/');
    const layer = page.locator('.nuv-loader');
    await expect(layer).toBeHidden();
    await layer.evaluate(({ classList }) => classList.add('nuv-loader-on'));
    // Leaves out texts that are in the layer but hidden, so just the word on view is compared.
    await expect(layer.getByText(/./).filter({ visible: true })).toHaveText(word);
    await page.close();
  }
});

test('without a network the app hears so, and the host cannot be reached', async ({ page }) => {
  const shell = await openInShell(page);
  await expect(page.getByRole('button', { name: 'Alerts' })).toBeVisible();
  await shell.set({ network: false });
  await page.getByRole('button', { name: 'Alerts' }).click();
  await expect(page.getByRole('dialog', { name: 'Network Connection' })).toBeVisible();
  // `fetch` resolves for any answer, even one with an error status, and rejects here because none
  // comes. The wording is that of Chromium.
  await expect(
    page.evaluate(() => fetch(window.AppConfig?.getApiBase() + '/api/authentication').then(() => 'answered')),
  ).rejects.toThrow('Failed to fetch');
});

test('the map of branches is in front until the member goes back', async ({ page }) => {
  const shell = await openInShell(page);
  await tapHomeIcon(page, 'Find Us');
  const map = page.getByRole('dialog', { name: 'Find a branch' });
  await map.getByRole('button', { name: 'Harbour Branch' }).click();
  await expect(map.getByText('210 Quay Street')).toBeVisible();
  // One press may close the map and do no more: the address has to stay at home.
  await shell.pressBack();
  await expect(map).toBeHidden();
  await expect(page).toHaveURL(/#\/app\/home/);
});

test('the panel turns the app’s device into another one', async ({ page }) => {
  await page.setViewportSize({ width: 1440, height: 1100 });
  await page.goto('/shell/');
  // The panel shows the app in a frame, so the app's buttons are sought in there and the panel's
  // boxes on the page itself.
  const app = page.frameLocator('iframe[title="The app"]');
  await expect(app.getByRole('button', { name: 'Accounts' })).toBeVisible();

  await page.getByRole('combobox', { name: 'Platform' }).selectOption('iOS');
  // Waits until the first choice is in the address before the second is made. At the end both have
  // to stand there, the platform before the language.
  await expect(page).toHaveURL(/platform=iOS/);
  await page.getByRole('combobox', { name: 'Language' }).selectOption('fr');
  await expect(app.getByRole('button', { name: 'Comptes' })).toBeVisible();
  await expect(page.getByText('appprefs.getAppPrefs')).toBeVisible();
  await expect(page).toHaveURL(/platform=iOS&language=fr/);
});
