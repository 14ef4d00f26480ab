import type { FrameLocator, Locator, Page } from '@playwright/test';

/** The date picker of the simulated shell. */
export function calendar(page: Page): Locator {
  return page.getByRole('dialog', { name: /^(Select date|Sélectionner une date)$/ });
}

/** Answers the shell's open date picker with a day such as "2027-03-05", turning its months as a member would. */
export async function pickDate(page: Page, day: string): Promise<void> {
  const picker = calendar(page);
  const wanted = new Date(`${day}T00:00`);
  const shown = new Date((await picker.locator('.days button').first().getAttribute('value')) ?? '');
  const months = 12 * (wanted.getFullYear() - shown.getFullYear()) + wanted.getMonth() - shown.getMonth();
  const turn = picker.locator('nav button').nth(months < 0 ? 0 : 1);
  for (let turned = 0; turned < Math.abs(months); turned++) await turn.click();
  await picker.locator(`[value="${wanted.toDateString()}"]`).click();
  await picker.getByRole('button', { name: 'OK' }).click();
  // The app takes no tap on another date before it has this one.
  await page.waitForFunction(() => !window.shell?.isCrossing());
}

/** Presses the shutter of the shell's open camera. */
export async function takePhoto(page: Page): Promise<void> {
  await page.getByRole('button', { name: /^(Take photo|Prendre la photo)$/ }).click();
}

/** The window of the shell's in-app browser, with its bar. */
export function browserWindow(page: Page): Locator {
  return page.getByRole('dialog', { name: /^(Browser|Navigateur)$/ });
}

/** The page within that window. */
export function browserPage(page: Page): FrameLocator {
  return page.frameLocator('iframe[title="Browser page"]');
}

/** The member goes to the device's home screen and comes back to the app. */
export async function leaveAndReturn(page: Page): Promise<void> {
  await page.evaluate(() => window.shell?.leaveApp());
  await page.getByRole('dialog', { name: 'Home screen' }).getByRole('button').click();
}
