/*
 * Calls the app's device services (dates, in-app browser, camera, push token, PDF) directly in the
 * page instead of through the screens that use them, mostly against the simulated shell and in
 * places in a plain browser. A test opens the app, starts a call on window.services and answers
 * the resulting dialog through Playwright while that call is still pending. That is why many calls
 * are started without await and awaited only after the dialog has been dealt with. What arrives as
 * an event and not as an answer is collected in window.services.heard and polled.
 */
import { Page, expect, test } from '@playwright/test';
import { build } from 'esbuild';
import type { ShellSettings } from '../simulator/shell/settings';
import { browserPage, browserWindow, calendar, leaveAndReturn, pickDate, takePhoto } from './device';
import { ShellInPage, openInShell } from './shell';

/**
 * Each part can break a different way of handing text on: the quotes and the backslash a string
 * literal, the closing tag an inline script, é the character set, and & and = a form-encoded body.
 */
const AWKWARD = `"'\\</script>\u2028 é&=`;
const PARTNER = '/api-proxy/partner';

/** The app at home, in the shell or (null) without one, with the device's services beside it. */
async function open(page: Page, settings: Partial<ShellSettings> | null = {}): Promise<ShellInPage> {
  // An init script runs before the page's own scripts, so the entry is in place when the app
  // starts. It has to be registered before the navigation below.
  await page.addInitScript(() => localStorage.setItem('hideModal', 'true'));
  // Only the answer of Date stands still; timers go on running, so waits and delays in the app
  // still end.
  await page.clock.setFixedTime('2027-03-05T14:30:00-05:00');
  await (settings ? openInShell(page, settings) : page.goto('/'));
  await expect(page.getByRole('button', { name: 'Accounts' })).toBeVisible();
  // Bundled in memory for each call. The bundle assigns window.services itself, so evaluating its
  // text is enough, but a reload of the page afterwards would lose the services.
  const bundle = await build({ entryPoints: ['e2e/deviceServices.ts'], bundle: true, write: false, target: 'es2022' });
  await page.evaluate(bundle.outputFiles[0].text);
  return new ShellInPage(page);
}

const heard = (page: Page) => expect.poll(() => page.evaluate(() => window.services.heard));

test.describe('the date picker', () => {
  // Month 2 is March. The date becomes text inside the page, so the day is read in the page's own
  // time zone, and a cancel stays undefined.
  const pickFromTenth = (page: Page) =>
    page.evaluate(async () => (await window.services.datePicker.pick(new Date(2027, 2, 10, 9)))?.toDateString());

  for (const platform of ['Android', 'iOS'] as const)
    test(`on ${platform} offers no day before the earliest, and answers nothing to a cancel`, async ({ page }) => {
      const shell = await open(page, { platform });
      // Not awaited, because the promise settles only when the picker is answered further down.
      const cancelled = pickFromTenth(page);
      await expect(calendar(page).getByRole('button', { name: 'March 10, 2027', pressed: true })).toBeEnabled();
      await expect(calendar(page).getByRole('button', { name: 'March 9, 2027' })).toBeDisabled();
      // A call while a picker is open answers undefined at once and leaves that picker alone:
      // Cancel still finds it on the next line.
      expect(await pickFromTenth(page), 'a second tap').toBeUndefined();
      await calendar(page).getByRole('button', { name: 'Cancel' }).click();
      expect(await cancelled).toBeUndefined();

      const picked = pickFromTenth(page);
      await pickDate(page, '2027-05-31');
      expect(await picked).toBe('Mon May 31 2027');

      // A failing picker must look like a cancel to the caller: undefined, not a rejected promise.
      await shell.set({ datePicker: 'fails' });
      expect(await pickFromTenth(page)).toBeUndefined();
    });

  test('opens again after a cancel that the device did not tell of', async ({ page }) => {
    await open(page, { datePicker: 'silent' });
    const cancelled = pickFromTenth(page);
    await calendar(page).getByRole('button', { name: 'Cancel' }).click();
    await expect(calendar(page)).toBeHidden();
    // Gives the variable a value of the right type; the first attempt below replaces it.
    let picked = cancelled;
    // The service may still count the silent picker as open, so a new call can come to nothing.
    // Each attempt calls again and waits only 500 ms for the calendar, and picked keeps the
    // promise of the attempt that succeeded.
    await expect(async () => {
      picked = pickFromTenth(page);
      await expect(calendar(page)).toBeVisible({ timeout: 500 });
    }).toPass();
    expect(await cancelled).toBeUndefined();
    await pickDate(page, '2027-05-31');
    expect(await picked).toBe('Mon May 31 2027');
  });

  test('without a shell asks until the day is allowed', async ({ page }) => {
    await open(page, null);
    const picked = pickFromTenth(page);
    // 9 March lies before the earliest day, so the dialog has to ask again; 1 April is accepted
    // and ends the call.
    for (const day of ['2027-03-09', '2027-04-01']) {
      await page.getByRole('dialog').getByLabel('Choose a date').fill(day);
      await page.getByRole('button', { name: 'OK' }).click();
    }
    expect(await picked).toBe('Thu Apr 01 2027');
  });
});

test.describe('the in-app browser', () => {
  // The routes belong to the context and not to the page, so they also serve the popup that stands
  // in for the in-app browser when there is no shell.
  test.beforeEach(async ({ context }) => {
    const html = (body: string) => ({ contentType: 'text/html; charset=utf-8', body });
    const form = '<form id="signIn" method="post"><input type="hidden" name="message" /></form>';
    await context.route('**/form.html', (route) => route.fulfill(html(form)));
    await context.route(`**${PARTNER}/*`, (route) => {
      // URLSearchParams undoes one round of form encoding, so the value matches only if it was
      // encoded exactly once. A request without a body gives null and is greeted with "Who?".
      const isIntact = new URLSearchParams(route.request().postData() ?? '').get('message') === AWKWARD;
      return route.fulfill(html(`<h1>${isIntact ? 'Welcome' : 'Who?'}</h1><a href="end">Leave</a>`));
    });
  });

  const handOver = (page: Page, action = `${PARTNER}/start`) =>
    page.evaluate(
      ([action, message]) => {
        const { inAppBrowser, heard } = window.services;
        const opened = inAppBrowser.open('form.html', { hidden: true, closebuttoncaption: 'Return' });
        const post = async (): Promise<void> => {
          heard.push(await opened?.postForm('signIn', new URL(action, location.href).href, { message }));
          opened?.show();
        };
        // Runs after every page load, not just the first: the form's page posts and notes true,
        // then the partner's page, which has no such form, notes false.
        opened?.on('loadstop', () => void post());
        // The link "end" is relative, so from /api-proxy/partner/start it leads to
        // /api-proxy/partner/end, and the window closes as that load begins.
        opened?.on('loadstart', (address) => address.endsWith('/end') && opened.close());
        opened?.on('loaderror', () => heard.push('error'));
        void opened?.closed.then(() => heard.push('closed'));
        return opened !== undefined;
      },
      [action, AWKWARD],
    );

  test('posts a value unchanged, stays above a page of the host, and closes at the partner’s end', async ({ page }) => {
    await open(page);
    await handOver(page);
    await expect(browserPage(page).getByRole('heading')).toHaveText('Welcome');
    await heard(page).toEqual([true, false]);
    // Changes the host's page underneath while the browser window is open; the click that follows
    // works only if the window is still on top.
    await page.evaluate(() => window.webvjump?.changeToServer?.({ serverPath: '/OnlineBanking/Accounts/' }));
    await browserPage(page).getByRole('link').click();
    await heard(page).toContain('closed');
    await expect(page.locator('iframe[title="Host page"]')).toBeVisible();
  });

  test('sends nothing to a script, tells of a page out of reach, and may give no window', async ({ page }) => {
    const shell = await open(page);
    await handOver(page, 'javascript:alert(1)');
    await browserWindow(page).getByRole('button', { name: 'Return' }).click();
    // The script address is refused with false, yet the window is shown all the same, which is why
    // its Return button could be pressed.
    await heard(page).toEqual([false, 'closed']);

    await shell.set({ network: false });
    await handOver(page);
    await expect(browserWindow(page).getByText('The page cannot be reached.')).toBeVisible();
    await heard(page).toContain('error');
    await shell.pressBack();
    await expect(browserWindow(page)).toBeHidden();

    await shell.set({ inAppBrowser: 'refuses' });
    expect(await handOver(page)).toBe(false);
  });

  test('without a shell is a window of the browser', async ({ page }) => {
    await open(page, null);
    // The wait for the popup has to begin before the call that opens it, or the event could be
    // missed.
    const [opened] = await Promise.all([page.waitForEvent('popup'), handOver(page)]);
    await expect(opened.getByRole('heading')).toHaveText('Welcome');
    await opened.close();
    await heard(page).toContain('closed');
  });
});

test('the camera gives a JPEG, and nothing when it is left or denied', async ({ page }) => {
  const shell = await open(page);
  const photo = () => page.evaluate(() => window.services.camera.takePhoto());
  const [taken] = await Promise.all([photo(), takePhoto(page)]);
  // Base64 of the bytes FF D8 FF, with which a JPEG begins; there is no "data:" prefix before
  // them.
  expect(taken).toMatch(/^\/9j\//);

  const left = photo();
  await expect(page.getByRole('dialog', { name: 'Camera' })).toBeVisible();
  await shell.pressBack();
  expect(await left).toBeUndefined();
  await shell.set({ camera: 'denied' });
  expect(await photo()).toBeUndefined();
});

test('without a shell the member chooses the photo', async ({ page }) => {
  await open(page, null);
  page.on('filechooser', (chooser) =>
    chooser.setFiles({ name: 'stub.jpg', mimeType: 'image/jpeg', buffer: Buffer.from('stub') }),
  );
  expect(await page.evaluate(() => window.services.camera.takePhoto())).toBe(btoa('stub'));
});

test('the push token lasts until it is renewed; there is none when notices are off or fail', async ({ page }) => {
  const shell = await open(page);
  const token = () => page.evaluate(() => window.services.pushToken());
  const first = await token();
  expect(await token()).toBe(first);
  await page.evaluate(() => window.shell?.renewPushToken());
  // Checks two things at once: the token is neither the old one nor missing.
  expect([first, undefined]).not.toContain(await token());
  for (const pushNotices of ['off', 'fails'] as const) {
    await shell.set({ pushNotices });
    expect(await token()).toBeUndefined();
  }
});

test('a PDF counts as showing until its viewer is closed, also one that cannot be opened', async ({ page }) => {
  await open(page);
  const isShowing = () => page.evaluate(() => window.services.isPdfShowing());
  await page.evaluate(() => window.services.pdfViewer.show('/missing.pdf'));
  const viewer = page.getByRole('dialog', { name: 'Document' });
  await expect(viewer.getByText('The document cannot be opened.')).toBeVisible();
  expect(await isShowing()).toBe(true);
  await viewer.getByRole('button', { name: 'Back' }).click();
  // Polled, since the click can return before the flag has changed.
  await expect.poll(isShowing).toBe(false);
});

test('the app is told when the member comes back to it', async ({ page }) => {
  await open(page);
  await page.evaluate(() => document.addEventListener('resume', () => window.services.heard.push('resume')));
  await leaveAndReturn(page);
  await heard(page).toEqual(['resume']);
});
