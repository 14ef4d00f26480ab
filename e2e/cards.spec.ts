/*
 * Walks a member through the card screens inside the shell: locking and renaming debit cards,
 * reading and filtering a credit card, and the tutorial while its picture loads. Each test tells
 * the host who the member is before it opens the app. Later steps build on what earlier ones left,
 * so their order matters.
 */
import { Page, expect, test } from '@playwright/test';
import { FLAWLESS, checkScreen } from './checkScreen';
import { hostPage } from './controls';
import { tapHomeIcon } from './homeIcon';
import { tellHost } from './host';
import { openInShell } from './shell';

// Each test walks through several screens.
test.slow();

/**
 * A string matches any part of a name, in either case, so "Spare card" finds a button whose name
 * goes on with its number and state. Short names such as OK need an anchored pattern.
 */
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name });
const lock = (page: Page, name: string) => page.getByRole('checkbox', { name });

test('a member does without the tutorial, renames and locks a card, and sees what a partly refused save has left', async ({
  page,
}) => {
  await tellHost(page, { member: 'anna', scenarios: { cardLocks: 'ATM' } });
  const shell = await openInShell(page);
  await tapHomeIcon(page, 'TamSel');
  // An image that failed to load has a natural width of 0, so this proves that the picture came.
  await expect(page.getByRole('img', { name: 'Step 1 of 5' })).toHaveJSProperty('naturalWidth', 2048);
  await page.getByLabel('Don’t show again').check();
  await button(page, 'GET STARTED').click();
  await expect(button(page, 'Spare card')).toHaveText(/\*{12} 2235.*2235\s*Debit Card is locked$/);
  await checkScreen(page, 'app.tamsel', FLAWLESS);

  await button(page, 'Everyday card').click();
  await lock(page, 'Block purchases and refunds').click();
  // The angle brackets do not survive the save: the list below shows "Blue card".
  await page.getByLabel('Nickname:').fill('Blue <card>');
  await lock(page, 'Lock this debit card').click();
  await button(page, /^OK$/).click();
  // Once the whole card is locked, its lock is the one checkbox left.
  await expect(page.getByRole('checkbox')).toHaveCount(1);
  await checkScreen(page, 'app.tamsel_manage_card', FLAWLESS);
  await button(page, 'Save Changes').click();
  await expect(page.getByText('Your changes have been saved.')).toBeVisible();

  await button(page, /^Blue card .* Debit Card is locked$/).click();
  await lock(page, 'Lock this debit card').click();
  await expect(page.getByText('Your previous block settings will be restored.')).toBeVisible();
  await button(page, /^OK$/).click();
  await lock(page, 'Block ATM transactions').click();
  await button(page, 'Save Changes').click();
  await expect(page.getByRole('alert')).toContainText('One or more changes failed');
  // The unlocking went through while the ATM block was refused, so both boxes end up unchecked.
  await expect(lock(page, 'Lock this debit card')).not.toBeChecked();
  await expect(lock(page, 'Block ATM transactions')).not.toBeChecked();

  await shell.pressBack();
  // The purchase block chosen before the card was locked is in force again after the unlocking.
  await expect(button(page, /^Blue card .* 1618 Purchases and refunds are blocked$/)).toBeVisible();
});

test('a primary card holder opens the credit card from the accounts, reads it, filters it and goes back', async ({
  page,
}) => {
  await tellHost(page, { member: 'anna' });
  const shell = await openInShell(page);
  await tapHomeIcon(page, 'Accounts');
  await hostPage(page).getByRole('link', { name: 'Travel Rewards Card' }).click();
  await button(page, 'Account Details').click();
  await expect(page.getByText('Minimum payment:')).toBeVisible();

  const holders = page.getByRole('heading', { level: 3 });
  // A list of patterns demands exactly that many headings, in that order. The locator looks anew
  // at each use, so it serves after filtering too.
  await expect(holders).toHaveText([/Anna/, /Maximilian/, /Jonas/]);
  await button(page, 'Load more').click();
  await expect(page.getByText('Exchange rate: 1.478315').first()).toBeVisible();
  await checkScreen(page, 'app.tsys', FLAWLESS);

  await button(page, 'Filter').click();
  await page.getByLabel('Statement Period').selectOption({ index: 2 });
  await page.getByRole('radio', { name: 'Greta' }).check();
  await checkScreen(page, 'app.tsys_filter', FLAWLESS);
  await button(page, 'Filter').click();
  await expect(page.getByText(/^Showing transactions for the \w{3} \d\d, \d{4} statement\.$/)).toBeVisible();
  await expect(holders).toHaveText([/Greta Lindqvist.*4054/]);

  const openFilterAndGoBack = async () => {
    await button(page, 'Filter').click();
    // Going back before the filter has opened would leave the transactions instead.
    await expect(page.getByLabel('Statement Period')).toBeVisible();
    await shell.pressBack();
  };
  await openFilterAndGoBack();
  // Leaving the filter without applying it keeps the chosen statement.
  await expect(page.getByText(/statement\.$/)).toBeVisible();

  await button(page, /^All$/).click();
  await expect(holders).toHaveCount(3);
  await openFilterAndGoBack();
  await expect(holders).toHaveCount(3);
  await shell.pressBack();
  await expect(hostPage(page).getByRole('heading', { name: 'Credit cards' })).toBeVisible();
});

test('the tutorial’s button keeps its place when the picture comes', async ({ page }) => {
  await tellHost(page, { member: 'anna' });
  let showPicture = (): void => undefined;
  // The promise runs its function at once, so showPicture already releases the picture when the
  // route is set.
  const isWanted = new Promise<void>((show) => (showPicture = show));
  // Must be in place before the app opens, or the picture could load unhindered.
  await page.route(/tutorial.*svg/, (route) => isWanted.then(() => route.continue()));
  await openInShell(page, {}, 'tamsel');
  const picture = page.getByRole('main').getByRole('img').first();
  const start = button(page, 'GET STARTED');
  const place = () => start.evaluate((element) => element.getBoundingClientRect().top);
  await expect(start).toBeVisible();
  const before = await place();
  showPicture();
  // Until the picture has loaded, comparing the places would prove nothing.
  await expect.poll(() => picture.evaluate((image: HTMLImageElement) => image.naturalWidth)).toBeGreaterThan(0);
  expect(await place()).toBe(before);
});
