/*
 * Plays sign-ins and sign-outs against a simulated host and checks what is on view afterwards.
 * Tests use `tellHost` to set who is signed in and which answers fail, open the app, and change
 * the host's behaviour midway. A `page.reload()` stands for a restart of the app. The account
 * names tell whose data is shown: Anna's must go when her session ends, unless the device has her
 * preview, and Olivia's must come once she is signed in.
 */
import { Page, expect, test } from '@playwright/test';
import { button, hostPage } from './controls';
import { holdAnswer, outwait, tellHost } from './host';
import { atRest } from './screens';
import { openInShell, reportAnotherSignIn } from './shell';
import { PLUMBER } from './transfers';

// Signing in and out takes many steps.
test.slow();

/**
 * A check for a count of zero passes at once on a page that is still empty. So the tests first see
 * this account, or wait for another sign that the screen is up, before they expect it to be gone.
 */
const ANNAS_ACCOUNT = 'Everyday Chequing';
const OLIVIAS_ACCOUNT = 'Overdrawn Chequing';

/**
 * Returns after the click on Yes, without waiting for the sign-out to take effect. Callers wait
 * for whatever they rely on next.
 */
async function logOut(page: Page): Promise<void> {
  await button(page, 'Log Out').click();
  await button(page, 'Yes').click();
}

/**
 * The button's name only has to begin with `name`, which goes into the expression unescaped and so
 * must be plain letters. The wait for the heading makes sure that the app has taken up the sign-in
 * before the caller goes on.
 */
async function logIn(page: Page, name: string): Promise<void> {
  await button(page, 'Log In').click();
  await page
    .frameLocator('iframe')
    .getByRole('button', { name: new RegExp(`^${name}`) })
    .click();
  await expect(page.getByRole('heading', { name })).toBeVisible();
}

/** Anna has been here, and the device may show her balances while nobody is signed in. */
async function openWithAnnasPreview(page: Page): Promise<void> {
  await tellHost(page, { member: 'anna', preview: 'balances' });
  await openInShell(page);
  await expect(page.getByText(ANNAS_ACCOUNT)).toBeVisible();
  await logOut(page);
  // The Log In button has to come first. Until then the account could still be on view from the
  // session, and the next check would not prove that the preview shows it.
  await expect(button(page, 'Log In')).toBeVisible();
  await expect(page.getByText(ANNAS_ACCOUNT)).toBeVisible();
}

test('a sign-in on another screen than home replaces the token of the member before', async ({ page }) => {
  await openWithAnnasPreview(page);
  // Routes lie behind the `#`, and a navigation that changes only that part keeps the running app.
  // Going by way of a blank page makes the next opening a fresh start.
  await page.goto('about:blank');
  await tellHost(page, { member: 'olivia' });
  const shell = await openInShell(page, {}, 'settings');
  await expect.poll(() => shell.log('quickview.persistTokenInfo')).toHaveLength(1);

  await shell.pressBack();
  await logOut(page);
  await expect(button(page, 'Log In')).toBeVisible();
  // Nobody is signed in now, so these balances come from the preview. Olivia's account shows that
  // her token has replaced Anna's, although she came in on the settings screen.
  await expect(page.getByText(OLIVIAS_ACCOUNT)).toBeVisible();
});

test('the shell’s overlay stays until the screen stands for which the member has signed in', async ({ page }) => {
  const shell = await openInShell(page);
  await expect(button(page, 'Alerts')).toBeVisible();
  await atRest(page);
  // The delay is set only after the app has come to rest, so that it falls on the sign-in and not
  // on the start.
  await tellHost(page, { slow: { appProperties: 2000 } });
  await button(page, 'Alerts').click();
  await shell.isReady();
  const ended = async () => (await shell.log('webvjump.transitionEnd')).length;
  // Counted after the tap on Alerts, so that transitions which ended earlier are part of the
  // baseline. If it is 3 here, it must still be 3 when home greets Olivia, and more than 3 once
  // Alerts stands.
  const before = await ended();
  await hostPage(page)
    .getByRole('button', { name: /^Olivia/ })
    .click();
  await expect(page.getByRole('heading', { name: 'Olivia' })).toBeVisible();
  // Read once and not polled: the moment that matters is the one in which home already knows
  // Olivia but Alerts has not opened yet.
  expect(await ended()).toBe(before);
  await expect(page.getByRole('heading', { name: 'Alerts', level: 1 })).toBeVisible();
  await expect.poll(ended).toBeGreaterThan(before);
});

test('the balances of the member before are gone at a sign-in, though the next one’s cannot be read', async ({
  page,
}) => {
  await openWithAnnasPreview(page);
  await tellHost(page, { fail: { memberAccounts: 500 } });
  await logIn(page, 'Olivia');
  // The failure message shows that the attempt to load Olivia's accounts is over. Without this
  // wait, the next check could pass before the answer had any effect on the screen.
  await expect(page.getByText('could not be retrieved')).toBeVisible();
  await expect(page.getByText(ANNAS_ACCOUNT)).toHaveCount(0);
});

test('a sign-out waits for neither the host nor the shell, and holds after a restart', async ({ page }) => {
  await tellHost(page, { member: 'anna', fail: { logout: 'never' } });
  // The clock has to be replaced before the app loads, or the app would set its timers on the real
  // one.
  await page.clock.install();
  const shell = await openInShell(page, { tellsSession: true });
  await expect(page.getByText(ANNAS_ACCOUNT)).toBeVisible();
  await outwait(page, 'logout', 3000, async () => {
    await logOut(page);
    await expect(page.getByText(ANNAS_ACCOUNT)).toHaveCount(0);
  });
  await expect.poll(() => shell.log('webvjump.executeLogout'), { timeout: 10_000 }).toHaveLength(1);
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(page.getByRole('heading', { name: 'Home' })).toBeVisible();

  await tellHost(page, { fail: {} });
  // The wait starts together with the reload, because the answer may come while the page is still
  // loading. Nothing clicks Log Out here, so the request shows that the app repeats the unanswered
  // sign-out by itself.
  await Promise.all([page.waitForResponse('**/api/logout'), page.reload()]);
  await expect(button(page, 'Log In')).toBeVisible();
  await expect(page.getByText(ANNAS_ACCOUNT)).toHaveCount(0);
});

for (const tellsSession of [false, true])
  test(`a sign-out that the host never hears of holds after a restart, ${tellsSession ? 'whatever the bridge says' : 'without a bridge'}`, async ({
    page,
  }) => {
    // The refusal lasts for the whole test, reload included, so the app has to keep Anna signed
    // out without the host's consent.
    await tellHost(page, { member: 'anna', fail: { logout: 503 } });
    await openInShell(page, { tellsSession });
    await logOut(page);
    await expect(button(page, 'Log In')).toBeVisible();
    await page.reload();
    await atRest(page);
    await expect(button(page, 'Log In')).toBeVisible();
    await expect(page.getByText(ANNAS_ACCOUNT)).toHaveCount(0);
  });

test('home greets the member whom the device remembers, once the host has confirmed the sign-out', async ({ page }) => {
  await openInShell(page);
  await button(page, 'Log In').click();
  await hostPage(page).getByLabel('Remember Me').check();
  await hostPage(page).getByRole('button', { name: /^Anna/ }).click();
  await expect(page.getByText(ANNAS_ACCOUNT)).toBeVisible();

  // Holding starts before the event is fired, so that this answer is the one held. Until it is
  // delivered, the heading must stay the neutral "Home"; only then may it name Anna.
  const answer = await holdAnswer(page, 'logout');
  await page.evaluate(() => window.shell?.callApp('NUV.fireLogoutEvent'));
  await expect(page.getByRole('heading', { name: 'Home' })).toBeVisible();
  answer.deliver();
  await expect(page.getByRole('heading', { name: 'Anna' })).toBeVisible();
});

test('a sign-in after a sign-out that failed holds after a restart', async ({ page }) => {
  await tellHost(page, { member: 'anna', fail: { logout: 503 } });
  await openInShell(page);
  await logOut(page);
  await logIn(page, 'Olivia');
  // From here the host accepts sign-outs. If the one left over from Anna were sent again after the
  // reload, it would end Olivia's session, and her account would not appear.
  await tellHost(page, { fail: {} });
  await page.reload();
  await expect(page.getByText(OLIVIAS_ACCOUNT)).toBeVisible();
});

test('so does one in a desktop browser, where no shell tells of it', async ({ page }) => {
  // Without the shell, the question before a sign-out is a browser dialog, so there is no Yes
  // button to click. Playwright dismisses dialogs that have no listener, which would cancel the
  // sign-out.
  page.on('dialog', (dialog) => void dialog.accept());
  await tellHost(page, { member: 'anna', fail: { logout: 503 } });
  await page.goto('/');
  await button(page, 'Log Out').click();
  await button(page, 'Log In').click();
  await page.getByRole('button', { name: /^Olivia/ }).click();
  await expect(page.getByText(OLIVIAS_ACCOUNT)).toBeVisible();
});

test('a late answer to a sign-out leaves the next member signed in', async ({ page }) => {
  await tellHost(page, { member: 'anna' });
  await openInShell(page);
  await expect(page.getByText(ANNAS_ACCOUNT)).toBeVisible();
  const answer = await holdAnswer(page, 'logout');
  await page.evaluate(() => window.shell?.callApp('NUV.fireLogoutEvent'));
  // Anna's session must have ended at the host before Olivia's begins, or the sign-out under way
  // would hit the wrong member. Only the answer is still on its way.
  await answer.hostHasActed;
  await tellHost(page, { member: 'olivia' });
  await page.evaluate(() => window.shell?.sessionChanged());

  await atRest(page);
  // Set up before the delivery so that neither response is missed. The second wait begins only
  // when the sign-out's answer is in, so an earlier `authentication` does not count.
  const askedAgain = page.waitForResponse('**/api/logout').then(() => page.waitForResponse('**/api/authentication'));
  answer.deliver();
  await askedAgain;
  await expect(page.getByText(OLIVIAS_ACCOUNT)).toBeVisible();
  await expect(button(page, 'Log Out')).toBeVisible();
});

test('a session that the host has ended is over, though the shell learns of it late', async ({ page }) => {
  await tellHost(page, { member: 'anna' });
  await openInShell(page, { tellsSession: true });
  const icons = page.locator('.tile');
  await expect(page.getByText(ANNAS_ACCOUNT)).toBeVisible();
  await expect(page.locator('.badge')).toBeVisible();
  // The badge is awaited first, so that the tiles are counted on a home screen that has loaded
  // what belongs to the member.
  const ofMember = await icons.count();

  await tellHost(page, { member: null });
  // The app learns it from a refusal; home may have asked by itself already.
  const refresh = () => page.evaluate(() => document.querySelector<HTMLElement>('.refresh button')?.click());
  // Each round clicks refresh and then counts. The click is optional, because the button may be
  // gone once the app has noticed the end of the session.
  await expect.poll(() => refresh().then(() => page.getByText(ANNAS_ACCOUNT).count())).toBe(0);
  await expect(button(page, 'Log In')).toBeVisible();
  await expect.poll(() => icons.count()).toBeLessThan(ofMember);
  // The bridge still reports a session, as the string `'true'`. So it was the host's refusal that
  // signed the member out, not the shell.
  expect(await page.evaluate(() => window.AppConfig?.getIsAuthenticated?.())).toBe('true');
});

test('a sign-in that the host does not confirm shows nothing of the member before, and holds once it does', async ({
  page,
}) => {
  await openWithAnnasPreview(page);
  await tellHost(page, { fail: { authentication: 503, loginStatus: 503 } });
  await button(page, 'Log In').click();
  await hostPage(page).getByRole('button', { name: 'Olivia' }).click();
  await expect(page.getByText(ANNAS_ACCOUNT)).toHaveCount(0);
  await expect(button(page, 'Log In')).toBeVisible();
  await tellHost(page, { fail: {} });
  // Nothing is clicked after the host recovers: the app has to ask again by itself and finish the
  // sign-in that it could not confirm.
  await expect(page.getByText(OLIVIAS_ACCOUNT)).toBeVisible();
  await expect(button(page, 'Log Out')).toBeVisible();
});

test('a money request outlasts a late report of its sign-in, and goes with the member who has opened it', async ({
  page,
}) => {
  await tellHost(page, { member: 'anna' });
  await openInShell(page, {}, PLUMBER);
  expect(await atRest(page)).toBe('app.fulfillMoneyRequest.step1');
  // Anna is still the member, so this report brings no change and must leave the request open.
  // Below, the report comes with Olivia as the member, and the app must leave for home.
  await page.evaluate(() => window.shell?.sessionChanged());
  expect(await atRest(page)).toBe('app.fulfillMoneyRequest.step1');

  await tellHost(page, { member: 'olivia' });
  await reportAnotherSignIn(page);
  await expect(page.getByRole('heading', { name: 'Olivia' })).toBeVisible();
  expect(await atRest(page)).toBe('app.home');
});

test('what is on view of a member goes when the app comes back and the host has ended the session', async ({
  page,
}) => {
  await tellHost(page, { member: 'anna' });
  const shell = await openInShell(page, {}, 'messages');
  await shell.isReady();
  await expect(page.getByText('Your question')).toBeVisible();
  await tellHost(page, { member: null });
  await page.evaluate(() => document.dispatchEvent(new Event('resume')));
  await expect(page.getByText('Your question')).toHaveCount(0);
});
