/*
 * Follows the focus through the app, forwards, backwards and past a question that is cancelled,
 * and checks the outline drawn around it. The tests begin with start, which prepares the page's
 * storage and the member at the host before the shell opens the app. After a step they let the
 * page come to rest, because a screen that is still changing may not have placed the focus yet.
 */
import { Locator, Page, expect, test } from '@playwright/test';
import { button } from './controls';
import { tellHost } from './host';
import { atRest, open } from './screens';
import { ShellInPage, openInShell } from './shell';

const title = (page: Page) => page.getByRole('banner').getByRole('heading');
/**
 * Reads the style once, without retrying, so callers first wait until the control has the focus.
 */
const ringOf = (control: Locator) => control.evaluate((element) => getComputedStyle(element).outlineStyle);

async function start(page: Page, settings: Parameters<typeof openInShell>[1] = {}): Promise<ShellInPage> {
  // An init script runs before the page's own scripts at each load, so the app finds the value
  // from its first moment.
  await page.addInitScript(() => localStorage.setItem('hideModal', 'true'));
  await tellHost(page, { member: 'anna' });
  const shell = await openInShell(page, settings);
  await atRest(page);
  return shell;
}

// Without touch in the browser context, Playwright's tap() throws.
test.use({ hasTouch: true });

for (const { by, press, ring } of [
  { by: 'a key', press: (control: Locator) => control.press('Enter'), ring: 'solid' },
  { by: 'a finger', press: (control: Locator) => control.tap(), ring: 'none' },
]) {
  test(`by ${by} the focus goes on to the title, and back to what was pressed`, async ({ page }) => {
    const shell = await start(page);
    const change = button(page, 'Change');
    for (const control of [button(page, 'Spending'), button(page, 'Spending Summary'), change]) {
      await press(control);
      await atRest(page);
      await expect(title(page)).toBeFocused();
    }
    // Change was the last control pressed, so one step back leads to the screen that holds it. The
    // outline there depends on how it was pressed: solid after Enter, none after a tap.
    await shell.pressBack();
    await atRest(page);
    await expect(change).toBeFocused();
    expect(await ringOf(change)).toBe(ring);

    // The screen before is built anew.
    await shell.pressBack();
    await atRest(page);
    await expect(title(page)).toBeFocused();
  });
}

for (const platform of ['Android', 'iOS'] as const) {
  test(`a question on ${platform} leaves every wheel still, and returns the focus to the button that asked`, async ({
    page,
  }) => {
    await start(page, { platform });
    await open(page, 'app.alerts_manage_contacts');
    await page.locator('.content button.row').first().tap();
    const remove = button(page, /^Delete/);
    await remove.tap();
    await expect(button(page, 'Cancel')).toBeVisible();
    await expect(page.locator('main .spinner')).toHaveCount(0);
    await button(page, 'Cancel').tap();
    await expect(remove).toBeFocused();
    expect(await ringOf(remove)).toBe('none');
  });
}
