/*
 * Pays with the phone through simulated payment plugins, from setting up a card and passcode to
 * tapping a terminal. The clock is installed before each test and turned by hand where an overlay
 * or a delayed step would cost real time. The options given to the shell decide the state of the
 * phone, such as its tokens, its remaining attempts or whether a passcode is set, and the host
 * decides who is signed in. Several tests are about order: plugins that come late, a shortcut used
 * during navigation, or a session that ends under an open screen.
 */
import { Page, expect, test } from '@playwright/test';
import { FLAWLESS, checkScreen, inConsole } from './checkScreen';
import { hostPage, tap } from './controls';
import { tapHomeIcon } from './homeIcon';
import { holdAnswer, tellHost } from './host';
import { READY_TO_PAY, enterPasscode, tapTerminal } from './payments';
import { atRest, open } from './screens';
import { openInShell } from './shell';

// Both have to come before the first page load: the script then runs ahead of the app's own code
// at every load, and the app's timers are set on the installed clock.
test.beforeEach(async ({ page }) => {
  await page.addInitScript(() => localStorage.setItem('hideModal', 'true'));
  await page.clock.install();
});

/** The overlay lingers over the next screen, so the clock is turned until it has gone. */
async function afterOverlay(page: Page, words: string): Promise<void> {
  // Attached is enough, because the words belong to a screen that may still lie under the overlay.
  // Waiting for them first matters: turning the clock before the overlay's timer exists would not
  // end it.
  await expect(page.getByText(words).first()).toBeAttached();
  await page.clock.runFor(1800);
}

/**
 * Serves the first choice of a passcode as well as a reset, since both ask for it twice on the
 * same screen.
 */
async function setPasscode(page: Page, digits: string): Promise<void> {
  await enterPasscode(page, 'Passcode:', digits);
  await enterPasscode(page, 'Verify Passcode:', digits);
  await tap(page, 'SET PASSCODE');
}

test('a phone without a card is set up and pays, and its passcode is written nowhere', async ({ page }) => {
  test.slow();
  const requests: string[] = [];
  // Listens from the start, so that every request the page makes is in the search for the passcode
  // at the end, with its address and its body.
  page.on('request', (request) => requests.push(request.url() + request.postData()));
  await tellHost(page, { member: 'anna' });
  const shell = await openInShell(page);
  await tapHomeIcon(page, 'Quenby');
  await checkScreen(page, 'app.payment.payment_cards', FLAWLESS);
  await tap(page, 'GET STARTED');
  await page.getByRole('radio', { name: '2852' }).check();
  await tap(page, 'SELECT');
  await afterOverlay(page, 'Choose a Passcode');
  await checkScreen(page, 'app.payment.payment_set_passcode');
  await setPasscode(page, '975318');
  await afterOverlay(page, 'Quenby configuration options');
  await tap(page, 'SAVE');
  await expect(page.getByText('**** 2852')).toBeVisible();
  await tap(page, 'DONE');

  await tapHomeIcon(page, 'Quenby');
  // The amount of 140 is above the 100 from which a passcode is asked for, so the first tap leads
  // to the passcode and only the second one pays.
  await tapTerminal(page, { terminalAmount: 140 });
  await enterPasscode(page, 'Enter Passcode', '975318');
  await tap(page, 'Continue');
  await tapTerminal(page);
  await expect(page.getByText('$140.00')).toBeVisible();
  await shell.pressBack();
  await expect(page.getByRole('dialog')).toHaveCount(0);

  // Keys that begin with shell. belong to the simulated shell and are left out; what remains was
  // stored by the app.
  const keptByApp = await page.evaluate(() =>
    Object.entries(localStorage).filter(([key]) => !key.startsWith('shell.')),
  );
  // Everything is joined into one text, so one search covers the calls to the shell, the address,
  // the requests and the storage.
  expect(JSON.stringify([await shell.log(), page.url(), requests, keptByApp])).not.toContain('975318');
});

for (const [route, entry] of [
  ['payment_settings_changecard', 'SELECT'],
  ['payment_settings_current', 'Manage Cards'],
])
  test(`${route} waits for plugins that come later than it`, async ({ page }) => {
    await tellHost(page, { member: 'anna' });
    await openInShell(page, READY_TO_PAY, `payment/${route}`);
    await expect(page.getByRole('button', { name: entry })).toBeVisible();
  });

test('the payments shortcut starts a payment, though the plugins come late', async ({ page }) => {
  await openInShell(page, { ...READY_TO_PAY, isPaymentsIconLaunch: true });
  await expect(page.locator('nuv-payment-countdown dialog')).toBeVisible();
});

test('the payments shortcut starts a payment from another screen, where the shell leads home first', async ({
  page,
}) => {
  const shell = await openInShell(page, READY_TO_PAY, 'help');
  await expect(page.getByRole('heading', { name: 'Help' })).toBeVisible();
  await shell.isReady();
  // Both calls are made in one go, so the payment is launched while the way home has only begun.
  await page.evaluate(() => {
    window.NUVLaunch?.runSection('app.home');
    window.NUVLaunch?.launchPayment();
  });
  await expect(page.locator('nuv-payment-countdown dialog')).toBeVisible();
  await expect(page).toHaveURL(/#\/app\/home/);
});

test('the payments shortcut opens nothing over a screen that the member has gone on to, and pays when it is used again', async ({
  page,
}) => {
  const shell = await openInShell(page, READY_TO_PAY, 'help');
  await shell.isReady();
  // Holds back the answer to a single question: the first call puts the real method back and asks
  // it only once the event arrives. The arguments are passed on unchanged, so the late answer
  // still reaches the one who asked, and the second launch below is answered at once.
  await page.evaluate(() => {
    const plugin = window.dunmere!.VornPlugin!;
    const { isPaymentSetup } = plugin;
    plugin.isPaymentSetup = (...given) => {
      plugin.isPaymentSetup = isPaymentSetup;
      document.addEventListener('answer', () => isPaymentSetup(...given));
    };
    window.NUVLaunch?.launchPayment();
  });
  await open(page, 'app.calculators');
  await page.evaluate(() => document.dispatchEvent(new Event('answer')));
  // A count of zero would pass immediately, before a dialog had time to open, so the app is first
  // left to settle.
  await atRest(page);
  const countdown = page.locator('nuv-payment-countdown dialog');
  await expect(countdown).toHaveCount(0);
  await page.evaluate(() => window.NUVLaunch?.launchPayment());
  await expect(countdown).toBeVisible();
});

test('a tap on the payment icon counts although the plugins come after it', async ({ page }) => {
  // Taps at the earliest moment there is, as soon as the tile is in the document, which a tap from
  // outside could not promise. It watches the document itself because the script runs before the
  // page has a body.
  await page.addInitScript(() => {
    const watch = new MutationObserver(() => {
      const icon = [...document.querySelectorAll<HTMLElement>('.tile')].find((tile) => /Quenby/.test(tile.textContent));
      if (!icon) return;
      // Ends the watch before the tap, since the tap changes the page and would otherwise set off
      // another one.
      watch.disconnect();
      icon.click();
    });
    watch.observe(document, { childList: true, subtree: true });
  });
  await openInShell(page, READY_TO_PAY);
  await expect(page.locator('nuv-payment-countdown dialog')).toBeVisible();
});

test('the payments shortcut opens the set-up of a phone without a card once, and home can be reached', async ({
  page,
}) => {
  await tellHost(page, { member: 'anna' });
  const shell = await openInShell(page, { isPaymentsIconLaunch: true });
  const start = page.getByRole('button', { name: 'GET STARTED' });
  await expect(start).toBeVisible();
  await shell.pressBack();
  await expect(page.getByRole('heading', { name: 'Anna', level: 1 })).toBeVisible();
  // Gives a launch that is still waiting on a timer the time to fire; home has to stay after that
  // as well.
  await page.clock.runFor(2000);
  await expect(page.getByRole('heading', { name: 'Anna', level: 1 })).toBeVisible();
  await expect(start).toHaveCount(0);
});

test('the host’s settings lead to the passcode; three wrong PACs for a forgotten one sign out', async ({ page }) => {
  test.slow();
  await tellHost(page, { member: 'anna' });
  const shell = await openInShell(page, { ...READY_TO_PAY, keyboard: false });
  await tapHomeIcon(page, 'Settings');
  await page.frameLocator('iframe').getByRole('link', { name: 'Quenby' }).click();
  await tap(page, 'Passcode');
  await tap(page, 'Forgot Passcode');
  // Each wrong PAC takes one attempt away, so the message counts 2, 1, 0, and the last one leads
  // to the sign-out.
  for (const left of [2, 1, 0]) {
    await page.getByLabel('PAC').fill('wrong');
    await tap(page, 'Verify PAC');
    await afterOverlay(page, `Attempts remaining: ${left}`);
  }
  await expect.poll(() => shell.log('webvjump.executeLogout')).toHaveLength(1);
  await page.clock.runFor(1000);
  await expect(page.getByText('You will automatically log out.')).toBeVisible();
  await tap(page, 'HOME');
  await expect(page.getByRole('button', { name: 'Log In' }).first()).toBeVisible();
});

test('who signs in again on the screen that has signed them out stays signed in', async ({ page }) => {
  await tellHost(page, { member: 'anna' });
  const shell = await openInShell(page, { device: 'tablet' }, 'payment_validate_pac_errors');
  // The screen signs out by itself when it opens. The new sign-in begins only after that call was
  // logged, so a sign-out that came again would undo it and be noticed.
  await expect.poll(() => shell.log('webvjump.executeLogout')).toHaveLength(1);
  await page.clock.runFor(1000);
  await tap(page, 'Log In');
  await page.frameLocator('iframe').getByRole('button', { name: 'Anna' }).click();
  await expect(page).toHaveURL(/#\/app\/home/);
  await expect(page.getByRole('button', { name: 'Log Out' }).first()).toBeVisible();
});

// Bringing another card onto the phone asks for the PAC before a passcode can be chosen. The one
// set here has four digits, while the set-up test uses six.
test('another card comes onto the phone after the PAC, and with a passcode of its own', async ({ page }) => {
  test.slow();
  await tellHost(page, { member: 'anna' });
  await openInShell(page, READY_TO_PAY, 'payment/payment_settings');
  await tap(page, 'Manage Cards');
  await page.getByRole('radio', { name: '2852' }).check();
  await tap(page, 'SELECT');
  await page.getByLabel('PAC').fill('1234');
  await tap(page, 'Verify PAC');
  await afterOverlay(page, 'Choose a Passcode');
  await setPasscode(page, '2468');
  await afterOverlay(page, 'Quenby configuration options');
  await tap(page, 'SAVE');
  await expect(page.getByText('**** 2852')).toBeVisible();
});

test('a session that ends leaves no screen open on which anybody could set the passcode', async ({ page }) => {
  await tellHost(page, { member: 'anna' });
  await openInShell(page, { ...READY_TO_PAY, passcodeSet: false }, 'payment/payment_get_cards');
  // The sign-in has to be known to the app first, or there would be no session whose end it could
  // notice.
  await expect(page.locator('.bar.loggedIn')).toBeVisible();
  await tap(page, 'GET STARTED');
  await expect(page.getByText('Choose a Passcode')).toBeVisible();
  // The host forgets the member before the shell reports the change, so that the app, when it
  // asks, finds nobody signed in.
  await tellHost(page, { member: null });
  await page.evaluate(() => window.shell?.sessionChanged());
  await expect(page).toHaveURL(/#\/app\/home/);
});

test('who knows the passcode changes it, though the session has timed out', async ({ page }) => {
  await tellHost(page, { member: 'anna' });
  const shell = await openInShell(page, READY_TO_PAY, 'payment/payment_settings_changepasscode');
  await shell.isReady();
  // The session ends only after the screen is open, and the host would refuse a change with 401.
  // The current passcode has to be enough, and no dialog may ask for a sign-in.
  await tellHost(page, { member: null, fail: { passcodeChange: 401 } });
  await enterPasscode(page, 'Current Passcode:', '1234');
  await enterPasscode(page, 'New Passcode:', '2468');
  await enterPasscode(page, 'Re-enter Passcode:', '2468');
  await tap(page, 'UPDATE PASSCODE');
  await expect(page.getByText('Your Passcode has been Updated.')).toBeVisible();
  await expect(page.getByRole('dialog')).toHaveCount(0);
});

test('a passcode whose attempts are used up at a terminal is reset behind the sign-in', async ({ page }) => {
  test.slow();
  // One attempt is left, so the single wrong passcode below uses it up.
  const shell = await openInShell(page, { ...READY_TO_PAY, passcodeAttempts: 1 });
  await tapHomeIcon(page, 'Quenby');
  await tap(page, 'Pay with passcode ($100+)');
  await enterPasscode(page, 'Enter Passcode', '9999');
  await tap(page, 'Continue');
  await tap(page, 'RESET PASSCODE');
  await page.frameLocator('iframe').getByRole('button', { name: 'Anna' }).click();
  // Asks the document rather than the view, so the sign-in counts even if the bar is not on view.
  await expect.poll(() => page.evaluate(() => document.querySelector('.bar.loggedIn') !== null)).toBe(true);
  await setPasscode(page, '2468');
  await afterOverlay(page, 'Your Passcode has been Updated.');
  await page.getByRole('link', { name: 'DONE' }).click();
  await tapHomeIcon(page, 'Quenby');
  await expect(page.getByText('Hold phone')).toBeVisible();
  await shell.pressBack();
  // Leaving the payment by the back button must switch it off at the plugin, and exactly once.
  await expect.poll(() => shell.log('dunmere.plugins.paymentstap.disablePayment')).toHaveLength(1);
});

test('the tap-to-pay page runs a payment to its end, and few tokens are topped up', async ({ page }) => {
  const shell = await openInShell(page, { ...READY_TO_PAY, paymentTokens: 4 });
  await page.evaluate(() => window.shell?.openTapPage());
  await expect(page.getByText('Hold phone')).toBeVisible();
  await shell.pressBack();
  await tap(page, 'Pay with passcode ($100+)');
  // Nothing has been entered yet, so this also shows that an empty passcode is turned down and can
  // be corrected on the same screen.
  await tap(page, 'Continue');
  await expect(page.getByText('Passcode entered is invalid.')).toBeVisible();
  await enterPasscode(page, 'Enter Passcode', '1234');
  await tap(page, 'Continue');
  await tapTerminal(page, { terminalKind: 'refund', terminalAmount: 250 });
  await expect(page.getByText('Requested refund amount:')).toBeVisible();
  // The address carries the phone's count of tokens. Of 4, the payment uses one and a top-up of
  // ten brings it to 13, in keeping with the next test, where 2 become 12 without a payment.
  await expect(page).toHaveURL(/payment_tap\.html.*paymentTokens=13/);
  expect(await inConsole(page)).toEqual([]);
  await tap(page, 'Done');
  await expect(page.getByRole('dialog', { name: 'Home screen' })).toBeVisible();
});

test('a sign-in tops up few tokens, also when the member has left home before it is announced', async ({ page }) => {
  await openInShell(page, { ...READY_TO_PAY, paymentTokens: 2 });
  // The answer is held back so that the sign-in is completed on the messages screen before the app
  // can announce it. The top-up must still follow, though home is no longer open to hear of it.
  const profile = await holdAnswer(page, 'profileType');
  await tapHomeIcon(page, 'Messages');
  await hostPage(page).getByRole('button', { name: 'Anna' }).click();
  await expect(page.getByRole('heading', { name: 'Personal' })).toBeVisible();
  profile.deliver();
  await expect(page).toHaveURL(/paymentTokens=12/);
});

test('the panel opens the tap-to-pay page, and from there the app again', async ({ page }) => {
  await page.setViewportSize({ width: 1440, height: 1100 });
  await page.goto('/shell/');
  // The frame is looked up anew at each use, so the same handle works for the app, the tap-to-pay
  // page and the restarted app.
  const app = page.frameLocator('iframe[title="The app"]');
  await expect(app.getByRole('button', { name: 'Accounts' })).toBeVisible();
  await tap(page, 'Open the tap-to-pay page');
  await expect(app.getByText('Hold phone')).toBeVisible();
  await tap(page, 'Restart the app');
  await expect(app.getByRole('button', { name: 'Accounts' })).toBeVisible();
});
