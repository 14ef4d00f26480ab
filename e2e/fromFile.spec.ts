import { Page, test as base, expect } from '@playwright/test';
import path from 'node:path';
import { pathToFileURL } from 'node:url';
import type { ShellSettings } from '../simulator/shell/settings';
import { writeSettings } from '../simulator/shell/settings';
import { inConsole } from './checkScreen';
import { READY_TO_PAY, tapTerminal } from './payments';

/** This browser's flags for what a shell grants to a page that it opens as a file. */
const GRANTS = [
  // The page reads the files beside it: `setAllowFileAccessFromFileURLs` on Android, `allowFileAccessFromFileURLs` in WebKit.
  '--allow-file-access-from-files',
  // The page asks the host: `setAllowUniversalAccessFromFileURLs`, `allowUniversalAccessFromFileURLs`.
  '--disable-web-security',
];

const test = base.extend<object, object>({
  launchOptions: [
    ({ launchOptions }, use) => use({ ...launchOptions, args: [...(launchOptions.args ?? []), ...GRANTS] }),
    { scope: 'worker' },
  ],
});

/** Opens a built page, with the simulated shell in it, from its place on the disk. */
async function openFromFile(page: Page, name: string, settings: Partial<ShellSettings>): Promise<void> {
  const served = await page.request.get(`/shell/app/${name}`);
  const { origin } = new URL(served.url());
  const body = (await served.text()).replaceAll('location.origin', JSON.stringify(origin));
  const address = pathToFileURL(path.join('dist/app', name || 'index.html')).href;
  await page.route(`${address}*`, (route) => route.fulfill({ contentType: 'text/html', body }));

  // With these flags it would read files, which Android's web view refuses whatever is granted.
  await page.addInitScript(() => {
    const { fetch } = window;
    window.fetch = (wanted, options) =>
      new URL(wanted instanceof Request ? wanted.url : wanted, document.baseURI).protocol === 'file:'
        ? Promise.reject(new TypeError('Failed to fetch'))
        : fetch(wanted, options);
  });
  await page.goto(`${address}?${writeSettings(settings)}`);
}

test('the app starts from a file, with the shipped texts where the host has none, and opens a feature', async ({
  page,
}) => {
  await page.route('**/api/appProperties*', (route) => route.abort());
  await openFromFile(page, '', { platform: 'iOS' });
  await page.getByRole('button', { name: 'Calculators' }).click();
  await expect(page.getByRole('button', { name: 'Mortgage Affordability' })).toBeVisible();
  expect(await inConsole(page)).toEqual([]);
});

test('the tap-to-pay page runs a payment from a file', async ({ page }) => {
  await page.route('**/api/appProperties*', (route) => route.abort());
  await openFromFile(page, 'payment_tap.html', READY_TO_PAY);
  await expect(page.getByText('Hold phone')).toBeVisible();
  await tapTerminal(page, { terminalKind: 'refund', terminalAmount: 250 });
  await expect(page.getByText('Requested refund amount:')).toBeVisible();
  expect(await inConsole(page)).toEqual([]);
});
