import { FrameLocator, Locator, Page, expect } from '@playwright/test';

export function button(page: Page, name: string | RegExp): Locator {
  return page.getByRole('button', { name, exact: true }).filter({ visible: true });
}

export function tap(page: Page, name: string | RegExp): Promise<void> {
  return button(page, name).click();
}

/** The page of the host that the shell shows over the app. */
export function hostPage(page: Page): FrameLocator {
  return page.frameLocator('iframe[title="Host page"]');
}

/** Opens a feature as a member does, from the menu beside a screen. */
export async function fromMenu(page: Page, name: string | RegExp): Promise<void> {
  await tap(page, 'Menu');
  await page.getByRole('navigation').getByRole('button', { name, exact: true }).click();
}

/** Two taps on the right half of a button, the second as the next screen arrives. */
export async function tapThrough(page: Page, name: string, next: string): Promise<void> {
  await button(page, name).click({ trial: true });
  const { x, y, width, height } = (await button(page, name).boundingBox())!;
  const touch = () => page.mouse.click(x + 0.75 * width, y + height / 2);
  // With its animations standing still the next screen has only just come, however slow this machine is.
  const browser = await page.context().newCDPSession(page);
  await browser.send('Animation.setPlaybackRate', { playbackRate: 0 });
  await touch();
  await expect(button(page, next)).toBeEnabled();
  await touch();
  await browser.send('Animation.setPlaybackRate', { playbackRate: 1 });
}
