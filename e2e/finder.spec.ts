/*
 * Walks through the search for a branch or cash machine across the shell's map, the app's own list
 * and the page of a single place. The tests check that the search, the filter and the scroll
 * position survive the moves between them, and that the list also works without a map or a
 * location. The small helpers return locators, which look at the page anew on each use, so one can
 * be kept across a change of screen.
 */
import { Page, expect, test } from '@playwright/test';
import { checkScreen } from './checkScreen';
import { tap } from './controls';
import { tapHomeIcon } from './homeIcon';
import { openInShell } from './shell';

// Called outside a test, this triples the time limit for each test in the file.
test.slow();

const mapOf = (page: Page) => page.getByRole('dialog', { name: 'Find a branch' });
const rowsOf = (page: Page) => page.locator('.content button.row');
const field = (page: Page) => page.getByRole('searchbox', { name: 'Enter address' });
/**
 * The list scrolls inside this element and not with the window, so the position has to be read
 * here.
 */
const scrollTop = (page: Page) => page.locator('.content').evaluate((area) => area.scrollTop);

async function scrollToEnd(page: Page, rows: number): Promise<void> {
  // Reaching the end is what makes the list load more; the count then waits for the new rows.
  await page.locator('.content').evaluate((area) => area.scrollTo(0, area.scrollHeight));
  await expect(rowsOf(page)).toHaveCount(rows);
}

test('anybody searches, scrolls page after page, reads a branch, and comes back to the same row', async ({ page }) => {
  const shell = await openInShell(page);
  const queries = async () => (await shell.log('ZqDatabase.getPlaces')).length;
  await tapHomeIcon(page, 'Find Us');
  await tap(page, 'List');
  await expect(rowsOf(page).first()).toContainText('210 Quay Street, Port Alder, BC, V6A 0B0 (0.4km)');
  await checkScreen(page, 'app.findBranchAtm');

  await field(page).fill('cedar bend');
  await field(page).press('Enter');
  await expect(rowsOf(page).first()).toContainText('Cedar Bend');
  // A page holds 30 rows, so the list grows from 30 to 60 and then by the last 5 to 65.
  await scrollToEnd(page, 60);
  await scrollToEnd(page, 65);
  // The count is 65 already, so this passes at once and cannot tell whether another query ran. The
  // poll below finds that out.
  await scrollToEnd(page, 65);
  // One for the map's search, three pages, and the empty one that ends them.
  await expect.poll(queries).toBe(5);

  const harbour = rowsOf(page).filter({ hasText: 'Harbour Branch' }).filter({ hasText: '210 Quay Street' });
  // Scrolling and focusing can both move the list, so they come before the position is measured.
  // Enter then opens the row without the scrolling that a click might add.
  await harbour.scrollIntoViewIfNeeded();
  await harbour.focus();
  const before = await scrollTop(page);
  await harbour.press('Enter');
  await expect(page.getByRole('link', { name: '604-555-0100' })).toHaveAttribute('href', 'tel:604-555-0100');
  await expect(page.locator('dd').nth(2)).toHaveText('9:30AM - 12:00PM, 1:00PM - 5:00PM');
  await expect(page.locator('dd').nth(6)).toHaveText('Closed');
  await checkScreen(page, 'app.findBranchAtmDetail');
  await tap(page, 'Get directions');
  await expect(page.getByRole('dialog', { name: 'Directions' })).toContainText('Harbour Branch');
  // Two presses are needed: this one closes the directions, the next leaves the branch for the
  // list.
  await shell.pressBack();

  await shell.pressBack();
  await expect(field(page)).toHaveValue('cedar bend');
  await expect(rowsOf(page)).toHaveCount(65);
  // The same position, and still five queries: the 65 rows were kept and not fetched again.
  expect([await scrollTop(page), await queries()]).toEqual([before, 5]);
});

for (const platform of ['Android', 'iOS'] as const) {
  test(`map, list and place lead to each other on ${platform}, with the search kept`, async ({ page }) => {
    await openInShell(page, { platform });
    const map = mapOf(page);
    await tapHomeIcon(page, 'Find Us');
    await map.getByRole('searchbox').fill('Northfield');
    await map.getByRole('searchbox').press('Enter');
    await map.getByRole('button', { name: 'Harbour Branch' }).click();
    await tap(page, 'Details');
    await expect(map).toBeHidden();
    await expect(page.getByText('Northfield, ON P3E 0B0')).toBeVisible();
    await tap(page, 'Back');
    await expect(map.getByText('210 Quay Street, Northfield')).toBeVisible();

    await tap(page, 'List');
    await expect(field(page)).toHaveValue('Northfield');
    // The filter chosen in the list has to travel to the map, where it appears as the value
    // "branch".
    await tap(page, 'Branches');
    await expect(rowsOf(page).nth(1)).toContainText('Branch');
    await tap(page, 'View map');
    await expect(map.getByRole('combobox')).toHaveValue('branch');

    // The very search with which the list was opened, although it has shown another since.
    await map.getByRole('combobox').selectOption('all');
    await map.getByRole('button', { name: 'Harbour Branch' }).click();
    await tap(page, 'List');
    await expect(map).toBeHidden();
    // The exact name matters, since a name is otherwise matched in part and other buttons could
    // contain "All".
    await expect(page.getByRole('button', { name: 'All', exact: true })).toHaveAttribute('aria-pressed', 'true');
    expect(await page.evaluate(() => window.NUV?.ZqMap.isMapShowing)).toBe(false);
  });
}

test('the list scrolls to the map’s place, also when it lies beyond the first page', async ({ page }) => {
  await openInShell(page, {}, 'FindBranchATM?lat=49.2759&lon=-123.0874&uid=V6A-40');
  // Rows are counted from zero, so row 40 is on the second page of 30. Both pages must be loaded
  // before the list can scroll to it.
  await expect(rowsOf(page)).toHaveCount(60);
  await expect(rowsOf(page).nth(40)).toContainText('890 Ferry Way');
  await expect(rowsOf(page).nth(40)).toBeInViewport();
});

test('the list follows the device, and does without its location', async ({ page }) => {
  const shell = await openInShell(page, { language: 'fr', brand: 'fennic', location: 'off' }, 'FindBranchATM');
  const locate = page.getByRole('button', { name: 'Position actuelle' });
  await expect(page.getByRole('heading', { name: 'Find Us' })).toBeVisible();
  await expect(locate).toBeDisabled();
  // The location comes on while the list is open. The click waits until the button is enabled, so
  // it succeeds only if the app notices the change without a reload.
  await shell.set({ location: 'riviereClaire' });
  await locate.click();
  await expect(rowsOf(page).nth(1)).toContainText(/Guichet sans frais.*Rivière-Claire/);
  await expect(rowsOf(page).nth(2)).toContainText('Guichet Fennic');
});

test('without a map the list is the finder, and back leads home', async ({ page }) => {
  const shell = await openInShell(page, { nativeMap: false });
  await tapHomeIcon(page, 'Find Us');
  await tap(page, 'Current Location');
  await expect(rowsOf(page)).toHaveCount(30);
  await shell.pressBack();
  await expect(page).toHaveURL(/#\/app\/home/);
  // The app must not believe that a map is open when the shell has none to show.
  expect(await page.evaluate(() => window.NUV?.ZqMap.isMapShowing)).toBe(false);
});
