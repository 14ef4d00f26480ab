/*
 * Plays a session that runs out at the host while the app is open. Setting `member` to null ends
 * the session, and `resume` gives the app the occasion to notice. The tests then check that the
 * member is asked to log in, is led back, and is not told of failures that are only the missing
 * session. Others cover reports and answers that come late, out of order or not at all.
 */
import { Page, expect, test } from '@playwright/test';
import { button, hostPage, tap } from './controls';
import { tapHomeIcon } from './homeIcon';
import { tellHost } from './host';
import { READY_TO_PAY } from './payments';
import { allStates, atRest, countRequests } from './screens';
import { openInShell } from './shell';
import { beginWalk, visit } from './walk';

/** The app comes back to the front. */
async function resume(page: Page): Promise<void> {
  await page.evaluate(() => document.dispatchEvent(new Event('resume')));
}

for (const language of ['en', 'fr'] as const)
  for (const [route, member] of [
    ['messages', 'anna'],
    ['voting', 'anna'],
    ['spending', 'anna'],
    ['lending', 'anna'],
    ['invoicing', 'bakery'],
  ] as const)
    test(`who comes back to ${route} after a time-out is asked to log in, and led back there (${language})`, async ({
      page,
    }) => {
      await countRequests(page);
      await tellHost(page, { member });
      const shell = await openInShell(page, { language, device: language === 'fr' ? 'tablet' : 'phone' }, route);
      await shell.isReady();
      await atRest(page);
      // Taken at rest, as is the one at the end. The two are compared once, without retries, so a
      // screen that was still loading would make them differ.
      const before = await page.getByRole('main').ariaSnapshot();
      await tellHost(page, { member: null });
      await resume(page);
      await expect(page.getByRole('main')).toContainText(/^(Your session has ended|Votre session a pris fin)/);
      await page
        .getByRole('main')
        .getByRole('button', { name: /^(Log In|Connexion)$/ })
        .click();
      await hostPage(page)
        .getByRole('button', { name: member === 'anna' ? /^Anna/ : /^Corner Bakery/ })
        .click();
      // Waits for the host's sign-in page to go. Otherwise the app could count as at rest before
      // it had begun to act on the sign-in.
      await expect(hostPage(page).getByRole('button').first()).toBeHidden();
      await atRest(page);
      expect(await page.getByRole('main').ariaSnapshot()).toBe(before);
    });

test('after a time-out no screen blames the service', async ({ page }) => {
  // One page visits all the states in turn, which takes far longer than a usual test; the limit is
  // five minutes.
  test.setTimeout(300_000);
  await beginWalk(page, 'anna', READY_TO_PAY);
  await tellHost(page, { member: null });
  await resume(page);
  await expect(button(page, 'Log In')).toBeVisible();
  // Those screens tell of failures of their own.
  for (const state of (await allStates(page)).filter((name) => !name.endsWith('_errors'))) {
    await visit(page, state);
    const says = await page.getByRole('main').innerText();
    // A soft check, labelled with the state, so that one run lists every screen that fails.
    expect.soft(says, state).not.toMatch(/could not be|unavailable|not available|please sign in/i);
  }
});

test('a return without a connection is asked about again until somebody has answered', async ({ page }) => {
  await tellHost(page, { member: 'anna' });
  await page.clock.install();
  const shell = await openInShell(page, {}, 'messages');
  await shell.isReady();
  await expect(page.getByText('Your question')).toBeVisible();
  await tellHost(page, { member: null, fail: { '*': 'never' } });
  await page.context().setOffline(true);
  await resume(page);
  // Two minutes of timers run while no question gets an answer. Silence must not be taken for an
  // ended session, so the messages stay.
  await page.clock.runFor(120_000);
  await expect(page.getByText('Your question')).toBeVisible();
  // The host is set to answer before the connection returns. No second `resume` follows, so the
  // app must still be asking by itself.
  await tellHost(page, { fail: {} });
  await page.context().setOffline(false);
  await expect(page.getByText('Your question')).toHaveCount(0);
});

test('home shows a member’s balances although the bridge learns of the sign-in later than the SDK', async ({
  page,
}) => {
  const shell = await openInShell(page, { tellsSession: true });
  await shell.isReady();
  await expect(button(page, 'Log In')).toBeVisible();
  // The bridge answers with strings, and goes on denying the session while the sign-in below
  // succeeds.
  await page.evaluate(() => (window.AppConfig!.getIsAuthenticated = () => 'false'));
  await tap(page, 'Log In');
  await hostPage(page).getByRole('button', { name: /^Anna/ }).click();
  await expect(page.getByRole('heading', { name: 'Anna' })).toBeVisible();
  await atRest(page);
  // Changed only when the app is at rest, so it has already dealt with the old answer. The
  // balances must then come without another tap.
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
  // Olivia is signed in at the host directly, in place of a tap on her button, so that the reload
  // comes before the app hears of her. As `logout` no longer fails, a leftover one would end her
  // session.
  await tellHost(page, { member: 'olivia', fail: {} });
  await page.reload();
  await atRest(page);
  await page.evaluate(() => window.shell?.sessionChanged());
  await expect(page.getByRole('heading', { name: 'Olivia' })).toBeVisible();
  await expect(button(page, 'Log Out')).toBeVisible();
});

test('after a time-out, messages load although the profile of who signs in comes late', async ({ page }) => {
  await tellHost(page, { member: 'anna' });
  await openInShell(page);
  await expect(button(page, 'Log Out')).toBeVisible();
  await tellHost(page, { member: null });
  await resume(page);
  await expect(button(page, 'Log In')).toBeVisible();
  // Set after the time-out, so that the delay falls on the profile of the new sign-in. Messages
  // must wait for it or do without.
  await tellHost(page, { late: { profileType: 600 } });
  await tapHomeIcon(page, 'Messages');
  await hostPage(page).getByRole('button', { name: /^Anna/ }).click();
  await expect(page.getByText('Your question')).toBeVisible();
});
