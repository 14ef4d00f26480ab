/*
 * Tests the app under the marlow brand: the front page before the login, the dashboard after it,
 * the tablet's side menu, and the handing over of the device to another member. Where no member is
 * set at the host, the app starts on the front page. A changed host setting shows only once the
 * app asks again, so within a test each change is followed by a reload or a tap on Try again.
 */
import { expect, test } from '@playwright/test';
import { Destinations } from './destinations';
import { BRIEF_VISIT, handOver } from './handover';
import { tellHost } from './host';
import { atRest, countRequests } from './screens';
import { openInShell } from './shell';

test('a member comes from marlow’s front page to the dashboard and the spending wheel, and back', async ({ page }) => {
  const shell = await openInShell(page, { brand: 'marlow' });
  await page.getByRole('button', { name: 'Log in', exact: true }).click();
  // The login form lies in a frame, and of several frames the last one in the document is taken.
  const host = page.frameLocator('iframe').last();
  await host.getByLabel('Remember Me').check();
  await host.getByRole('button', { name: 'Anna' }).click();

  await expect(page.getByRole('button', { name: 'Everyday Chequing' })).toContainText('$4,218.07');
  await expect(page.getByRole('button', { name: 'Welcome to your new branch' })).toBeVisible();
  await expect(page.getByRole('button', { name: 'View 4 upcoming items' })).toBeVisible();
  // An image that has not loaded, or has failed to, has a natural width of 0. The sources are
  // returned instead of a count, so that a failure names the images, and the poll below gives slow
  // ones time.
  const unseen = () =>
    page
      .locator('img')
      .evaluateAll((images: HTMLImageElement[]) =>
        images.filter(({ naturalWidth }) => !naturalWidth).map(({ src }) => src),
      );
  await expect.poll(unseen).toEqual([]);

  await page.getByRole('button', { name: 'Spending', exact: true }).click();
  await expect(page.getByRole('heading', { name: 'Spending' })).toBeVisible();
  await expect(page.frameLocator('iframe[title="Spending"]').getByText('Food')).toBeVisible();
  await shell.pressBack();

  // A menu that is opened on the way there closes again.
  await expect.poll(() => atRest(page)).toBe('app.home');
  await page.getByRole('button', { name: 'Menu' }).click();
  await page.getByRole('button', { name: 'Log Out' }).click();
  await page.getByRole('button', { name: 'Yes' }).click();
  // Remember Me was ticked at the login, so the front page still offers the member by name after
  // the logout.
  await expect(page.getByRole('button', { name: 'Log in as Anna' })).toBeVisible();
});

test('the front page shows balances only where the host allows it', async ({ page }) => {
  await tellHost(page, { brand: 'marlow', preview: 'balances' });
  await page.goto('/');
  const balance = page.getByRole('button', { name: '$4,218.07' });
  await expect(balance).toBeVisible();
  // A trial click waits until the button could be clicked but does not press it, so all four can
  // be tried without leaving the page.
  for (const name of ['View our current rates', 'Apply for a mortgage', 'Send us a message', 'Accounts'])
    await page.getByRole('button', { name, exact: true }).click({ trial: true });
  await tellHost(page, { brand: 'marlow', preview: 207 });
  await page.reload();
  await expect(page.getByRole('button', { name: 'Log in' })).toBeVisible();
  // A count of 0 is also met by a page that has not been drawn yet, which is why the Log in button
  // is awaited first.
  await expect(page.getByRole('status')).toHaveCount(0);
  await expect(balance).toHaveCount(0);
});

test('a front page without its icons is asked for again, and one without balances says nothing of them', async ({
  page,
}) => {
  await tellHost(page, { brand: 'marlow', preview: 'balances', fail: { homePageSetup: 500 } });
  await countRequests(page);
  await page.goto('/');
  // The start asks a second time once the screen stands.
  await atRest(page);
  const tryAgain = page.getByRole('button', { name: 'Try again' });
  await expect(tryAgain).toBeVisible();
  // The new set of failures takes the place of the old one: from here the icons arrive and the
  // balances fail.
  await tellHost(page, { fail: { quickviewBalance: 500 } });
  await tryAgain.click();
  await expect(page.getByRole('button', { name: 'Accounts', exact: true })).toBeVisible();
  await expect(page.getByRole('status')).toHaveCount(0);
  // Neither a word about balances nor an offer to refresh may be on view. The Accounts button
  // above has shown that the icons are drawn.
  await expect(page.getByText(/balances|Refresh/)).toHaveCount(0);
  await tellHost(page, { fail: {} });
  await page.reload();
  await expect(page.getByRole('button', { name: '$4,218.07' })).toBeVisible();
});

test('each icon, row and banner of the front page leads to a working screen or page', async ({ page }) => {
  const destinations = await Destinations.on(page, { brand: 'marlow' }, { signedIn: false });
  // Signed out, the rows of the front page are followed as well as the tiles. The member's test
  // below takes the tiles and then the menu.
  await destinations.followOnHome('button.tile, .front .row');
  await destinations.followBanners();
});

test('each quick link and menu row of a member leads to a working screen or page', async ({ page }) => {
  const destinations = await Destinations.on(page, { brand: 'marlow' });
  await destinations.followOnHome('button.tile');
  await destinations.followMenu();
});

test('on a tablet the side menu stands beside the dashboard, and leads to the other features', async ({ page }) => {
  await tellHost(page, { brand: 'marlow', member: 'anna' });
  await openInShell(page, { brand: 'marlow', device: 'tablet' });
  await expect(page.getByRole('heading', { name: 'Quick Links' })).toBeVisible();
  // Nothing opens the menu first. On the tablet it is on view already, whereas the first test has
  // to tap Menu.
  await page.getByRole('navigation', { name: 'Menu' }).getByRole('button', { name: 'Alerts' }).click();
  await expect(page).toHaveURL(/alerts/);
});

test('the dashboard shows nothing of a member whose session has run out to the next one', async ({ page }) => {
  // Called inside the test, this triples the time limit of this one alone.
  test.slow();
  // BRIEF_VISIT is spread first, so the entries written after it win wherever both have one.
  await handOver(page, {
    ...BRIEF_VISIT,
    device: { brand: 'marlow', tellsSession: true },
    endsBy: 'host',
    traces: { home: ['4,218.07', 'High Interest Savings'] },
    sent: ['pfm-1001', 'spending_widget/1001'],
  });
});
